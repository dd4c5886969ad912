import { Component, DestroyRef, inject, signal } from '@angular/core';
import { form, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { noPasswords, PasswordChangeFieldsComponent, passwordChangeRules } from '../core/gate/password-change-fields';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import type { Outcome, Verdict } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FormCardComponent } from '../core/widgets/form-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { epinGate } from './epin-gate';
import { EpinService } from './epin-service';

@Component({
  selector: 'app-epin-change-password',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, ButtonSpinnerComponent, FormCardComponent, IonButton, IonContent, LabelNamePipe,
    PasswordChangeFieldsComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="Account.EpinChangePassword" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <ion-content>
        @if (entry.ready()) {
          <form novalidate (submit)="$event.preventDefault(); changeEPinPassword()">
            <app-form-card>
              <app-password-change-fields [fields]="fields" />
              <ion-button expand="block" type="submit" [disabled]="fields().submitting()">
                <app-button-spinner [busy]="fields().submitting()">{{ 'Account.Save.Button' | labelname }}</app-button-spinner>
              </ion-button>
            </app-form-card>
          </form>
        } @else {
          <app-waiting [entry]="entry" />
        }
      </ion-content>
    }
  `,
})
export class EPinChangePasswordPage {
  private readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly popup = inject(ResultPopup);
  private readonly screen = inject(DestroyRef);
  private readonly text = ownTexts({ 'Admin.Password.ChangeSuccessfully': 'Your password has been changed.' });

  protected readonly gate = epinGate(() => this.entry.enter());
  protected readonly entry = screenEntry([LabelGroup.EpinCommon, LabelGroup.EWalletEPinChangePassword], {
    load: async () => this.gate.admit(await this.epin.getEPinPassword()),
  });
  protected readonly fields = form(signal(noPasswords), passwordChangeRules);

  ionViewWillEnter(): void {
    this.fields().reset(noPasswords);
    void this.entry.enter();
  }

  protected changeEPinPassword(): void {
    void submit(this.fields, { action: () => this.change() });
  }

  private async change(): Promise<void> {
    const { txtNewPassword, txtOldPassword, txtConfirmPassword } = this.fields().value();
    const outcome = await this.epin.ePinChangePassword({ txtNewPassword, txtOldPassword, txtConfirmPassword });
    if (!this.screen.destroyed) void this.tell(outcome);
  }

  /** Whatever the server answers, the passwords are typed anew. */
  private async tell(outcome: Outcome<Verdict>): Promise<void> {
    if (outcome.ok || outcome.refused) this.fields().reset(noPasswords);
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const { done, error } = outcome.data;
    if (done) await this.popup.show(PopupKind.Success, this.text('Admin.Password.ChangeSuccessfully'), true);
    else await this.popup.show(PopupKind.Failure, error, true);
  }
}
