/*
 * Draws the vouchers of a cart that its parent owns, and passes what the member does on to that
 * cart. The component keeps no quantities itself: a field shows quantityOf, typing goes to type,
 * and releasing a key or leaving the field lets the cart decide whether to send. Choosing more
 * vouchers is left to the parent, which hears of it through an output. The only state kept here is
 * whether the list is unfolded.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import addCircleOutline from 'ionicons/add-circle-outline.svg';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { exactMoney } from '../core/forms/exact';
import { TextFieldComponent } from '../core/forms/text-field';
import { Values } from '../core/state/values';
import { ExpandableComponent } from '../core/widgets/expandable';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { CartLine } from './epin-records';
import type { OrderCart } from './order-cart';

/** The vouchers of an order: their number, and on a tap each of them with its quantity. */
@Component({
  selector: 'app-order-lines',
  imports: [ExpandableComponent, IonButton, IonIcon, IonItem, IonList, LabelNamePipe, RecordCardComponent, TextFieldComponent],
  template: `
    <ion-list>
      @if (canAdd()) {
        <ion-item button [detail]="false" (click)="added.emit()">
          <ion-icon slot="start" name="add-circle-outline" aria-hidden="true" />
          <span class="add">{{ 'Tree.AddVoucher.Button' | labelname }}</span>
        </ion-item>
      }
      @if (cart().lines().length) {
        <ion-item button [detail]="false" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
          {{ 'dashboard.mynetwork.epinrequest.totalquantity' | labelname }} ({{ cart().sums().totals.HTotalQuantity }})
          <ion-icon slot="end" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
        </ion-item>
      }
    </ion-list>
    <app-expandable [expanded]="isOpen()">
      @for (line of cart().lines(); track line.VoucherDetailId) {
        <app-record-card [record]="line" [rows]="rows">
          <div head>{{ line.VoucherName }}</div>
          <span end class="money">{{ price(line.NetAmount) }}</span>
          <div class="change">
            <app-text-field
              type="tel"
              [label]="'quantity' | labelname"
              [value]="cart().quantityOf(line)"
              (valueChange)="cart().type(line, $event)"
              (keyup)="cart().releaseKey(line, $event.key)"
              (focusout)="cart().leave(line)"
            />
            <ion-button fill="outline" (click)="cart().remove(line)">{{ 'Remove' | labelname }}<span class="heard"> {{ line.VoucherName }}</span></ion-button>
          </div>
        </app-record-card>
      }
    </app-expandable>
  `,
  styles: `
    .add { color: var(--action); font: var(--t-strong); }
    .change { display: grid; grid-template-columns: var(--two); align-items: end; gap: var(--s4); }
    .change ion-button { min-height: var(--field); }
    app-expandable { margin-top: var(--s2); }
  `,
})
export class OrderLinesComponent {
  private readonly values = inject(Values);
  /**
   * Starts folded. The row that toggles it exists only while there are lines, but the value
   * outlives an emptied cart, so new lines appear unfolded if the old ones were.
   */
  protected readonly isOpen = signal(false);
  protected readonly price = (amount: number) => exactMoney(amount, this.values.selectedCurrency.Symbol);
  /**
   * A string as text names a field of the line, while a function works the text out; the amounts
   * need the latter for their currency.
   */
  protected readonly rows: RecordRow<CartLine>[] = [
    { label: 'E-Pin Type', text: 'EpinType' },
    { label: 'Discount', text: ({ TotalDiscount }) => this.price(TotalDiscount) },
    { label: 'Total', text: ({ SubTotal }) => this.price(SubTotal) },
  ];

  /**
   * The browser reports input before the key is released, so type has stored the text when
   * releaseKey sends it. For 10, releasing the 1 sends "1", the 0 sends nothing, and leaving the
   * field sends "10". The cart replaces its lines as a whole after a change; tracking them by
   * VoucherDetailId keeps the field in the page while the member is typing.
   */
  readonly cart = input.required<OrderCart>();
  /**
   * Off unless the parent sets it, so that a parent which does not handle the output offers no
   * dead entry.
   */
  readonly canAdd = input(false);
  /** The member wants to choose vouchers. */
  readonly added = output();

  constructor() {
    addIcons({ addCircleOutline, chevronDown, chevronUp });
  }
}
