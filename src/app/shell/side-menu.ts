import { inject, Service, signal } from '@angular/core';
import { MemberMenuDescription as Menu } from '../core/server/app-constants';
import { Values, type MenuCategory } from '../core/state/values';
import { LabelGroup } from '../labels/label-group';
import { LabelService } from '../labels/label-service';
import { groupCategories, linkCategories, menuScreens, subGroups } from './menu-screens';

/** A row of the side menu. */
export interface MenuItem {
  Id: number;
  /** Label key of the text. */
  Description: string;
  /** Path of the screen; empty for rows that only hold others. */
  url: string;
  IconName: string;
  /** Address of a web page that opens in place of a screen. */
  ActionName?: string;
  /** Absent when the server gave none; empty when the app knows none of them. */
  SubCategory?: MenuItem[];
}

const top = (Id: number, Description: string, url: string): MenuItem => ({ Id, Description, url, IconName: 'caret-forward' });

/** The list of the side menu, made of the server's member menu, a few rows of the app's own and the add-ons. */
@Service()
export class SideMenu {
  private readonly labels = inject(LabelService);
  private readonly values = inject(Values);
  private builds = 0;

  readonly memberMenu = signal<MenuItem[]>([]);

  /** Builds the list aside and puts it in place whole; of overlapping builds only the newest counts. */
  async prepareRegisteredMemberMenu(): Promise<void> {
    const build = ++this.builds;
    await this.labels.fetchLanguageGroupWise(LabelGroup.AppStartComman);
    const membersOnly = this.values.isLoggedIn ? [LabelGroup.Ecommerce, LabelGroup.AddOnsMenu] : [];
    for (const group of membersOnly) await this.labels.fetchLanguageGroupWise(group);
    if (build === this.builds) this.memberMenu.set([...this.ownRows(), ...this.addonRows()]);
  }

  private ownRows(): MenuItem[] {
    const home = top(-1432, 'app.menu.home', '/recharge-home');
    if (!this.values.isLoggedIn) return [home, top(-14345, 'app.menu.login', '/sign-in')];
    return [
      home,
      top(-1443, 'Dashboard.Title.MyDesktop', '/dashboard'),
      ...(this.values.memberMenu?.Categories ?? []).flatMap((category) => this.categoryRow(category)),
      top(-1752, 'app.menu.DeleteAccount', '/about-terms-privacy'),
      top(-132322, 'Privacy Policy', '/privacy-policy'),
      top(-1752, 'app.menu.signout', '/sign-in'),
    ];
  }

  private categoryRow({ Id, Description, ActionName, ControllerName, SubCategories }: MenuCategory): MenuItem[] {
    if (linkCategories[Description]) return [top(Id, Description, linkCategories[Description])];
    const SubCategory = prepareSubMenues(SubCategories);
    if (Description === Menu.howItsWork) {
      return [{ ...top(Id, Description, '/how-it-work'), ActionName: this.values.BaseURL + ActionName, SubCategory }];
    }
    return groupCategories.includes(Description) ? [{ ...top(Id, Description, ControllerName), SubCategory }] : [];
  }

  private addonRows(): MenuItem[] {
    return this.values.addonMenu
      .filter(({ Enabled }) => Enabled === 1)
      .map(({ ResourceName, Url }) => ({ Id: -1, Description: ResourceName, url: Url, IconName: 'log-out' }));
  }
}

/** The rows below the top level, at any depth; what the app has no screen for is left out. */
function prepareSubMenues(categories: MenuCategory[] | null | undefined): MenuItem[] | undefined {
  if (!categories?.length) return undefined;
  return categories.flatMap(({ Id, Description, ActionName, ControllerName, SubCategories }): MenuItem[] => {
    const url = subGroups.includes(Description) ? ControllerName : menuScreens[Description];
    if (url === undefined) return [];
    const item = { Id, Description, url, IconName: 'radio-button-on', SubCategory: prepareSubMenues(SubCategories) };
    const byPlacement = Description === Menu.generationTreeView && ActionName === 'GenerationTreeViewAdj';
    return [byPlacement ? { ...item, url: '/generation-tree-view-adj', Description: 'Admin.Reports.GenerationTreeAdj' } : item];
  });
}
