/*
 * Declares the server calls for the ledger, its vouchers, the bonus reports and the tax report.
 * Each field is a function made by the inherited `post` or `get` from a controller, an action, the
 * envelope of the reply and a function that turns the arguments into parameters. The bonus calls
 * share one signature, which lets a page pick among them by name.
 */
import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import { envelope } from '../../core/server/reply';
import { json, ServerCalls } from '../../core/server/server-calls';
import type { LedgerModel, PayoutReportModel, taxRequest, TaxModel, Voucher } from './commission-records';

/**
 * The whole model travels as one JSON text under `s`, so what a reply brought goes back with it.
 */
const model = (s: PayoutReportModel) => ({ s: json(s) });

/** What the member has earned, and in which payout. */
@Service()
export class MyCommissionService extends ServerCalls {
  /**
   * The currency is read inside the function, not when the field is set up, so a later change of
   * currency is not missed.
   */
  readonly getCommissionLedger = this.post(Controller.MyCommission, Action.CommissionLedger, envelope<LedgerModel>, (s: LedgerModel | null) => ({
    s: json(s),
    i: this.values.selectedCurrencyId,
  }));
  /**
   * The parameters take their names from the arguments, so renaming an argument here would change
   * what is sent.
   */
  readonly getCommissionVoucherDetails = this.get(
    Controller.MyCommission,
    Action.CommissionVoucher,
    envelope<Voucher>,
    (typeId: string | number, dtCode: string) => ({ typeId, dtCode }),
  );
  readonly getRefferlBonusReport = this.post(Controller.MyCommission, Action.ReferralBonusReport, envelope<PayoutReportModel>, model);
  readonly getTeamPerformenceBonusReport = this.post(Controller.MyCommission, Action.TeamPerformanceBonusReport, envelope<PayoutReportModel>, model);
  readonly getRankReport = this.post(Controller.MyCommission, Action.RankIncomeReport, envelope<PayoutReportModel>, model);
  readonly getMentoringBonusReport = this.post(Controller.MyCommission, Action.MentoringBonusReport, envelope<PayoutReportModel>, model);
  readonly getGroupBonusReport = this.post(Controller.MyCommission, Action.GroupDevelopmentBonusReport, envelope<PayoutReportModel>, model);
  /**
   * Whether a filter is in force goes beside the request, as the text 'true' or 'false' in `o`,
   * and is not taken from the `isFilter` inside it.
   */
  readonly getTdsReport = this.post(
    Controller.PayoutReports,
    Action.TDSDetails,
    envelope<TaxModel>,
    (request: typeof taxRequest, isFiltered: boolean) => ({ s: json(request), o: String(isFiltered), r: 0 }),
  );
}
