/*
 * Lists the member's requests to add money page by page and lets one be cancelled. Both the report
 * and the cancelling go through EWalletService, and each answer to the report passes the wallet
 * gate before its rows reach the list. All reloading comes together in `requests`: entering the
 * screen renews it, while the gate's callback, a message about a new request and a cancelled
 * request restart it.
 */
import { Component, inject } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import add from 'ionicons/add.svg';
import { InstalledApp } from '../core/device/installed-app';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { PaymentMethods } from '../core/server/app-constants';
import { success } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, toneOf } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { EWalletService } from './e-wallet-service';
import { CancelRequestComponent, RequestCancelling } from './request-cancelling';
import { walletGate } from './wallet-gate';
import type { AddMoneyReportRow } from './wallet-records';

/**
 * Compares the SystemName of the payment method and not the Paymode that the card shows. The rows
 * below use it to choose a label for ChequeDDNo.
 */
const isCheque = ({ SystemName }: AddMoneyReportRow) => SystemName === PaymentMethods.ChequeOrder;

/** What became of the member's requests to add money. */
@Component({
  selector: 'app-add-money-report',
  imports: [
    AppHeaderComponent, AuthanticationForWalletComponent, CancelRequestComponent, IonFab, IonFabButton, IonIcon, LabelNamePipe, MarkupPipe,
    RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent,
  ],
  templateUrl: './add-money-report-page.html',
  styles: `
    .number { font: var(--t-small); color: var(--soft); }
    .remark { margin-block: 6px var(--s2); overflow-wrap: anywhere; }
  `,
})
export class AddMoneyReportPage {
  private readonly app = inject(InstalledApp);
  private readonly feedback = inject(CommonUtilityService);
  /**
   * Read once, when the page is created, so that the list asks for its pages with one and the same
   * Length.
   */
  private readonly pageLength = inject(Values).recordPerPageCount;
  private readonly text = ownTexts({
    'admin.ewallet.canceladdmoneyrequestself': 'Your request has been cancelled.',
  });
  private readonly wallet = inject(EWalletService);
  protected readonly navigator = inject(Navigator);

  /**
   * The arrow function puts off reading `requests`, which is initialised only after this field.
   * Passing `this.requests.restart` directly would fail while the page is being created.
   */
  protected readonly gate = walletGate(() => this.requests.restart());
  protected readonly requests = new PagedList<AddMoneyReportRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon, LabelGroup.EwalletAddMoney], { load: () => this.requests.renew() });
  protected readonly toneOf = toneOf;
  protected readonly rows: RecordRow<AddMoneyReportRow>[] = [{ label: 'Status Date/time', text: 'ConfirmRejectedDatetime' }];
  /**
   * ChequeDDNo stands here twice because one property carries two kinds of number. A row with a
   * number and the cheque method shows it as the cheque number, and any other method shows it as
   * the transaction id. An empty ChequeDDNo makes both conditions falsy.
   */
  protected readonly details: RecordRow<AddMoneyReportRow>[] = [
    { label: 'admin.traderewallet.report.fields.datetime', text: 'RequestDatetime' },
    { label: 'Admin.Configuration.PaymentMode', text: 'Paymode' },
    { label: 'admin.ewallet.report.paymentproof', text: 'Paymentproof', open: ({ ImagePath = '' }) => void this.app.openPage(ImagePath) },
    { label: 'admin.customers.customers.fields.chqno', text: 'ChequeDDNo', when: (row) => row.ChequeDDNo && isCheque(row) },
    { label: 'admin.customers.customers.fields.transactionid', text: 'ChequeDDNo', when: (row) => row.ChequeDDNo && !isCheque(row) },
    { label: 'account.fields.bankname', text: 'BankName' },
  ];
  protected readonly cancelling = new RequestCancelling({ header: 'admin.common.confirm', message: 'addmoneyreport.message.cancelrequest' }, (id) => this.cancel(id));

  constructor() {
    // The key `add` is the name by which an icon element finds this drawing, so the two must stay
    // the same.
    addIcons({ add });
    // Listens from the constructor, so once for each instance of the page and not again at every
    // entry.
    inject(EventService).addMoneyRequestSubject.listen(() => void this.requests.restart());
  }

  /**
   * Loads one page for `requests`. With a page length of 10, a Place whose row is 20 asks for
   * StartIndex 20 and Length 10.
   */
  private async load({ row }: Place) {
    const request = { StartIndex: row, Length: this.pageLength, Paymode: '', Status: 4 };
    // The gate sees the answer first, and what follows uses what `admit` gives back, not the raw
    // reply.
    const outcome = this.gate.admit(await this.wallet.eWalletAddMoneyReport(request));
    // The rows lie inside `result`, but the total lies beside it. A failed outcome is handed on
    // unchanged for the list to deal with.
    return outcome.ok ? success({ rows: outcome.data.result.dataTable, total: outcome.data.total }) : outcome;
  }

  private async cancel(id: number): Promise<void> {
    const outcome = await this.wallet.rejectAddMoneyRequest(id);
    if (outcome.ok) this.feedback.showSuccessToast(this.text('admin.ewallet.canceladdmoneyrequestself'));
    else this.feedback.showErrorToast(outcome.text);
    // An unsure outcome means that the request may have been carried out all the same, so the list
    // is fetched again to show how things stand. After a plain failure the list stays as it is.
    if (outcome.ok || outcome.unsure) void this.requests.restart();
  }
}
