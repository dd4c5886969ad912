/*
 * Runs the real upgrade page against a replaced service, to check which member, package and amount
 * are sent when they are chosen in different orders. open builds the page, enters it and returns
 * short functions that act in place of the member. The tests then look at the calls to post and at
 * shown, the pair of chosen package and amount.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { failure, type Outcome, success } from '../core/server/reply';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelService } from '../labels/label-service';
import { SubscriptionService } from './subscription-service';
import { filledForm, upgradeRules } from './upgrade-form';
import { UpgradeTransactionPage } from './upgrade-transaction-page';
import type { UpgradeAmount, UpgradeMemberMatch } from './upgrade-types';

describe('the upgrade of a package', () => {
  // Value and text are the same, so a test can use the name of a package as its code.
  const offers = (...packages: string[]) => packages.map((name) => ({ Value: name, Text: name }));
  // Upgradsetting makes a chosen member compulsory. Unknown is a field that the form does not
  // have, and it must still come back in what is sent.
  const model = {
    ...{ Upgradsetting: true, ShowPnl: true, ShowPackage: true, ShowPaymode: true, Mempkgamt: 5, txtAccHolder: 'Bo', Unknown: 'stays' },
    ...{ JoiningPackage: 'Small', ddlpkgList: offers('0', 'Middle', 'Large'), ddlPaymodeList: offers('Payments.Paytm', 'Payments.EWallet'), MemId: 1 },
  };
  // What each member may buy, by id. Large is offered to both and Middle to 9 alone; the tests
  // rest on this difference.
  const team: Record<number, object> = {
    8: { JoiningPackage: 'Middle', ddlpkgList: offers('Large') },
    9: { JoiningPackage: 'Small', ddlpkgList: offers('Middle', 'Large') },
  };
  // The same text fills all three amounts, so one of them is enough to tell which package it was
  // fetched for.
  const amount = (text: string): Outcome<UpgradeAmount> =>
    success({ UpgradationAmount: text, OriginalAmtUpgrade: text, UpgradeAmountWithoutCurrency: text, ImageUrl: '' });
  const getLoadUpgradeAmount = vi.fn<(name: string) => Promise<Outcome<UpgradeAmount>>>();
  // Succeeds on every call, so the number of calls shows whether the page let a save through.
  const post = vi.fn(async () => success(null));
  const ann: UpgradeMemberMatch = { label: 'Ann', MJD_MemID: 8 };
  const bea: UpgradeMemberMatch = { label: 'Bea', MJD_MemID: 9 };

  async function open() {
    TestBed.configureTestingModule({
      providers: [
        { provide: CommonUtilityService, useValue: { showErrorToast: vi.fn(), populateAlert: vi.fn() } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator({ staysWithin: () => () => false }),
        { provide: ResultPopup, useValue: { show: vi.fn(async () => undefined) } },
        {
          provide: SubscriptionService,
          useValue: {
            getUpgradeTransactionService: async () => success(model),
            getBindAllUpgradeDetails: async (id: number) => success(team[id]),
            getLoadUpgradeAmount,
            postUpgradeTransaction: post,
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(UpgradeTransactionPage);
    const page = fixture.componentInstance;
    // Entering comes before the wait, so that what it starts has finished when the functions are
    // handed out.
    enterScreen(fixture);
    await fixture.whenStable();
    return {
      page,
      settle: () => fixture.whenStable(),
      // Brackets reach members that are not public. Without an argument this is text that was
      // typed with no match picked, which takes back an earlier choice.
      seek: async (chosen?: UpgradeMemberMatch) => (page['chooseItem']({ text: 'x', chosen }), fixture.whenStable()),
      // Returns the page's own promise instead of waiting for the page to settle, so a test can
      // leave one request open while it starts the next.
      choose: (name: string) => page['loadAmount'](name),
      save: async () => (page['upgradeMember'](), fixture.whenStable()),
      shown: () => [page['fields'].ddlpkg().value(), page['amount']()?.UpgradationAmount],
    };
  }

  beforeEach(() => {
    // Forgets the calls of the previous test, since the mocks are shared by all of them.
    vi.clearAllMocks();
    // jsdom does not provide this method; the mock keeps a call to it from throwing there.
    Element.prototype.scrollIntoView = vi.fn();
    // The amount names its package, 'for Large' for example, so a mix-up shows in the text.
    getLoadUpgradeAmount.mockImplementation(async (name) => amount(`for ${name}`));
  });

  it('goes to the member who was chosen last; typing after that takes the choice back', async () => {
    const { seek, choose, save } = await open();
    await seek(ann);
    await choose('Large');
    // Ann is no longer chosen after this, so the rule for the member fails and the save that
    // follows sends nothing.
    await seek();
    await save();
    expect(post).not.toHaveBeenCalled();
    // Large is offered to Bea as well, so the package and its amount outlast the change of member,
    // while MemId and JoiningPackage become hers.
    await seek(bea);
    await save();
    expect(post).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ MemId: 9, JoiningPackage: 'Small', UpgradationAmount: 'for Large', Unknown: 'stays' }));
  });

  it('has no way to pay where the first one only asks for a choice', () => {
    // form needs an injection context, which the page would otherwise give it. The first way is
    // '0': that is not empty, so required passes and the one error comes from the extra check.
    // Without a model the rules that depend on it stay out.
    const fields = TestBed.runInInjectionContext(() => form(signal(filledForm({ ddlPaymodeList: offers('0') })), upgradeRules(() => undefined)));
    expect(fields.ddlPaymode().errors()).toHaveLength(1);
  });

  it('drops a package that the next member is not offered, with its amount', async () => {
    const { seek, choose, shown } = await open();
    await seek(bea);
    await choose('Middle');
    // Ann is offered Large alone, so Middle falls away, and an amount left behind would belong to
    // no package.
    await seek(ann);
    expect(shown()).toEqual(['', undefined]);
  });

  it('shows and sends the amount of the package chosen last alone', async () => {
    const { seek, choose, shown, save } = await open();
    await seek(bea);
    let answer!: (late: Outcome<UpgradeAmount>) => void;
    // Holds back the answer for Middle until the test calls answer, which lets the later request
    // for Large finish first.
    getLoadUpgradeAmount.mockReturnValueOnce(new Promise((late) => (answer = late)));
    const first = choose('Middle');
    // Large gets no amount, so a late one for Middle would be easy to mistake for it.
    getLoadUpgradeAmount.mockResolvedValueOnce(failure('Server Error!'));
    await choose('Large');
    // The answer for Middle arrives after Large was chosen and must change nothing.
    answer(amount('for Middle'));
    await first;
    expect(shown()).toEqual(['Large', undefined]);
    // With the amount missing, this save fetches it again and stops there, so 'for Large' is shown
    // before anything is sent.
    await save();
    expect([shown(), post.mock.calls]).toEqual([['Large', 'for Large'], []]);
    // The amount is there now, so the second save goes through.
    await save();
    expect(post).toHaveBeenCalledOnce();
  });
});
