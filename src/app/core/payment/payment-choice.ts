import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, TemplateRef } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { DateFieldComponent } from '../forms/date-field';
import type { DatePickerOptions } from '../forms/date-picker-options';
import { PasswordFieldComponent } from '../forms/password-field';
import { TextFieldComponent } from '../forms/text-field';
import { PaymentMethods } from '../server/app-constants';
import type { Choice } from '../server/records/address-records';

/** The fields of a payment, whatever the server calls them. */
export interface PaymentFields {
  /** System name of the method. */
  method: FieldTree<string>;
  bank: FieldTree<string>;
  branch: FieldTree<string>;
  chequeNo: FieldTree<string>;
  chequeDate: FieldTree<string>;
  /** Owner of the e-wallet, who cannot be changed. */
  holder: FieldTree<string>;
  password: FieldTree<string>;
}

/** How something is paid, and what the chosen method asks for. A template inside adds what the screen asks for besides, such as a receipt. */
@Component({
  selector: 'app-payment-choice',
  imports: [DateFieldComponent, FormField, IonItem, IonRadio, IonRadioGroup, LabelNamePipe, NgTemplateOutlet, PasswordFieldComponent, TextFieldComponent],
  template: `
    @let chosen = fields().method().value();
    <ion-radio-group [value]="chosen" (ionChange)="choose($event.detail.value)">
      @for (offered of methods(); track offered.Value) {
        <ion-item>
          <ion-radio justify="space-between" [value]="offered.Value">{{ offered.Text }}</ion-radio>
        </ion-item>
        @if (offered.Value === chosen) {
          <!-- What changes in here is not the method. -->
          <div class="form" (ionChange)="$event.stopPropagation()">
            @switch (chosen) {
              @case (cheque) {
                <app-text-field [formField]="fields().bank" [label]="'Account.Fields.BankName' | labelname" />
                <app-text-field [formField]="fields().branch" [label]="'Account.Fields.BranchName' | labelname" />
                <app-text-field type="tel" [formField]="fields().chequeNo" [label]="'Account.Fields.ChequeNo' | labelname" />
                <app-date-field [formField]="fields().chequeDate" [options]="chequeDays()" [label]="'Account.Fields.ChequeDate' | labelname" />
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
            <ng-container [ngTemplateOutlet]="more() ?? null" />
          </div>
        }
      }
    </ion-radio-group>
  `,
  styles: `
    .form { padding: var(--s2) var(--gutter) var(--s4); background: var(--surface); border-bottom: 1px solid var(--line); }
    .form:empty { display: none; }
  `,
})
export class PaymentChoiceComponent {
  protected readonly cheque: string = PaymentMethods.ChequeOrder;
  protected readonly eWallet: string = PaymentMethods.EWallet;

  readonly fields = input.required<PaymentFields>();
  readonly methods = input.required<readonly Choice[]>();
  readonly chequeDays = input.required<DatePickerOptions>();
  protected readonly more = contentChild<TemplateRef<unknown>>(TemplateRef);

  /** What another method asks for is not missing yet. */
  protected choose(method: string): void {
    for (const field of Object.values(this.fields())) field().reset();
    this.fields().method().value.set(method);
  }
}
