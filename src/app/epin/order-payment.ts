/*
 * Lists the payment methods as radio buttons and opens, under the chosen one, the fields it needs.
 * The values live in the parent's form tree, which the inputs here write to directly, so there is
 * nothing to hand back. The parent also supplies the methods and says whether the chosen one takes
 * a receipt. Change events from the fields inside are stopped before they reach the radio group,
 * which would otherwise take them for a new method.
 */
import { Component, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { DateFieldComponent } from '../core/forms/date-field';
import { loadChequeDatePickerOptions } from '../core/forms/date-picker-options';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { ReceiptFieldComponent } from '../core/forms/receipt-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { PaymentMethods } from '../core/server/app-constants';
import type { Choice } from '../core/server/records/address-records';
import { NoteComponent } from '../core/widgets/note';
import { PreviewDirective } from '../core/widgets/preview-directive';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { OrderForm } from './order-form';

/** How an order is paid, and what the chosen method asks for. */
@Component({
  selector: 'app-order-payment',
  imports: [
    DateFieldComponent, FormField, IonItem, IonRadio, IonRadioGroup, LabelNamePipe, NoteComponent, PasswordFieldComponent,
    PreviewDirective, ReceiptFieldComponent, TextFieldComponent,
  ],
  template: `
    <ion-radio-group [value]="fields().method().value()" (ionChange)="choose($event.detail.value)">
      @for (method of methods(); track method.Value) {
        <ion-item>
          <ion-radio justify="space-between" [value]="method.Value">{{ method.Text }}</ion-radio>
        </ion-item>
        @if (method.Value === fields().method().value() && method.Value !== payStack) {
          <!-- What changes in here is not the method. -->
          <div class="form" (ionChange)="$event.stopPropagation()">
            @switch (method.Value) {
              @case (cash) {
                <p>An authorized representative will contact you, personally or over telephone, to confirm the request details. It will be processed after confirmation. Confirmed requests, cannot be cancelled.</p>
              }
              @case (cheque) {
                <app-text-field [formField]="fields().bank" [label]="'Account.Fields.BankName' | labelname" />
                <app-text-field [formField]="fields().branch" [label]="'Account.Fields.BranchName' | labelname" />
                <app-text-field type="tel" [formField]="fields().chequeNo" [label]="'Account.Fields.ChequeNo' | labelname" />
                <app-date-field [formField]="fields().chequeDate" [options]="days" [label]="'Account.Fields.ChequeDate' | labelname" />
              }
              @case (eWallet) {
                <app-text-field
                  [readonly]="true"
                  [value]="fields().holder().value()"
                  [errors]="fields().holder().errors()"
                  [touched]="fields().holder().touched()"
                  [label]="'Account.Fields.txtAccHolder' | labelname"
                />
                <app-password-field [formField]="fields().password" [label]="'Account.Fields.txtPassword' | labelname" />
              }
            }
            @if (takesReceipt()) {
              <app-receipt-field [formField]="fields().receipt" [text]="'admin.traderewallet.fields.uploadrecipt' | labelname" />
              @if (fields().receipt().value(); as receipt) {
                <img [appPreview]="receipt" width="96" height="96" alt="" />
              }
              <app-note>{{ 'Member.AddMoney.FileuploadNote' | labelname }}</app-note>
            }
          </div>
        }
      }
    </ion-radio-group>
  `,
  styles: `
    .form { padding: var(--s2) var(--gutter) var(--s4); background: var(--surface); border-bottom: 1px solid var(--line); }
    p { font: var(--t-small); color: var(--soft); }
    img { margin-top: var(--s2); border-radius: var(--r-tag); object-fit: cover; }
    app-note { margin-top: var(--s2); }
  `,
})
export class OrderPaymentComponent {
  /**
   * These four copies make the constants available to the template, which cannot see imports.
   * PayStack is compared to keep its panel from opening at all, even if takesReceipt is true; the
   * others pick the case to show. A method that matches none of them still gets a panel, with a
   * receipt field if takesReceipt is set.
   */
  protected readonly payStack: string = PaymentMethods.PayStack;
  protected readonly cash: string = PaymentMethods.CashDeposit;
  protected readonly cheque: string = PaymentMethods.ChequeOrder;
  protected readonly eWallet: string = PaymentMethods.EWallet;
  protected readonly days = loadChequeDatePickerOptions();

  /**
   * The whole tree and not single fields, since choosing a method resets the form as one. The
   * holder is shown read-only from its value, with errors and touched state passed by hand because
   * that field is not bound through formField.
   */
  readonly fields = input.required<FieldTree<OrderForm>>();
  /**
   * Value is what the form stores and the rules compare; Text is merely shown. Values must be
   * unique, as the list is tracked by them.
   */
  readonly methods = input.required<readonly Choice[]>();
  /** The chosen method has a receipt. */
  readonly takesReceipt = input(false);

  /** What another method asks for is not missing yet. */
  protected choose(method: string): void {
    // Clears the touched and dirty marks of the whole form but leaves its values. Switching from
    // cheque to bank transfer and back therefore brings the bank name back, without old error
    // marks on the fields.
    this.fields()().reset();
    this.fields().method().value.set(method);
  }
}
