import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { success } from '../core/server/reply';
import { LabelService } from '../labels/label-service';
import { GenerationTreeFilterPage } from './generation-tree-filter-page';
import { MyNetworkService } from './my-network-service';
import { trees } from './trees';

const ada = { Name: 'Ada', MJD_MemID: 5, MJD_MemNo: 'VM5' };

describe('the search of a tree', () => {
  const getAutoSearchTerm = vi.fn<MyNetworkService['getAutoSearchTerm']>(async () => success([ada]));
  const close = vi.fn<(result?: object) => Promise<void>>();
  const showFailure = vi.fn();
  beforeEach(() => vi.clearAllMocks());

  async function open(tree: keyof typeof trees, selected = '') {
    TestBed.configureTestingModule({
      providers: [
        { provide: MyNetworkService, useValue: { getAutoSearchTerm } },
        { provide: CommonUtilityService, useValue: { showFailure } },
        { provide: Dialogs, useValue: { close } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } },
        fakeNavigator(),
      ],
    });
    const fixture = TestBed.createComponent(GenerationTreeFilterPage);
    fixture.componentRef.setInput('rules', trees[tree].search);
    fixture.componentRef.setInput('selected', selected);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const [apply, clear] = element.querySelectorAll<HTMLElement>('app-actions ion-button');
    const type = async (value: string) => {
      element.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
      await fixture.whenStable();
    };
    const matches = () => [...element.querySelectorAll<HTMLElement>('.matches button')];
    return { apply, clear, type, matches };
  }

  it.each<[tree: keyof typeof trees, sent: string[], shown: string]>([
    ['binary', ['Ada', 'Ada '], 'Ada'],
    ['placement', ['Ada '], 'Ada (VM5)'],
  ])('of the %s tree sends %j, and shows "%s"', async (tree, sent, shown) => {
    const { type, matches } = await open(tree);
    for (const text of ['Ad ', 'Ada', 'Ada ']) await type(text);
    expect(getAutoSearchTerm.mock.calls.flat()).toEqual(sent);
    expect(matches().map(({ textContent }) => textContent)).toEqual([shown]);
  });

  it.each<[tree: keyof typeof trees, offered: number, untouched: object | undefined]>([
    ['generation', 1, undefined],
    ['placement', 0, {}],
  ])('of the %s tree opens with the last member, who must be taken again', async (tree, offered, untouched) => {
    const { apply, type, matches } = await open(tree, 'VM5');
    expect(matches()).toHaveLength(offered);
    apply.click();
    expect([close.mock.lastCall?.[0], showFailure.mock.calls.length]).toEqual([untouched && { member: undefined }, untouched ? 0 : 1]);
    await type('VM55');
    matches()[0].click();
    await type('something else');
    apply.click();
    expect(close).toHaveBeenLastCalledWith({ member: ada });
  });
});
