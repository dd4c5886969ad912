import { Component, inject } from '@angular/core';
import { EventService } from '../core/state/event-service';
import { noTransferPins } from './epin-records';
import { EpinService } from './epin-service';
import { PinPicker, PinPickerComponent } from './pin-picker';
import { transferPinsIn, transferRows } from './transfer-pins';

/** Chooses the pins of a transfer. */
@Component({
  selector: 'app-select-epins',
  imports: [PinPickerComponent],
  template: `<app-pin-picker [picker]="picker" />`,
})
export class SelectEpinsPage {
  private readonly events = inject(EventService);
  protected readonly picker = new PinPicker({
    opener: '/epin-transfer',
    blank: noTransferPins,
    rows: transferRows,
    dialog: () => import('./transfer-filter-page').then((file) => file.SelectEpinFilterPage),
    load: inject(EpinService).getEpins,
    read: transferPinsIn,
    handBack: (transferEPinModel) => this.events.ePinTransferSubject.publish({ transferEPinModel }),
  });

  ionViewDidEnter(): void {
    this.picker.leadOn();
  }
}
