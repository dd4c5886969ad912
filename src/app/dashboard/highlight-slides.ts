import type { DashboardModel, Highlights } from './dashboard-service';

/** A figure of the member, and the screen that tells more about it. */
export interface HighlightSlide {
  label: string;
  value: string | number | undefined;
  icon: string;
  path: string;
}

/** Prosumers and referrals have no switch of their own: they come with the income. */
export function highlightSlides(data: DashboardModel, highlights: Highlights): HighlightSlide[] {
  const { EwalletSetting, IncomeReceivedSetting, DownlineCountSetting } = highlights;
  const slide = (shown: boolean | undefined, label: string, value: HighlightSlide['value'], icon: string, path: string) =>
    shown ? [{ label, value, icon, path }] : [];
  return [
    ...slide(data.KycDocumentStatusSetting, 'admin.dashboard.KycDocument', data.KycDocumentStatus, 'shield-checkmark-outline', 'kyc-upload'),
    ...slide(EwalletSetting, 'dashboard.EWalletBalance', highlights.EWalletBalance, 'wallet-outline', 'wallet-account-statement'),
    ...slide(IncomeReceivedSetting, 'dashboard.IncomeReceived', highlights.IncomeReceived, 'cash-outline', 'commission-ledger'),
    ...slide(DownlineCountSetting, 'Dashboard.DownlineCount', highlights.DownlineCount, 'git-network-outline', 'generation-downline'),
    ...slide(IncomeReceivedSetting, 'dashboard.prosumercount', highlights.ProsumerCount, 'people-outline', 'generation-downline'),
    ...slide(IncomeReceivedSetting, 'dashboard.referralscount', highlights.ReferralsCount, 'person-add-outline', 'generation-downline'),
  ];
}
