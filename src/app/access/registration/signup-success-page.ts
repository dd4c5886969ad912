import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MenuController } from '@ionic/angular/menu-controller';
import thumbsUp from 'ionicons/thumbs-up.svg';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import type { RegistrationResult } from '../../core/server/records/access-records';
import { fromJsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { ActionsComponent } from '../../core/widgets/actions';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { addIcons } from '../../core/widgets/icons';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { SignInService } from '../sign-in-service';
import type { RegistrationResultState } from './sign-up-page';

/** Welcomes a new member, and signs in whoever joined alone. */
@Component({
  selector: 'app-signup-success',
  imports: [ActionsComponent, ButtonSpinnerComponent, IonButton, IonContent, IonIcon, LabelNamePipe],
  template: `
    <div class="bar"></div>
    <ion-content>
      <header>
        <h1>Heartiest Congratulations!</h1>
        <h2>{{ resultModel.MemberName }}</h2>
        <ion-icon name="thumbs-up" aria-hidden="true" />
      </header>
      <dl class="band">
        @for (row of rows; track row.label) {
          <dt>{{ row.label | labelname }}</dt>
          <dd>{{ row.text }}</dd>
        }
      </dl>
    </ion-content>
    <app-actions>
      <ion-button [disabled]="isSigningIn()" (click)="continueRegistration()">
        <app-button-spinner [busy]="isSigningIn()">{{ 'Account.Register.Result.Continue' | labelname }}</app-button-spinner>
      </ion-button>
    </app-actions>
  `,
  styles: `
    .bar { height: var(--ion-safe-area-top, 0px); background: var(--brand); }
    header { display: grid; justify-items: center; gap: var(--s3); padding: var(--s8) var(--gutter); text-align: center; overflow-wrap: anywhere; }
    h1 { font: var(--t-title); font-size: 1.75rem; text-wrap: balance; }
    h2 { font: var(--t-title); }
    ion-icon { margin-top: var(--s3); padding: var(--s6); border-radius: 50%; background: var(--good-bg); color: var(--good); font-size: 56px; }
    dt { font: var(--t-small); color: var(--soft); }
    dd { font: var(--t-strong); overflow-wrap: anywhere; }
    dd + dt { margin-top: var(--s4); }
  `,
})
export class SignupSuccessPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly menu = inject(MenuController);
  private readonly navigator = inject(Navigator);
  private readonly signIn = inject(SignInService);
  /** Somebody who registered another one, and stays signed in. */
  private readonly isMember = inject(Values).isLoggedIn;
  private readonly state = this.navigator.state<RegistrationResultState>();

  protected readonly resultModel: Partial<RegistrationResult> = fromJsonText(this.state.registrationResult ?? '{}');
  protected readonly rows = this.rowsOf(this.resultModel);
  protected readonly isSigningIn = signal(false);

  constructor() {
    addIcons({ thumbsUp });
    void this.menu.enable(false);
  }

  /** Opened by its path alone, it has nothing to tell. */
  ionViewWillEnter(): void {
    if (!this.state.registrationResult) void this.navigator.leave();
  }

  ionViewWillLeave(): void {
    if (this.isMember) void this.menu.enable(true);
  }

  protected async continueRegistration(): Promise<void> {
    if (this.isMember) return void this.navigator.forward('/recharge-home');
    if (this.isSigningIn()) return;
    const { Username = '', LoginPassword = '' } = this.resultModel;
    this.isSigningIn.set(true);
    const outcome = await this.signIn.loginObject(Username, LoginPassword);
    this.isSigningIn.set(false);
    if (!outcome.ok) this.feedback.showErrorToast(outcome.text);
  }

  private rowsOf(result: Partial<RegistrationResult>) {
    const rows: [label: string, text: string | undefined, isShown: unknown][] = [
      ['Account.Fields.MemberId', result.MemberId, true],
      ['Account.Fields.Username', result.Username, result.UsernamesEnabled || result.UsernamesasMembernoEnabled],
      ['Account.Fields.Sponsor', result.Sponsor, result.SponsorEnabled],
      ['Account.Fields.Adjusted', result.Adjusted, result.AdjustedEnabled && this.state.adjustedToIdSettting],
      ['Account.Fields.Position', result.Position, result.PositionEnabled],
    ];
    return rows.filter(([, , isShown]) => isShown).map(([label, text]) => ({ label, text }));
  }
}
