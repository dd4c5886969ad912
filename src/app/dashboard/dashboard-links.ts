import type { DashboardSettingsModel } from './dashboard-service';

/** A row that opens a detail screen. Those with counts are told the dashboard's settings, and some which counts to show. */
export interface DashboardLink {
  label: string;
  path: string;
  counts?: { page?: string };
}

const today = (label: string, page: string): DashboardLink => ({ label, path: '/dashboardtodaysdownline', counts: { page } });
const total = (label: string, page: string): DashboardLink => ({ label, path: '/dashboard-my-downline', counts: { page } });

const recentJoining: DashboardLink = { label: 'Dashboard.DashboardSettingsModel.RecentJoining', path: 'dashboard-recent-joining' };

const binaryDownline = [
  today('dashboard.moreinformation.todaysDownlinedetails', 'todayDownline12'),
  total('dashboard.moreinformation.totaldownlinedetails', 'totalDownline12'),
];

const generationDownline = [
  today('dashboard.moreinformation.todaysgenerationdownline', 'todayGenDownline3'),
  total('dashboard.moreinformation.totalgenerationdownline', 'totalGenDownline3'),
];

const forthComingPayouts: DashboardLink = {
  label: 'Dashboard.DashboardSettingsModel.ForthComingPayoutcounts',
  path: '/dashboard-forth-coming-payouts-counts',
  counts: {},
};

/** The server may write the plan type as a text. */
export function dashboardLinks({ getPlanType, ForthComingPayoutcounts }: DashboardSettingsModel): DashboardLink[] {
  const plan = Number(getPlanType);
  return [
    recentJoining,
    ...([1, 2, 3].includes(plan) ? binaryDownline : []),
    ...(plan === 3 ? generationDownline : []),
    ...(ForthComingPayoutcounts ? [forthComingPayouts] : []),
  ];
}
