import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { PopupKind } from '../../core/state/enums';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { ResultPopup } from '../../core/widgets/result-popup';
import { StatusChipComponent, toneOf } from '../../core/widgets/status-chip';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import type { AwardDetailsReply, AwardRow } from './qualification-records';
import { QualificationService } from './qualification-service';

const header = 'Dashboard.Achivement.AwardDetailsHeader.';

/** What an award counts in; the other units have no captions. */
const units: Record<number, string | undefined> = { 1: 'Count', 2: 'PV', 3: 'Sale', 4: 'Direct', 6: 'BV' };

const captionOf = (side: 'RequiredLeft' | 'RequiredRight' | 'ActualLeft' | 'ActualRight', basis: number): string => {
  const unit = units[basis];
  if (!unit) return '';
  return side === 'ActualLeft' && unit === 'Direct' ? 'Admin.Customers.Customers.List.ActualLeftDirect' : header + side + unit;
};

/** The member's awards. One that is open for it can be claimed, or rejected. */
@Component({
  selector: 'app-award-details',
  imports: [
    AppHeaderComponent, ButtonSpinnerComponent, IonButton, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent,
  ],
  template: `
    <app-app-header titleText="awarddetail.title" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report>
      <app-record-card *reportRow="let award of list" [record]="award" [rows]="rows()">
        <span head>{{ award.AwardName }}</span>
        <app-status-chip end [tone]="award.AchievementDate ? 'good' : toneOf(award.Status)">{{ award.Status }}</app-status-chip>
        @if (reply()?.ClaimingApplicable && award.Claiming === 'Claim Reject') {
          <div class="choices">
            @let choice = deciding()[award.OATSerialNo];
            <ion-button fill="outline" color="danger" [disabled]="choice !== undefined" (click)="claimRejectAwardAction(award, 0)">
              <app-button-spinner [busy]="choice === 0">{{ 'Achievement.AwardDetails.Reject' | labelname }}<span class="heard"> {{ award.AwardName }}</span></app-button-spinner>
            </ion-button>
            <ion-button fill="outline" [disabled]="choice !== undefined" (click)="claimRejectAwardAction(award, 1)">
              <app-button-spinner [busy]="choice === 1">{{ 'Achievement.AwardDetails.Claim' | labelname }}<span class="heard"> {{ award.AwardName }}</span></app-button-spinner>
            </ion-button>
          </div>
        } @else if (reply()?.ClaimingApplicable && award.Claiming !== 'N/A') {
          <p>{{ award.Claiming }}</p>
        }
      </app-record-card>
    </app-report>
  `,
  styles: `.choices { display: grid; grid-template-columns: var(--two); gap: var(--s2); }`,
})
export class AwardDetailsPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly popup = inject(ResultPopup);
  private readonly service = inject(QualificationService);

  protected readonly toneOf = toneOf;
  protected readonly list = new PagedList<AwardRow>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.AwardDetails], { load: () => this.list.renew() });
  protected readonly reply = signal<AwardDetailsReply | undefined>(undefined);
  /** What is on its way, by award. */
  protected readonly deciding = signal<Readonly<Record<string, 0 | 1 | undefined>>>({});

  protected readonly rows = computed<RecordRow<AwardRow>[]>(() => {
    const { AwardBasedOn = 0, JM_Name, ClaimingApplicable } = this.reply() ?? {};
    const generation = () => JM_Name === 'Generation';
    return [
      { label: 'dashboard.achivement.awarddetailsheader.achievementdate', text: 'AchievementDate' },
      { label: captionOf('RequiredLeft', AwardBasedOn), text: 'RequiredLeftCount' },
      { label: captionOf('RequiredRight', AwardBasedOn), text: 'RequiredRightCount' },
      { label: captionOf('ActualLeft', AwardBasedOn), text: 'ActualLeftCount' },
      { label: captionOf('ActualRight', AwardBasedOn), text: 'ActualRightCount' },
      { label: 'Admin.Customers.Customers.List.RequiredCount', text: 'RequiredLeftCount', when: generation },
      { label: 'Admin.Customers.Customers.List.ActualCount', text: 'ActualLeftCount', when: generation },
      { label: header + 'ClaimingDate', text: 'ClaimingDate', when: () => ClaimingApplicable === true },
    ];
  });

  protected claimRejectAwardAction(award: AwardRow, choice: 0 | 1): void {
    void this.feedback.populateAlert({
      message: this.labels.getLanguageResoureString('app.common.confirm.continue') || 'Do you want to continue?',
      yesOrNo: true,
      onOk: () => void this.decide(award, choice),
    });
  }

  /** The buttons wait until the list says what has become of the award. */
  private async decide({ OATSerialNo }: AwardRow, choice: 0 | 1): Promise<void> {
    if (this.deciding()[OATSerialNo] !== undefined) return;
    this.deciding.update((deciding) => ({ ...deciding, [OATSerialNo]: choice }));
    await this.send(OATSerialNo, choice).finally(() => this.deciding.update((deciding) => ({ ...deciding, [OATSerialNo]: undefined })));
  }

  /** The answer says which of both was done. */
  private async send(award: AwardRow['OATSerialNo'], choice: 0 | 1): Promise<void> {
    const outcome = await this.service.clainRejectAward(award, choice);
    if (!outcome.ok) {
      this.feedback.showErrorToast(outcome.text);
      return outcome.unsure && this.list.renew();
    }
    const [kind, label, plain] = outcome.data
      ? ([PopupKind.Success, 'Admin.Award.AwardClaimedSuccessfully', 'The award is claimed.'] as const)
      : ([PopupKind.Failure, 'Admin.Award.AwardRejectedSuccessfully', 'The award is rejected.'] as const);
    await this.popup.show(kind, this.labels.getLanguageResoureString(label) || plain);
    await this.list.renew();
  }

  private async load() {
    const outcome = await this.service.awardDetailReport();
    if (!outcome.ok) return outcome;
    return success({ rows: outcome.data.awardDetailsdataList, more: false, keep: () => this.reply.set(outcome.data) });
  }
}
