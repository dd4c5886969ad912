import { Component, DestroyRef, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { PopupKind } from '../core/state/enums';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { StepsComponent, stepsIn } from '../core/widgets/steps';
import { withNumber } from '../core/widgets/with-number';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { PinCurrentStatusReply } from './epin-records';
import { EpinService } from './epin-service';

const blank = { SerialNo: '', SecretCode: '' };

/** Looks up who has an e-pin, and what it has been through. */
@Component({
  selector: 'app-check-epin',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FormField, IonButton, IonContent, LabelNamePipe, RecordCardComponent, StepsComponent,
    TextFieldComponent, WaitingComponent,
  ],
  template: `
    <app-app-header titleText="Account.checkEpin" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <ion-content>
      @if (entry.ready()) {
        <section class="band form">
          <app-text-field [formField]="fields.SecretCode" [label]="'Account.Login.Fields.UniqueCode' | labelname" />
          <app-text-field type="tel" [formField]="fields.SerialNo" [label]="'Account.Login.Fields.SerialNo' | labelname" />
        </section>
        @if (found(); as pin) {
          <app-record-card class="found" [record]="pin" [rows]="rows">
            <div head>Summary</div>
            <app-steps [steps]="stepsIn(pin)" />
          </app-record-card>
        }
      } @else {
        <app-waiting [entry]="entry" />
      }
    </ion-content>
    @if (entry.ready() && !isWithheld()) {
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="check()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'Account.ChkPin.Button' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
  styles: `
    .found { margin-top: var(--s2); }
    app-steps { padding-top: var(--s3); }
  `,
})
export class CheckEpinPage {
  private readonly epin = inject(EpinService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly popup = inject(ResultPopup);
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();

  protected readonly entry = screenEntry([LabelGroup.CheckEPin], { load: (run) => this.getSetting(run) });
  /** The company may keep the check from members. */
  protected readonly isWithheld = signal(false);
  protected readonly fields = form(signal(blank), (path) => {
    required(path.SecretCode, { message: 'Admin.Epin.EpinUniqueNoRequired' });
    required(path.SerialNo, { message: 'Admin.Epin.EpinSerialNoRequired' });
  });
  protected readonly found = signal<PinCurrentStatusReply | undefined>(undefined);
  protected readonly stepsIn = stepsIn;
  protected readonly rows: RecordRow<PinCurrentStatusReply>[] = [
    { label: 'Admin.Epin.Fields.EpinReport.CurrentOwner', text: ({ MemberName, MemberNo }) => withNumber(MemberName, MemberNo) },
    { label: 'Admin.Epin.Fields.EpinReport.Expiry', text: 'Expiry' },
    { label: 'Admin.Epin.Fields.EpinReport.pinDetailsStatus', text: 'status' },
  ];

  ionViewWillEnter(): void {
    this.fields().reset(blank);
    this.found.set(undefined);
  }

  /** Pins can be checked without it. */
  private async getSetting(run: AbortSignal): Promise<void> {
    const setting = await this.epin.getEPinCheck();
    if (run.aborted) return;
    if (setting.ok) this.isWithheld.set(!!setting.data.IsHideMemberSide);
    else this.feedback.showErrorToast(setting.text);
  }

  protected check(): void {
    void submit(this.fields, { action: () => this.look(), onInvalid: this.showFirstError });
  }

  private async look(): Promise<void> {
    const { SerialNo, SecretCode } = this.fields().value();
    const outcome = await this.epin.PinCurrentStatus({ SerialNo, SecretCode });
    if (this.screen.destroyed) return;
    if (outcome.ok) this.found.set(outcome.data);
    else void this.popup.show(PopupKind.Failure, outcome.text);
  }
}
