/*
 * Lists the movements and balances of one wallet, picked by the route's `data`. Entering the
 * screen runs `start`, which restores the unfiltered request and restarts the list; the list then
 * calls `load` for each place it needs. A changed filter replaces `wanted` and restarts the list
 * as well. All replies pass the gate before their rows are used.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AuthanticationForWalletComponent } from '../core/gate/authantication-for-wallet';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { ReportFilter } from '../core/report/report-filter';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AmountComponent } from '../core/widgets/amount';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { BalancePanelComponent } from '../core/widgets/balance-panel';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { StatusChipComponent } from '../core/widgets/status-chip';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { EWalletService } from './e-wallet-service';
import { statements, type Statement } from './statements';
import { walletGate } from './wallet-gate';
import { allTransactions, type WalletListReply, type WalletStatementRow } from './wallet-records';

/** The movements of one of the member's wallets under its balance. */
@Component({
  selector: 'app-wallet-account-statement',
  imports: [
    AmountComponent, AppHeaderComponent, AuthanticationForWalletComponent, BalancePanelComponent, LabelNamePipe, MarkupPipe,
    ReportComponent, ReportRow, StatusChipComponent,
  ],
  templateUrl: './statement-page.html',
  styleUrl: './statement-page.scss',
})
export class WalletStatementPage {
  private readonly wallet = inject(EWalletService);
  private readonly pageLength = inject(Values).recordPerPageCount;
  /**
   * Has to stay above `entry` and `wanted`, whose initialisers read it at once. The snapshot is
   * taken a single time, so one instance of the page stays with one statement.
   */
  protected readonly statement: Statement = statements[inject(ActivatedRoute).snapshot.data['statement'] as keyof typeof statements];

  protected readonly gate = walletGate(() => this.list.restart());
  protected readonly list = new PagedList<WalletStatementRow>((place) => this.load(place));
  protected readonly filter = new ReportFilter({
    blank: allTransactions,
    // The filter page's code is not fetched until `ReportFilter` calls this function.
    dialog: () => import('./statement-filter-page').then((file) => file.WalletAccountStatementFilterPage),
    changed: () => this.showFiltered(),
  });
  protected readonly entry = screenEntry([LabelGroup.EWalletCommon], { load: () => this.start(), once: this.statement.loadsOnce });
  protected readonly balances = signal<WalletListReply<WalletStatementRow> | undefined>(undefined);
  /**
   * The part of a request that is the same for each page of the list. It is replaced whole and not
   * merged, so nothing of an earlier filter lingers.
   */
  private wanted = this.statement.firstRequest;

  private start(): Promise<void> {
    this.filter.reset();
    // Must be set before the restart, because `load` reads it when it builds a request.
    this.wanted = this.statement.firstRequest;
    return this.list.restart();
  }

  private showFiltered(): void {
    const { statusType, fromDate, toDate } = this.filter.model();
    this.wanted = { AppFilterStatus: statusType, AppFilterFromDate: fromDate, AppFilterToDate: toDate };
    void this.list.restart();
  }

  private async load({ row }: Place) {
    // With a page length of 20, the place at row 40 asks for `StartIndex` 40 and `Length` 20. The
    // type of `wanted` leaves out both names, so the spread is not meant to replace them.
    const request = { StartIndex: row, Length: this.pageLength, ...this.wanted };
    // `call` is the name of a service method. Calling it straight on `wallet` keeps `this` bound
    // to the service.
    const outcome = this.gate.admit(await this.wallet[this.statement.call](request));
    if (!outcome.ok) return outcome;
    const { result, total } = outcome.data;
    // Storing the balances is handed over as a step for `PagedList` to run; `load` itself changes
    // nothing on the screen.
    return success({ rows: result.dataTable, total, keep: () => this.balances.set(result) });
  }
}
