/*
 * Declares the server calls behind the qualification, award and scheme reports. Each field pairs
 * an address with a reader for the answer and, where input is sent, a function that builds the
 * body. Pages call these fields like methods and get an Outcome, whose ok flag they check before
 * using the data. The larger requests travel as JSON in a single field, s.
 */
import { Service } from '@angular/core';
import { Action, Controller } from '../../core/server/app-constants';
import type { Answer } from '../../core/server/base-api-provider';
import { counted, envelope, errorOrResult, type Outcome, readStatus } from '../../core/server/reply';
import { json, ServerCalls } from '../../core/server/server-calls';
import type * as Qualification from './qualification-records';

type Id = number | string;

/** A yes, 1, or a no, 0, which are both fine. */
export const yesOrNo = (answer: Answer): Outcome<boolean> =>
  readStatus(answer, (status) => (status === 1 || status === 0 ? status === 1 : undefined));

/** Takes the payout before the plan, and sends them the other way round. */
const planPayout = (
  StartRowIndex: number,
  NumRows: number,
  SelectedPayoutNo: Id,
  SelectedPlanType: Id,
  PayoutStartDate?: string,
  PayoutEndDate?: string,
) => ({ s: json({ StartRowIndex, NumRows, SelectedPlanType, SelectedPayoutNo, PayoutStartDate, PayoutEndDate }) });

/** What the member has qualified for, and the figures behind the income. */
@Service()
export class QualificationService extends ServerCalls {
  /**
   * Builds its own body because this report is asked for by payout alone, with no plan type, so
   * planPayout does not fit.
   */
  readonly getLevelReconsilationReport = this.post(Controller.MyCommission, Action.LevelReconcilationReport,
    counted<Qualification.LevelReconciliationModel>,
    (StartRowIndex: number, NumRows: number, PayoutNo: Id, PayoutStartDate?: string, PayoutEndDate?: string) => ({
      s: json({ StartRowIndex, NumRows, PayoutNo, PayoutStartDate, PayoutEndDate }),
    }));
  /**
   * The arguments follow planPayout: first row, row count, payout, plan. With (0, 10, 7, 2),
   * SelectedPayoutNo is 7 and SelectedPlanType is 2. Both have the type Id, so the compiler does
   * not notice when they are swapped.
   */
  readonly getMatchingIncomeReconsulationReport = this.post(Controller.MyCommission, Action.MatchingIncomeReconsulationReport,
    counted<Qualification.MatchingIncomeModel>, planPayout);
  readonly getLapsePairReport = this.post(Controller.MyCommission, Action.LapsePairReport, counted<Qualification.LapsePairModel>, planPayout);
  readonly getRankQualificationReport = this.get(Controller.MyCommission, Action.RankQualificationReport,
    errorOrResult<Qualification.RankQualificationReply>);
  /**
   * Has the same reply type as getRankQualificationReport, which lets RankPage show both with one
   * set of rows.
   */
  readonly getRankBonusQualificationReport = this.get(Controller.MyCommission, Action.RankBonusQualificationReport,
    errorOrResult<Qualification.RankQualificationReply>);
  /**
   * Answers with a bare array or null, not with an object around levelReportList; RankPage.load
   * handles both shapes.
   */
  readonly getRankDetails = this.get(Controller.customers, Action.GetRankDetails, errorOrResult<Qualification.RankDetailRow[] | null>);
  /**
   * Takes no arguments and sends an empty array as its body.
   */
  readonly awardDetailReport = this.post(Controller.Achivement, Action.AwardDetailsReport, envelope<Qualification.AwardDetailsReply>, () => []);
  /** Choice 1 claims, 0 rejects; the answer says which of both was done. */
  readonly clainRejectAward = this.once(Controller.Achivement, Action.ConfirmRejectClaimPopUp, yesOrNo, (s: Id, o: 0 | 1) => ({ s, o }));
  /**
   * The model is sent as given, so its property names are the ones the server receives.
   */
  readonly schemeAndOffers = this.post(Controller.Achivement, Action.SchemeOfferDetailsReport, envelope<Qualification.SchemeOfferReply>,
    (model: Qualification.SchemeOfferRequest) => ({ s: json(model) }));
}
