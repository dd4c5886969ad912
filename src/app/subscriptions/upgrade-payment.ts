/*
 * Shows the ways to pay as radio buttons and opens beneath the chosen one the fields it needs. The
 * choice is kept in the parent's form as ddlPaymode, not here: a change runs through choose into
 * that form, and the template follows its value. The fields beneath write to the same form, so the
 * parent can check and send everything without asking this component.
 */
import { Component, computed, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { DateFieldComponent } from '../core/forms/date-field';
import type { DatePickerOptions } from '../core/forms/date-picker-options';
import { today } from '../core/forms/dates';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { ReceiptFieldComponent } from '../core/forms/receipt-field';
import { TextFieldComponent } from '../core/forms/text-field';
import { PaymentMethods } from '../core/server/app-constants';
import type { Choice } from '../core/server/records/address-records';
import { NoteComponent } from '../core/widgets/note';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { UpgradeForm } from './upgrade-form';

const { PayStack, CashDeposit, Paytm, EPin, COD, ChequeOrder, EWallet } = PaymentMethods;
/**
 * A way missing from this list is not shown, even when the server offers it.
 */
const known: string[] = [PayStack, CashDeposit, Paytm, EPin, COD, ChequeOrder, EWallet];

/** How an upgrade is paid, and what the chosen way asks for. */
@Component({
  selector: 'app-upgrade-payment',
  imports: [
    DateFieldComponent, FormField, IonItem, IonRadio, IonRadioGroup, LabelNamePipe, NoteComponent, PasswordFieldComponent, ReceiptFieldComponent,
    TextFieldComponent,
  ],
  template: `
    @let chosen = fields().ddlPaymode().value();
    <ion-radio-group [value]="chosen" (ionChange)="choose($event.detail.value)">
      @for (method of shown(); track method.Value) {
        <ion-item>
          <ion-radio justify="space-between" [value]="method.Value">{{ method.Text }}</ion-radio>
        </ion-item>
        @if (method.Value === chosen && asksMore.includes(chosen)) {
          <!-- What changes in here is not the method. -->
          <div class="form" (ionChange)="$event.stopPropagation()">
            @switch (chosen) {
              @case (ways.EPin) {
                <app-text-field [formField]="fields().UniqueCode" [label]="'Account.Fields.txtUniqueCode' | labelname" />
              }
              @case (ways.ChequeOrder) {
                <app-text-field [formField]="fields().BankName" [label]="'Account.Fields.BankName' | labelname" />
                <app-text-field [formField]="fields().BranchName" [label]="'Account.Fields.BranchName' | labelname" />
                <app-text-field [formField]="fields().ChequeNumber" [label]="'Account.Fields.ChequeNo' | labelname" />
                <app-date-field [formField]="fields().ChequeDate" [options]="days" [label]="'Account.Fields.ChequeDate' | labelname" />
              }
              @case (ways.EWallet) {
                <app-text-field
                  [readonly]="true"
                  [value]="fields().txtAccHolder().value()"
                  [errors]="fields().txtAccHolder().errors()"
                  [touched]="fields().txtAccHolder().touched()"
                  [label]="'Account.Fields.txtAccHolder' | labelname"
                />
                <app-password-field [formField]="fields().EwalletPassword" [label]="'Account.Fields.txtPassword' | labelname" />
              }
              @default {
                <p>In cases where an order is placed, an authorized representative will contact you, personally or over telephone, to confirm the order. After the order is confirmed, it will be processed. Orders once confirmed, cannot be cancelled. P.S. You can edit this text from admin panel.</p>
              }
            }
            @if (chosen === ways.COD) {
              <app-receipt-field text="Upload Payment Proof" [keepsLast]="true" [formField]="fields().proof" />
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
    app-note { margin-top: var(--s2); }
  `,
})
export class UpgradePaymentComponent {
  /**
   * Typed as plain strings, because the template compares them with the form's text.
   */
  protected readonly ways = { EPin, COD, ChequeOrder, EWallet } as Record<'EPin' | 'COD' | 'ChequeOrder' | 'EWallet', string>;
  /**
   * The ways that open a block beneath their button. A new case in the template needs its entry
   * here too, or it is not reached. CashDeposit and COD have no case of their own and get the
   * default paragraph; COD adds the receipt field. Paytm and PayStack are absent, so choosing them
   * opens nothing.
   */
  protected readonly asksMore: string[] = [EPin, ChequeOrder, EWallet, CashDeposit, COD];
  /**
   * The first day that can be picked for a cheque is set when the component is built.
   */
  protected readonly days: DatePickerOptions = { min: today(), form: 'DD MMM YYYY' };

  /**
   * Calling the input gives the field tree, and calling the tree gives the state of the whole
   * form, hence the double call in choose.
   */
  readonly fields = input.required<FieldTree<UpgradeForm>>();
  /**
   * A Value is turned into text before it is looked up in known, and the order of the server's
   * list is kept.
   */
  readonly methods = input.required<readonly Choice[]>();
  /** The server may offer ways that the app does not know. */
  protected readonly shown = computed(() => this.methods().filter(({ Value }) => known.includes(String(Value))));

  /** What another way asks for is not missing yet. */
  protected choose(method: string): void {
    // Without an argument, reset clears the touched and dirty marks of the whole form and leaves
    // the values alone. A cheque number that was typed is still there after a look at another way,
    // but the fields of the new way start without marks from earlier attempts.
    this.fields()().reset();
    // Written straight to the value, which does not mark the field as touched again.
    this.fields().ddlPaymode().value.set(method);
  }
}
