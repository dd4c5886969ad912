import { addOnsMenuLabels } from './keys/add-ons-menu-labels';
import { awardDetailsLabels } from './keys/award-details-labels';
import { billInformationPage } from './keys/bill-information-page';
import { billProductListingPage } from './keys/bill-product-listing-page';
import { buyVoucherPage } from './keys/buy-voucher-page';
import { changePassLabes } from './keys/change-pass-labes';
import { checkEPin } from './keys/check-e-pin';
import { commissionVoucherPageLabels } from './keys/commission-voucher-page-labels';
import { communicationCommanLables } from './keys/communication-comman-lables';
import { composeMessageLables } from './keys/compose-message-lables';
import { dashBoardLabels } from './keys/dash-board-labels';
import { ePinCommonLabels } from './keys/e-pin-common-labels';
import { ePinDetailsLabels } from './keys/e-pin-details-labels';
import { eWalletAddMoney } from './keys/e-wallet-add-money';
import { eWalletAddMoneyTransaction } from './keys/e-wallet-add-money-transaction';
import { eWalletCommon } from './keys/e-wallet-common';
import { eWalletEPinChangePassword } from './keys/e-wallet-e-pin-change-password';
import { ecommerceLabels } from './keys/ecommerce-labels';
import { EmailFriend } from './keys/email-friend';
import { encashReport } from './keys/encash-report';
import { encashTransaction } from './keys/encash-transaction';
import { EpinIssueReport } from './keys/epin-issue-report';
import { EpinReport } from './keys/epin-report';
import { eventLabel } from './keys/event-label';
import { filtersLabels } from './keys/filters-labels';
import { fingerprintaccesspage } from './keys/fingerprintaccesspage';
import { forgotPassLabels } from './keys/forgot-pass-labels';
import { form16PageLables } from './keys/form16-page-lables';
import { fundTransfer } from './keys/fund-transfer';
import { generationDownline } from './keys/generation-downline';
import { idWiseDownline } from './keys/id-wise-downline';
import { kycdocument } from './keys/kycdocument';
import { lapsePairReportLabels } from './keys/lapse-pair-report-labels';
import { LevelreconcilationreportLabels } from './keys/levelreconcilationreport-labels';
import { matchingIncomeReconciliationLabels } from './keys/matching-income-reconciliation-labels';
import { memDetailsCommanLabels } from './keys/mem-details-comman-labels';
import { mentoringBonusReportLabels } from './keys/mentoring-bonus-report-labels';
import { moreinformationLabels } from './keys/moreinformation-labels';
import { multiBinaryCommisionReportLabels } from './keys/multi-binary-commision-report-labels';
import { myDirects } from './keys/my-directs';
import { myDownline } from './keys/my-downline';
import { news } from './keys/news';
import { orderAndAddress } from './keys/order-and-address';
import { productDetails } from './keys/product-details';
import { rankDetailsLabels } from './keys/rank-details-labels';
import { rankIncomeReportLabels } from './keys/rank-income-report-labels';
import { rankqualificationreport } from './keys/rankqualificationreport';
import { rechargeBillPayment } from './keys/recharge-bill-payment';
import { rechargeElectricityPage } from './keys/recharge-electricity-page';
import { rechargeHomePage } from './keys/recharge-home-page';
import { rechargeMakePaymentPage } from './keys/recharge-make-payment-page';
import { rechargeMobilePage } from './keys/recharge-mobile-page';
import { rechargeMobileSelectPlanPage } from './keys/recharge-mobile-select-plan-page';
import { rechargeModuledashboard } from './keys/recharge-moduledashboard';
import { rechargeSuccessfulPage } from './keys/recharge-successful-page';
import { referralBonusReportLabels } from './keys/referral-bonus-report-labels';
import { registerLabels } from './keys/register-labels';
import { requestEPin } from './keys/request-e-pin';
import { returnorder } from './keys/returnorder';
import { schemeOfferLabes } from './keys/scheme-offer-labes';
import { SelectDownlinePageLabels } from './keys/select-downline-page-labels';
import { selectLocationLabels } from './keys/select-location-labels';
import { setting } from './keys/setting';
import { shopRiteVoucherPage } from './keys/shop-rite-voucher-page';
import { spokenNames } from './keys/spoken-names';
import { subscriptionHistoryLabel } from './keys/subscription-history-label';
import { subscriptionLabel } from './keys/subscription-label';
import { subscriptionReviewLabel } from './keys/subscription-review-label';
import { subscriptionsuccessfull } from './keys/subscriptionsuccessfull';
import { tdsDetailsLabels } from './keys/tds-details-labels';
import { teamPerfomanceBonusReportLabels } from './keys/team-perfomance-bonus-report-labels';
import { trainingLabels } from './keys/training-labels';
import { treeViewLabels } from './keys/tree-view-labels';
import { upgradeDetailsLabels } from './keys/upgrade-details-labels';
import { upgradeTransaction } from './keys/upgrade-transaction';
import { vacationLabels } from './keys/vacation-labels';
import { videoGallery } from './keys/video-gallery';
import { viewElectricityDetails } from './keys/view-electricity-details';
import { viewVoucherPage } from './keys/view-voucher-page';
import { voucherInfoPage } from './keys/voucher-info-page';
import { voucherSeriveProviderPage } from './keys/voucher-serive-provider-page';
import { LabelGroup } from './label-group';

/** The keys of each group but those of the first load. Groups that no screen shows have none. */
export const keyLists: Partial<Record<LabelGroup, string[]>> = {
  [LabelGroup.Signup]: registerLabels,
  [LabelGroup.ForgetPassword]: forgotPassLabels,
  [LabelGroup.MoreInformation]: moreinformationLabels,
  [LabelGroup.Dashboard]: dashBoardLabels,
  [LabelGroup.TreeView]: treeViewLabels,
  [LabelGroup.AddOnsMenu]: addOnsMenuLabels,
  [LabelGroup.Filter]: filtersLabels,
  [LabelGroup.IdWiseDownline]: idWiseDownline,
  [LabelGroup.CommissionVoucher]: commissionVoucherPageLabels,
  [LabelGroup.MultiBinaryCommision]: multiBinaryCommisionReportLabels,
  [LabelGroup.TdsDetails]: tdsDetailsLabels,
  [LabelGroup.MyDirects]: myDirects,
  [LabelGroup.AwardDetails]: awardDetailsLabels,
  [LabelGroup.MyDownline]: myDownline,
  [LabelGroup.SchemeOffer]: schemeOfferLabes,
  [LabelGroup.MatchingIncomeReconciliation]: matchingIncomeReconciliationLabels,
  [LabelGroup.GenerationDownline]: generationDownline,
  [LabelGroup.LapsePairReport]: lapsePairReportLabels,
  [LabelGroup.LevelReconciliation]: LevelreconcilationreportLabels,
  [LabelGroup.EwalletAddMoney]: eWalletAddMoney,
  [LabelGroup.ChangePassword]: changePassLabes,
  [LabelGroup.EWalletCommon]: eWalletCommon,
  [LabelGroup.FundTransfer]: fundTransfer,
  [LabelGroup.MemDetailComman]: memDetailsCommanLabels,
  [LabelGroup.UpgradeTransaction]: upgradeTransaction,
  [LabelGroup.EncashReport]: encashReport,
  [LabelGroup.EncashTransaction]: encashTransaction,
  [LabelGroup.UpgradeDetail]: upgradeDetailsLabels,
  [LabelGroup.Form16]: form16PageLables,
  [LabelGroup.EWalletEPinChangePassword]: eWalletEPinChangePassword,
  [LabelGroup.CheckEPin]: checkEPin,
  [LabelGroup.ComposeMessage]: composeMessageLables,
  [LabelGroup.EpinCommon]: ePinCommonLabels,
  [LabelGroup.RequestEpin]: requestEPin,
  [LabelGroup.CommunicationComman]: communicationCommanLables,
  [LabelGroup.Setting]: setting,
  [LabelGroup.EWalletAddMoneytransaction]: eWalletAddMoneyTransaction,
  [LabelGroup.EpinIssueReport]: EpinIssueReport,
  [LabelGroup.EpinReport]: EpinReport,
  [LabelGroup.EpinDetail]: ePinDetailsLabels,
  [LabelGroup.KYCDocument]: kycdocument,
  [LabelGroup.RechargeModuleDashboard]: rechargeModuledashboard,
  [LabelGroup.ProductDetail]: productDetails,
  [LabelGroup.EmailToFriend]: EmailFriend,
  [LabelGroup.VideoGallery]: videoGallery,
  [LabelGroup.News]: news,
  [LabelGroup.Event]: eventLabel,
  [LabelGroup.vacation]: vacationLabels,
  [LabelGroup.rankDetail]: rankDetailsLabels,
  [LabelGroup.training]: trainingLabels,
  [LabelGroup.selectLocation]: selectLocationLabels,
  [LabelGroup.subscriptionLabel]: subscriptionLabel,
  [LabelGroup.subscriptionReviewLabel]: subscriptionReviewLabel,
  [LabelGroup.subscriptionHistoryLabel]: subscriptionHistoryLabel,
  [LabelGroup.subscriptionsuccessfull]: subscriptionsuccessfull,
  [LabelGroup.SelectDownlinePageLabels]: SelectDownlinePageLabels,
  [LabelGroup.returnorder]: returnorder,
  [LabelGroup.mentoringBonusReport]: mentoringBonusReportLabels,
  [LabelGroup.rankqualificationreport]: rankqualificationreport,
  [LabelGroup.teamPerformanceBonusReport]: teamPerfomanceBonusReportLabels,
  [LabelGroup.rechargeMobilePage]: rechargeMobilePage,
  [LabelGroup.rechargeMobileSelectPlanPage]: rechargeMobileSelectPlanPage,
  [LabelGroup.rechargeMakePaymentPage]: rechargeMakePaymentPage,
  [LabelGroup.rechargeElectricityPage]: rechargeElectricityPage,
  [LabelGroup.referralBonusReportLabels]: referralBonusReportLabels,
  [LabelGroup.rankIncomeReportLabels]: rankIncomeReportLabels,
  [LabelGroup.rechargeBillPayment]: rechargeBillPayment,
  [LabelGroup.rechargeSuccessfulPage]: rechargeSuccessfulPage,
  [LabelGroup.billProductListingPage]: billProductListingPage,
  [LabelGroup.billInformationPage]: billInformationPage,
  [LabelGroup.buyVoucherPage]: buyVoucherPage,
  [LabelGroup.voucherSeriveProviderPage]: voucherSeriveProviderPage,
  [LabelGroup.voucherInfoPage]: voucherInfoPage,
  [LabelGroup.viewVoucherPage]: viewVoucherPage,
  [LabelGroup.fingerprintaccesspage]: fingerprintaccesspage,
  [LabelGroup.viewElectricityDetails]: viewElectricityDetails,
  [LabelGroup.shopRiteVoucherPage]: shopRiteVoucherPage,
  [LabelGroup.OrderAndAddress]: orderAndAddress,
  [LabelGroup.Ecommerce]: ecommerceLabels,
  [LabelGroup.rechargeHomePage]: rechargeHomePage,
  [LabelGroup.spokenNames]: spokenNames,
};
