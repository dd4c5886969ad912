import { money } from '../../core/forms/money';
import { firstText } from '../../core/server/reply';
import type { RecordRow } from '../../core/widgets/record-card';
import { withNumber } from '../../core/widgets/with-number';
import { LabelGroup } from '../../labels/label-group';
import type { LapsePairRow, MatchingIncomeRow } from './qualification-records';

export type PlanPayoutRow = Partial<MatchingIncomeRow & LapsePairRow>;

/** What makes one of the reports of a plan and a payout different from the other. */
export interface PlanPayoutReport {
  title: string;
  labels: LabelGroup;
  call: 'getMatchingIncomeReconsulationReport' | 'getLapsePairReport';
  /** Where the reply has its rows. */
  list: 'MatchingIncomeReconsulationReportDetails' | 'LapsePairReportDetails';
  head: (row: PlanPayoutRow) => string;
  /** Given the sign of the member's currency. */
  rows: (symbol: string) => RecordRow<PlanPayoutRow>[];
}

const matching = 'Dashboard.MyCommission.MatchingIncomeReconsulationReport';
const lapse = 'Dashboard.MyCommission.LapsePairReport';

export const planPayoutReports: Record<'matching' | 'lapse', PlanPayoutReport> = {
  matching: {
    title: matching,
    labels: LabelGroup.MatchingIncomeReconciliation,
    call: 'getMatchingIncomeReconsulationReport',
    list: 'MatchingIncomeReconsulationReportDetails',
    head: ({ Name, Id }) => withNumber(Name, Id),
    rows: (symbol) => [
      { label: `${matching}.InComeEarning`, text: ({ InComeEarning }) => money(firstText(InComeEarning), `${symbol} `) },
      { label: `${matching}.Income`, text: ({ Income }) => money(firstText(Income), `${symbol} `) },
      { label: `${matching}.Percentage`, text: 'Percentage' },
    ],
  },
  lapse: {
    title: lapse,
    labels: LabelGroup.LapsePairReport,
    call: 'getLapsePairReport',
    list: 'LapsePairReportDetails',
    head: ({ Id }) => Id ?? '',
    rows: () => [
      { label: `${lapse}.PayoutNo`, text: 'PayoutNo' },
      { label: `${lapse}.LapsePairNo`, text: 'LapsePairNo', when: ({ LapsePairNo }) => (LapsePairNo ?? '') !== '' },
    ],
  },
};
