import { Component, DestroyRef, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { noPasswords, PasswordChangeComponent, passwordChangeRules } from '../core/gate/password-change';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import type { Outcome, Verdict } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { epinGate } from './epin-gate';
import { EpinService } from './epin-service';

@Component({
  selector: 'app-epin-change-password',
  imports: [AppHeaderComponent, AuthanticationForWalletComponent, IonContent, LabelNamePipe, PasswordChangeComponent, WaitingComponent],
  template: `
    <app-app-header titleText="Account.EpinChangePassword" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <ion-content>
        @if (entry.ready()) {
          <app-password-change [fields]="fields" [change]="change">{{ 'Account.Save.Button' | labelname }}</app-password-change>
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
  }

  protected readonly change = async () => {
    const { txtNewPassword, txtOldPassword, txtConfirmPassword } = this.fields().value();
    const outcome = await this.epin.ePinChangePassword({ txtNewPassword, txtOldPassword, txtConfirmPassword });
    if (!this.screen.destroyed) void this.tell(outcome);
  };

  /** Whatever the server answers, the passwords are typed anew. */
  private async tell(outcome: Outcome<Verdict>): Promise<void> {
    if (outcome.ok || outcome.refused) this.fields().reset(noPasswords);
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const { done, error } = outcome.data;
    if (done) await this.popup.show(PopupKind.Success, this.text('Admin.Password.ChangeSuccessfully'), true);
    else await this.popup.show(PopupKind.Failure, error, true);
  }
}
