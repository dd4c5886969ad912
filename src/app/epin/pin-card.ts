import { Component, inject, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { money } from '../core/forms/money';
import { Values } from '../core/state/values';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';

/** An e-pin, or a kind of them, with a box to tick. The tick is kept in the record itself, which goes on with it. */
@Component({
  selector: 'app-pin-card',
  imports: [IonCheckbox, RecordCardComponent],
  template: `
    <app-record-card [record]="pin()" [rows]="rows()">
      <ion-checkbox head labelPlacement="end" justify="start" [checked]="!!pin().Selected" (ionChange)="pin().Selected = $event.detail.checked">
        {{ pin().VoucherName }}
      </ion-checkbox>
      <span end class="money">{{ price() }}</span>
    </app-record-card>
  `,
  styles: `
    :host { display: block; }
    ion-checkbox { width: 100%; }
    ion-checkbox::part(label) { margin-block: 0; }
  `,
})
export class PinCardComponent<T extends { VoucherName: string; Selected?: boolean }> {
  private readonly values = inject(Values);

  readonly pin = input.required<T>();
  readonly rows = input.required<readonly RecordRow<T>[]>();
  readonly amount = input.required<number | string>();
  protected readonly price = () => money(this.amount(), this.values.selectedCurrency.Symbol);
}
