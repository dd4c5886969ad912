import { Component, inject } from '@angular/core';
import { EventService } from '../core/state/event-service';
import { noRedeemPins } from './epin-records';
import { EpinService } from './epin-service';
import { PinPicker, PinPickerComponent } from './pin-picker';
import { redeemPinsIn, redeemRows } from './redeem-pins';

/** Chooses the pins to redeem, from more of them than their own screen lists. */
@Component({
  selector: 'app-select-redeem-epin',
  imports: [PinPickerComponent],
  template: `<app-pin-picker [picker]="picker" />`,
})
export class SelectRedeemEpinPage {
  private readonly events = inject(EventService);
  protected readonly picker = new PinPicker({
    opener: '/epin-redeem',
    blank: noRedeemPins,
    rows: redeemRows,
    dialog: () => import('./redeem-filter-page').then((file) => file.SelectRedeemFilterPage),
    keepsChoices: true,
    load: inject(EpinService).getEpinsRedeem,
    read: redeemPinsIn,
    handBack: (transferEPinModel) => this.events.eRedeemTransferSubject.publish({ transferEPinModel }),
  });

  ionViewDidEnter(): void {
    this.picker.leadOn();
  }
}
