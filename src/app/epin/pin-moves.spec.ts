/*
 * Runs the transfer and the redeem screen against a fake service with three pins, two of them
 * ticked, and checks what goes out and what follows each kind of answer. openTransfer and
 * openRedeem bring a screen to the point where it would send; the same three outcomes are then
 * played through for both. The mocks are shared by the tests, so beforeEach clears their calls
 * first.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { failure, type Outcome, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { ResultPopup } from '../core/widgets/result-popup';
import { LabelService } from '../labels/label-service';
import { EpinService } from './epin-service';
import { EpinRedeemPage } from './redeem-page';
import { EpinTransferPage } from './transfer-page';

describe('e-pins that leave the member', () => {
  const showErrorToasts = vi.fn();
  const populateAlert = vi.fn<(question: { onOk?: () => void; message: string }) => void>();
  const show = vi.fn(async () => undefined);
  const send = vi.fn<(model: object) => Promise<Outcome<string>>>();
  const load = vi.fn();
  const me = 77;

  beforeEach(() => {
    vi.clearAllMocks();
    Element.prototype.scrollIntoView = vi.fn();
    // The rows are made anew for each load, because a tick is kept in the record itself. Pin 12
    // stays unticked, so a request for the ticked ones has to name 7 and 30.
    const rows = () => [7, 12, 30].map((Id) => ({ Id, VoucherName: 'Growth', Amount: 1, Selected: Id !== 12 }));
    load.mockImplementation(async () =>
      success({ passwordSet: true, result: { VoucherList: [], Pintypes: [], PriceList: [], epinDataTabletransferEpin: rows() } }),
    );
    // Both screens get the same load and send mocks, so one set of checks can count the calls of
    // either.
    const epin = { getEpins: load, getEpinsRedeem: load, sendTransferEPin: send, sendRedeemEPin: send, getCustomerId: () => me };
    TestBed.configureTestingModule({
      providers: [
        { provide: EpinService, useValue: epin },
        { provide: CommonUtilityService, useValue: { showErrorToasts, populateAlert } },
        { provide: Dialogs, useValue: {} },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator(),
        { provide: ResultPopup, useValue: { show } },
      ],
    });
    TestBed.inject(Values).isEPinPasswordVerified = true;
  });

  async function openTransfer(CustomerId?: number | string) {
    const fixture = TestBed.createComponent(EpinTransferPage);
    const page = fixture.componentInstance;
    enterScreen(fixture);
    // Two of the three rows are ticked, so a length of 2 means that the rows have arrived.
    await vi.waitFor(() => expect(page['chosen']()).toHaveLength(2));
    // Without an id there is only the typed text and no chosen member. MJD_MemID differs from
    // CustomerId on purpose: the expected MemId of 9 can only be the latter.
    const chosen = CustomerId ? { Name: 'Ann', MJD_MemID: 1, CustomerId } : undefined;
    page['fields'].member().value.set({ text: 'Ann', chosen });
    page['ask']();
    // Says yes to the question. If none was asked there is no last call and this does nothing, so
    // a receiver who is turned away earlier does not break the helper.
    populateAlert.mock.lastCall?.[0].onOk?.();
    return page;
  }

  async function openRedeem() {
    const fixture = TestBed.createComponent(EpinRedeemPage);
    const page = fixture.componentInstance;
    enterScreen(fixture);
    await vi.waitFor(() => expect(page['hasPins']()).toBe(true));
    void page['redeem']();
  }

  // The member's own id is tried as 77 and as '77', since a strict comparison of the two would let
  // the text through.
  it.each([
    ['nobody', undefined],
    ['the member', me],
    ['the member, with their id as a text', String(me)],
  ])('are not transferred to %s', async (_, receiver) => {
    await openTransfer(receiver);
    expect(send).not.toHaveBeenCalled();
  });

  // The ids are joined with a comma after the last one too. Redeeming sends the same fields with
  // the receiver left blank.
  const transferred = { SelectedEpins: '7,30,', SearchFirstName: 'Ann', MemId: 9, OriginalMemberName: 'Ann', CurrentcustomerId: me };
  const redeemed = { ...transferred, SearchFirstName: '', MemId: '', OriginalMemberName: '' };

  describe.each<[string, () => Promise<unknown>, object]>([
    ['transferred', () => openTransfer(9), transferred],
    ['redeemed', openRedeem, redeemed],
  ])('%s', (_, open, model) => {
    // A load count of 2 is the first load and one more after success; a refused or unanswered move
    // must not load again.
    it.each<[what: string, outcome: Outcome<string>, loads: number, popups: number, toasts: string[], isUncertain: boolean]>([
      ['done', success(''), 2, 1, [], false],
      ['refused: they stay ticked', failure('Not yours'), 1, 0, ['Not yours'], false],
      ['without an answer: the member is led away from them', { ok: false, text: 'Server Error!', unsure: true }, 1, 0, [], true],
    ])('%s', async (_, outcome, loads, popups, toasts, isUncertain) => {
      send.mockResolvedValue(outcome);
      await open();
      // The helpers do not wait for the request to end, so the checks are repeated until the
      // counts fit.
      await vi.waitFor(() => {
        expect(send).toHaveBeenCalledExactlyOnceWith(model);
        expect([load.mock.calls.length, show.mock.calls.length]).toEqual([loads, popups]);
        expect(showErrorToasts.mock.calls.flat().filter(Boolean)).toEqual(toasts);
        // A transfer's own question passes through populateAlert as well, so the warning is looked
        // for by its words and not by the number of calls.
        expect(populateAlert.mock.calls.some(([{ message }]) => message.includes('may have been'))).toBe(isUncertain);
      });
    });
  });
});
