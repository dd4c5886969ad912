import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Values, type MenuCategory } from '../core/state/values';
import { LabelGroup } from '../labels/label-group';
import { LabelService } from '../labels/label-service';
import { SideMenu, type MenuItem } from './side-menu';

const category = (Description: string, SubCategories?: MenuCategory[], ActionName = '', ControllerName = ''): MenuCategory => ({
  Name: '',
  Id: 57,
  Description,
  ActionName,
  ControllerName,
  SubCategories,
});

/** Paths of the rows, those below in brackets. */
const outline = (items: MenuItem[] | undefined): string =>
  (items ?? []).map(({ url, SubCategory }) => url + (SubCategory ? `[${outline(SubCategory)}]` : '')).join(' ');

describe('side menu', () => {
  const web = 'Web.Catalog.MemberMenu.';
  const fetches: ((fetched: boolean) => void)[] = [];
  const fetchLanguageGroupWise = vi.fn<(group: LabelGroup) => Promise<boolean>>();
  let menu: SideMenu;
  let values: Values;

  beforeEach(() => {
    fetchLanguageGroupWise.mockReset().mockResolvedValue(false);
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: 'inbox', children: [] }]), { provide: LabelService, useValue: { fetchLanguageGroupWise } }],
    });
    menu = TestBed.inject(SideMenu);
    values = TestBed.inject(Values);
    values.addonMenu = [
      { Enabled: 1, ResourceName: 'Plugins.Widgets.News', Url: '/news-list' },
      { Enabled: 0, ResourceName: 'Plugins.Widgets.Blog', Url: '/blog' },
    ];
  });

  const built = async (...Categories: MenuCategory[]) => {
    values.memberMenu = { Categories };
    await menu.prepareRegisteredMemberMenu();
    return outline(menu.memberMenu());
  };
  const own = (rows: string) => `/recharge-home /dashboard ${rows}${rows ? '/about-terms-privacy /privacy-policy' : '/privacy-policy /about-terms-privacy'} /sign-in /news-list`;

  it('shows a guest the way in and the add-ons only', async () => {
    expect(await built(category(web + 'SignUp'))).toBe('/recharge-home /sign-in /news-list');
  });

  it.each<[string, MenuCategory, string]>([
    ['a link', category(web + 'SignUp', [category('Account.ChangePassword')]), '/sign-up '],
    ['an unknown entry and all below it', category('Unknown', [category('Account.ChangePassword')]), ''],
    ['a group', category(web + 'Ewallet', [category(web + 'FundTransfer'), category('Unknown')]), '[/fund-transfer] '],
    ['a group of which nothing is known', category(web + 'Ewallet', [category('Unknown')]), '[] '],
    [
      'the two trees behind one key',
      category(web + 'MyNetwork', [category(web + 'GenerationTreeView', [], 'GenerationTreeViewAdj'), category(web + 'GenerationTreeView')]),
      '[/generation-tree-view-adj /generation-tree] ',
    ],
    ...[
      ['inbox', 'inbox[/inbox]'],
      ['Messages', '[/inbox]'],
      [undefined, '[/inbox]'],
    ].map(([controller, below]): [string, MenuCategory, string] => [
      `three levels, the second one of which the server names ${controller}`,
      category(web + 'Utilities', [{ ...category(web + 'CommunicationCenter', [category(web + 'CommunicationCenter.Inbox')]), ControllerName: controller as string }]),
      `[${below}] `,
    ]),
  ])('shows a member %s', async (_, entry, rows) => {
    values.isLoggedIn = true;
    expect(await built(entry)).toBe(own(rows));
  });

  it('opens the member guide on the site', async () => {
    values.isLoggedIn = true;
    await built(category(web + 'MemberGuide', [], 'guide.html'));
    expect(menu.memberMenu()[2].ActionName).toBe(values.getBaseUrl() + 'guide.html');
  });

  it('shows the own rows at once, with the way out, and those of the server with their texts', async () => {
    fetchLanguageGroupWise.mockImplementation(() => new Promise((resolve) => fetches.push(resolve)));
    Object.assign(values, { isLoggedIn: true, memberMenu: { Categories: [category(web + 'SignUp')] } });
    const texts = menu.prepareRegisteredMemberMenu();
    expect(outline(menu.memberMenu())).toBe('/recharge-home /dashboard /privacy-policy /about-terms-privacy /sign-in');
    for (let group = 0; group < 3; group++) {
      await vi.waitUntil(() => fetches[group]);
      fetches[group](false);
    }
    await texts;
    expect(outline(menu.memberMenu())).toBe(own('/sign-up '));
    values.isLoggedIn = false;
    expect(outline(menu.memberMenu())).toBe('/recharge-home /sign-in');
  });
});
