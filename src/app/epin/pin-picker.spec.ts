/*
 * Opens the picking screen with a list from the navigation state or from the address, and checks
 * paging, handing back and leading away. open builds the screen and gives its picker out once the
 * labels are there. The first test fetches one page after the opener's rows and follows two ticks
 * into the event that the opener hears; the second tries addresses with and without a usable list.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { success } from '../core/server/reply';
import { EventService } from '../core/state/event-service';
import { LabelService } from '../labels/label-service';
import { noTransferPins } from './epin-records';
import { EpinService } from './epin-service';
import { SelectEpinsPage } from './select-epins-page';

describe('choosing e-pins for a transfer', () => {
  // Ids run on from first, so pins(21, 3) follows pins(1, 20) without a gap and an id tells which
  // batch a pin came from.
  const pins = (first: number, count: number) => Array.from({ length: count }, (_, at) => ({ ...blankPin, Id: first + at, Selected: false }));
  const blankPin = { VoucherName: 'Growth', Amount: 1, GenerationDate: '', SerialNo: '', Status: '', EpinType: '' };
  const getEpins = vi.fn();
  const [backTo, root] = [vi.fn(), vi.fn()];

  async function open(state: object, address = '') {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: { snapshot: { queryParamMap: convertToParamMap(address ? { TransferEPinModel: address } : {}) } } },
        { provide: CommonUtilityService, useValue: { showErrorToast: vi.fn() } },
        { provide: EpinService, useValue: { getEpins } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator({ path: '/select-epins', nextPath: '/select-epins', state: () => state, backTo, root }),
      ],
    });
    const fixture = TestBed.createComponent(SelectEpinsPage);
    const page = fixture.componentInstance;
    enterScreen(fixture);
    // No Ionic outlet is there to fire this hook, so the test calls it.
    page.ionViewDidEnter();
    await vi.waitFor(() => expect(page['picker'].entry.labelled()).toBe(true));
    return page['picker'];
  }

  it('goes on after the pages that it was given, and hands all of them back', async () => {
    const given = { ...noTransferPins, VoucherListName: '5', isFilterApply: true, PageNumber: 2, EPinList: pins(1, 20) };
    // A spread copies only the picker's own fields. handBack sits on the prototype and would be
    // lost, so it is added as a function that still calls it on the picker.
    const { list, handBack } = await open({ TransferEPinModel: JSON.stringify(given) }).then((picker) => ({ ...picker, handBack: () => picker.handBack() }));
    getEpins.mockResolvedValue(success({ passwordSet: true, result: { VoucherList: [], Pintypes: [], epinDataTabletransferEpin: pins(21, 3) } }));
    await list.next();
    // The only request is for the rows after the handed ones. Its StartIndex is the handed
    // PageNumber, 2, although the list itself holds just one batch so far.
    expect(getEpins).toHaveBeenCalledExactlyOnceWith({ ...given, StartIndex: 2 });
    expect([list.count(), list.hasMore()]).toEqual([23, false]);

    // Pin 5 was handed over and pin 21 was fetched, so a tick has to survive from either source.
    for (const pin of [list.pages()[0][4], list.pages()[1][0]]) pin.Selected = true;
    let handed = noTransferPins;
    TestBed.inject(EventService).ePinTransferSubject.subscribe(({ transferEPinModel }) => (handed = transferEPinModel as typeof given));
    handBack();
    const { EPinList, PageNumber } = handed;
    // PageNumber is now 3, the StartIndex of 2 plus the page that was fetched, so the opener can
    // go on from there.
    expect([EPinList.filter(({ Selected }) => Selected).map(({ Id }) => Id), PageNumber]).toEqual([[5, 21], 3]);
    // The fake navigator's nextPath is this screen's own path, the condition under which handBack
    // also goes back.
    expect(backTo).toHaveBeenCalledWith('/epin-transfer');
  });

  // A text that cannot be parsed has to end like a missing one: at the opener, without an error
  // thrown.
  it.each([
    ['nothing', '', true],
    ['what is no list', '{"EPinList', true],
    ['a list', JSON.stringify(noTransferPins), false],
  ])('with %s in the address', async (_, address, leadsOn) => {
    await open({}, address);
    expect(root.mock.calls).toEqual(leadsOn ? [['/epin-transfer']] : []);
  });
});
