/*
 * Shows the result of a registration and decides where its button leads. The result arrives as
 * JSON text in the navigation state and is unpacked once, when the page is built; the rows, the
 * heading and the sign-in all read that one record. A member who registered somebody goes on to
 * the recharge screen, while a newcomer is signed in with the username and password from the
 * record. The menu is off from construction on, and leaving the page turns it on again only for a
 * member.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MenuController } from '@ionic/angular/menu-controller';
import { busy } from '../../core/feedback/busy';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { fromJsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import type { RecordRow } from '../../core/widgets/record-card';
import { ResultComponent } from '../../core/widgets/result';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { SignInService } from '../sign-in-service';
import type { RegistrationResult } from '../access-records';
import type { RegistrationResultState } from './sign-up-page';

/** Welcomes a new member, and signs in whoever joined alone. */
@Component({
  selector: 'app-signup-success',
  imports: [ButtonSpinnerComponent, IonButton, LabelNamePipe, ResultComponent],
  template: `
    <app-result sign="welcome" heading="Heartiest Congratulations!" [record]="resultModel" [rows]="state.registrationResult ? rows : []" [ready]="entry.labelled()">
      @if (resultModel.MemberName; as name) {
        <h2>{{ name }}</h2>
      }
      <ion-button [disabled]="isSigningIn()" (click)="continueRegistration()">
        <app-button-spinner [busy]="isSigningIn()">{{ 'Account.Register.Result.Continue' | labelname }}</app-button-spinner>
      </ion-button>
    </app-result>
  `,
  styles: `h2 { font: var(--t-head); }`,
})
export class SignupSuccessPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly menu = inject(MenuController);
  private readonly navigator = inject(Navigator);
  private readonly signIn = inject(SignInService);
  /** Somebody who registered another one, and stays signed in. */
  private readonly isMember = inject(Values).isLoggedIn;
  /** The last step of the pictures that follow a registration brings no result. */
  protected readonly state = this.navigator.state<RegistrationResultState & { isLastStep: boolean }>();

  /**
   * Without a result this becomes an empty record, so the template can read `MemberName` and
   * simply show no name.
   */
  protected readonly resultModel: Partial<RegistrationResult> = fromJsonText(this.state.registrationResult ?? '{}');
  /**
   * A row with `when` shows only if that holds for the record. The username needs either of two
   * flags, but "Adjusted" needs both the record's flag and the setting sent by the sign-up page:
   * true and false give no row.
   */
  protected readonly rows: RecordRow<Partial<RegistrationResult>>[] = [
    { label: 'Account.Fields.MemberId', text: 'MemberId' },
    { label: 'Account.Fields.Username', text: 'Username', when: (result) => result.UsernamesEnabled || result.UsernamesasMembernoEnabled },
    { label: 'Account.Fields.Sponsor', text: 'Sponsor', when: ({ SponsorEnabled }) => SponsorEnabled },
    { label: 'Account.Fields.Adjusted', text: 'Adjusted', when: ({ AdjustedEnabled }) => AdjustedEnabled && this.state.adjustedToIdSettting },
    { label: 'Account.Fields.Position', text: 'Position', when: ({ PositionEnabled }) => PositionEnabled },
  ];
  /**
   * The entry waits for the `enter()` in `ionViewWillEnter`, so a page that leaves at once for
   * want of a result does not start it.
   */
  protected readonly entry = screenEntry([LabelGroup.Signup], { when: 'told' });
  protected readonly isSigningIn = busy();

  constructor() {
    void this.menu.enable(false);
  }

  /** Opened by its path alone, it has nothing to tell. */
  ionViewWillEnter(): void {
    if (!this.state.registrationResult && !this.state.isLastStep) void this.navigator.leave();
    else void this.entry.enter();
  }

  ionViewWillLeave(): void {
    // `isMember` was read when the page was built, so a newcomer who signs in here is still not
    // counted as one, and the menu stays off.
    if (this.isMember) void this.menu.enable(true);
  }

  protected async continueRegistration(): Promise<void> {
    if (this.isMember) return void this.navigator.forward('/recharge-home');
    // A missing password becomes an empty string and is still tried; a missing username leaves
    // nothing to sign in with and leads to the sign-in page.
    const { Username, LoginPassword = '' } = this.resultModel;
    if (!Username) return void this.navigator.root('/sign-in');
    const outcome = await this.isSigningIn.during(() => this.signIn.loginObject(Username, LoginPassword));
    // `during` may hand back nothing, hence the first test. Only a failure is dealt with here.
    if (outcome && !outcome.ok) this.feedback.showErrorToast(outcome.text);
  }
}
