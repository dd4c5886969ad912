/**
 * Builds the side menu once, when the module is loaded, as one tree that is the same for whoever
 * asks. The helper member puts the common prefix before a key and passes it to entry, which is
 * called directly for keys from other groups. Ids come from one running counter, and arguments are
 * evaluated before the call, so the entries below a heading are numbered before the heading
 * itself. Adding or moving an entry therefore shifts the ids of those created after it.
 */
export interface Category {
  Name: string;
  Id: number;
  Description: string;
  ActionName: string;
  ControllerName: string;
  SubCategories: Category[];
}

/**
 * The last id given out. SignUp gets 1 and AdvancOrder 2, the seven entries below MyNetwork take 3
 * to 9, and MyNetwork itself gets 10.
 */
let count = 0;

/** Names an entry by the key from which the app takes its text and its screen. */
const entry = (Description: string, SubCategories: Category[] = [], ActionName = ''): Category => ({
  Name: Description,
  Id: ++count,
  Description,
  ActionName,
  ControllerName: '',
  SubCategories,
});

/**
 * Leaving out below or action passes undefined, for which entry puts in its defaults, an empty
 * list and an empty string. GenerationTreeView is used for two entries with the same Name, so
 * ActionName has to tell them apart.
 */
const member = (key: string, below?: Category[], action?: string) => entry('Web.Catalog.MemberMenu.' + key, below, action);

/** The side menu of a member. */
export const memberMenu: Category[] = [
  member('SignUp'),
  member('AdvancOrder'),
  member('MyNetwork', [
    member('TreeView'),
    member('GenerationTreeView'),
    member('GenerationTreeView', [], 'GenerationTreeViewAdj'),
    member('MyDirect'),
    member('MyDownline'),
    member('GenerationDownline'),
    member('IDWiseDownline'),
  ]),
  member('Ewallet', [
    member('AddMoneyRequestReport'),
    member('FundTransfer'),
    member('EncashAmount'),
    member('AccountStatement'),
    member('CashbackAccountStatement'),
    member('CreditNoteAccountStatement'),
    member('ChangePasswordEwallet'),
  ]),
  member('EPin', [
    member('EpinPlaceOrder'),
    member('IssueEpin'),
    member('EpinReport'),
    member('CheckEPin'),
    member('EpinRedeem'),
    member('TransferEpin'),
    member('ChangePasswordEPin'),
  ]),
  member('MyCommission', [
    member('CommissionLedger'),
    entry('Admin.PayoutReports.ReferralBonusReport'),
    member('MatchingIncomeReconsulationReport'),
    entry('Admin.PayoutReports.RankIncomeReport'),
    member('Levelreconcilationreport'),
    member('LapsePairReport'),
    member('TDSDetails'),
    member('UploadForm16DocumentReport'),
  ]),
  member('MyAchievements', [entry('Dashboard.Title.RankDetail'), member('AwardDetails'), member('SchemesOffers')]),
  entry('Dashboard.Title.Subscription', [entry('Dashboard.Title.MySubscriptions'), entry('Dashboard.Title.Vacation')]),
  member('MyAccountDetails', [
    entry('Account.CustomerInfo'),
    entry('Account.CustomerOrders'),
    entry('Account.CustomerReturnRequests'),
    entry('Account.CustomerAddresses'),
    entry('Account.KYCDocument'),
    member('UpgradeDetails'),
    entry('Account.ChangePassword'),
    member('MoreInformation', [
      member('WelcomeLetter'),
      entry('Admin.Reports.IdCard'),
      member('MyDetailsReceipt'),
      entry('Account.DownloadDocument'),
    ]),
  ]),
  member('Utilities', [
    member('CommunicationCenter', [
      member('CommunicationCenter.Inbox'),
      member('CommunicationCenter.ComposeMessage'),
      member('CommunicationCenter.SentItems'),
      member('CommunicationCenter.Folders'),
    ]),
    member('Tickets', [member('MyTickets'), member('AddNewTicket')]),
    entry('app.menu.news'),
    entry('app.menu.events'),
    entry('app.menu.imagegallery'),
    entry('app.menu.videogallery'),
    entry('Dashboard.Title.Training'),
  ]),
  member('MemberGuide', [], 'member-guide'),
];
