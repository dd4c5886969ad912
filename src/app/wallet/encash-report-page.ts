/*
 * Lists the member's withdrawal requests page by page, cancels one on demand and announces a new
 * one sent from the request form. `load` fetches the pages through the wallet gate and adds
 * whatever `days` holds at that moment. Results worth a popup go through `tell`, which shows the
 * message and then starts the list anew for all days. Entering the screen or refreshing the report
 * empties `days` again.
 */
import { Component, inject } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import add from 'ionicons/add.svg';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { serverError, success } from '../core/server/reply';
import { PopupKind } from '../core/state/enums';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { ResultPopup } from '../core/widgets/result-popup';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';
import { CancelRequestComponent, RequestCancelling } from './request-cancelling';
import { walletGate } from './wallet-gate';
import type { EncashRequestRow } from './wallet-records';

/** The administrator was faster, by the reply's number. */
const outcomes = {
  'Admin.Ewallet.RequestSentSuccessfully': 'Your request has been sent.',
  'Admin.Ewallet.RequestCancelledSuccessfully': 'Your request has been cancelled.',
  'Admin.Ewallet.RequestConfirmedByAdmin': 'The administrator has already confirmed this request.',
  'Admin.Ewallet.RequestCancelledByAdmin': 'The administrator has already cancelled this request.',
};

/**
 * The keys are the statuses of a cancellation that came too late. The brackets are needed because
 * a negative number cannot stand as a plain property name. Any other status finds nothing here and
 * is left to the caller.
 */
const tooLate: Partial<Record<number, keyof typeof outcomes>> = {
  [-1]: 'Admin.Ewallet.RequestConfirmedByAdmin',
  [-2]: 'Admin.Ewallet.RequestCancelledByAdmin',
};

/** How the server wants to be asked for all days, once the member has read a result. */
const allDays = { AppFilterFromDate: '', AppFilterToDate: '' };

/** The member's withdrawals, and what became of them. */
@Component({
  selector: 'app-encash-report',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, CancelRequestComponent, IonFab, IonFabButton, IonIcon, LabelNamePipe, MarkupPipe,
    RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent,
  ],
  template: `
    <app-app-header titleText="Account.Ewallet.EncashAmount" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    @if (gate.isShut()) {
      <authantication-for-wallet [gate]="gate" />
    } @else {
      <app-report (refreshed)="days = {}">
        <app-record-card *reportRow="let request of requests" [record]="request" [rows]="rows">
          <div head>
            {{ request.RequestedAmount }}
            <p class="time">{{ request.RequestedDateTime }}</p>
          </div>
          <app-status-chip end [tone]="toneOf(request.Status)">{{ request.Status }}</app-status-chip>
          <p [innerHTML]="request.Remark | markup"></p>
          @if (request.Status !== 'Cancelled') {
            <app-cancel-request [request]="request" [cancelling]="cancelling" />
          }
        </app-record-card>
        @if (gate.state() === 'open' && requests.state() !== 'loading') {
          <ion-fab slot="fixed" horizontal="end">
            <ion-fab-button
              [attr.aria-label]="'Account.EwalletAmountRequestTransaction' | labelname"
              (click)="navigator.forward('/encash-request', {}, { showBack: 'true' })"
            >
              <ion-icon name="add" aria-hidden="true" />
            </ion-fab-button>
          </ion-fab>
        }
      </app-report>
    }
  `,
  styles: `
    .time { font: var(--t-small); color: var(--soft); }
    app-cancel-request { display: block; margin-top: var(--s2); }
  `,
})
export class EncashReportPage {
  private readonly feedback = inject(CommonUtilityService);
  /**
   * Built from `outcomes`, whose keys are also the type of the labels that `tell` accepts, so a
   * mistyped label does not compile.
   */
  private readonly text = ownTexts(outcomes);
  private readonly pageLength = inject(Values).recordPerPageCount;
  private readonly popup = inject(ResultPopup);
  private readonly wallet = inject(EWalletService);
  protected readonly navigator = inject(Navigator);

  /**
   * The first callback restarts the list with `days` as it stands, the second goes through
   * `startAnew` and asks for all days. Both look up `requests` late, because it is initialised
   * after this field.
   */
  protected readonly gate = walletGate(() => this.requests.restart(), () => this.startAnew());
  protected readonly requests = new PagedList<EncashRequestRow>((place) => this.load(place));
  /** Whoever comes back may look for a request that no answer came to. */
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EncashReport], { load: () => this.requests.renew() });
  /**
   * Added to each request by `load`. The empty object leaves the two date filters out altogether,
   * while `allDays` sends them as empty strings, and the server is asked differently in the two
   * cases.
   */
  protected days: Partial<typeof allDays> = {};
  protected readonly cancelling = new RequestCancelling({ header: 'common.confirm.title', message: 'encashreport.alert.message' }, (id) => this.cancel(id));
  protected readonly toneOf = toneOf;
  protected readonly rows: RecordRow<EncashRequestRow>[] = [
    { label: 'confirmedamount', text: 'ConfirmedAmount' },
    { label: 'confirmOrRejectedDate', text: 'ConfirmeRejectedDate' },
  ];

  constructor() {
    addIcons({ add });
    // The request form publishes status 1 here, and a status of 0 or below is ignored. The form
    // skips its own toast when its message is heard, so this listener has to tell the member.
    inject(EventService).enCashRequestSubject.listen(({ status }) => {
      if (status > 0) void this.tell(PopupKind.Success, 'Admin.Ewallet.RequestSentSuccessfully');
    });
  }

  /**
   * Runs at each entry, so that `allDays` from an earlier result does not outlast the visit.
   */
  ionViewWillEnter(): void {
    this.days = {};
  }

  private async load({ row }: Place) {
    // For row 20 and a page length of 10 this sends StartIndex 20, Length 10 and AppFilterStatus
    // 3. After a result has been shown, both date filters join them. The spread reads `days` now,
    // so a change counts from the next page on.
    const outcome = this.gate.admit(await this.wallet.eWalleViewRequestReport({ StartIndex: row, Length: this.pageLength, AppFilterStatus: 3, ...this.days }));
    // The total stands beside `result` in the reply, not within it.
    return outcome.ok ? success({ rows: outcome.data.result.dataTable, total: outcome.data.total }) : outcome;
  }

  /**
   * Two levels decide the result: `ok` tells whether a usable reply came, and the status inside it
   * tells what became of the request.
   */
  private async cancel(id: number): Promise<void> {
    const outcome = await this.wallet.cancelEncashRequest(id);
    if (!outcome.ok) {
      this.feedback.showErrorToast(outcome.text);
      // An unsure outcome may hide a cancellation that went through, so the list is fetched again,
      // and returning the promise makes `cancel` wait for it. After a plain failure the list is
      // left alone.
      return outcome.unsure && this.startAnew();
    }
    const { status, error } = outcome.data;
    // A status of 0 counts as cancelled here, unlike in `carriedOut`, where it is a refusal. Of
    // the negative ones, -1 and -2 get a popup saying what the administrator did, while -3 would
    // show the reply's error as a toast, or the general one if that is empty. The toast does not
    // reload the list.
    if (status >= 0) void this.tell(PopupKind.Success, 'Admin.Ewallet.RequestCancelledSuccessfully');
    else if (tooLate[status]) void this.tell(PopupKind.Failure, tooLate[status]);
    else this.feedback.showErrorToast(error || serverError);
  }

  /**
   * The steps run in order: the list starts anew once the promise of `show` has resolved.
   */
  private async tell(kind: PopupKind, label: keyof typeof outcomes): Promise<void> {
    await this.popup.show(kind, this.text(label));
    await this.startAnew();
  }

  private startAnew(): Promise<void> {
    // Must come before the restart, because `load` reads `days` when it builds its request.
    this.days = allDays;
    return this.requests.restart();
  }
}
