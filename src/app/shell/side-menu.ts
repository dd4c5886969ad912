import { computed, inject, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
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
  /** Stands in for the text of a row of the app's own. */
  Name?: string;
  /** Path of the screen; empty for rows that only hold others. */
  url: string;
  IconName: string;
  /** Address of a web page that opens in place of a screen. */
  ActionName?: string;
  /** Absent when the server gave none; empty when the app knows none of them. */
  SubCategory?: MenuItem[];
}

const top = (Id: number, Description: string, url: string, Name?: string): MenuItem => ({ Id, Description, url, Name, IconName: 'caret-forward' });

/** The list of the side menu, made of the server's member menu, a few rows of the app's own and the add-ons. */
@Service()
export class SideMenu {
  private readonly labels = inject(LabelService);
  private readonly router = inject(Router);
  private readonly values = inject(Values);
  /** Whose texts have been asked for: a member's, or a guest's. */
  private readonly wordedFor = signal<'member' | 'guest' | undefined>(undefined);

  /** The app's own rows stand at once; those of the server come with their texts. */
  readonly memberMenu = computed((): MenuItem[] => {
    const isWorded = this.wordedFor() === this.reader();
    return [...this.ownRows(isWorded ? this.values.memberMenu?.Categories : []), ...(isWorded ? this.addonRows() : [])];
  });

  /** Texts that did not come are asked for again the next time. */
  async prepareRegisteredMemberMenu(): Promise<void> {
    const reader = this.reader();
    const membersOnly = reader === 'member' ? [LabelGroup.Ecommerce] : [];
    const groups = [LabelGroup.AppStartComman, ...membersOnly, LabelGroup.AddOnsMenu];
    await Promise.all(groups.map((group) => this.labels.fetchLanguageGroupWise(group)));
    if (reader === this.reader()) this.wordedFor.set(reader);
  }

  private reader(): 'member' | 'guest' {
    return this.values.isLoggedIn ? 'member' : 'guest';
  }

  private ownRows(categories: MenuCategory[] | null | undefined): MenuItem[] {
    const home = top(-1432, 'app.menu.home', '/recharge-home', 'Home');
    if (!this.values.isLoggedIn) return [home, top(-14345, 'app.menu.login', '/sign-in', 'Sign in')];
    const rows = (categories ?? []).flatMap((category) => this.categoryRow(category));
    const close = top(-1752, 'app.menu.DeleteAccount', '/about-terms-privacy', 'Close account');
    const privacy = top(-132322, 'Privacy Policy', '/privacy-policy');
    // A short menu has the rows that end something last, away from those that are tapped every day.
    return [
      home,
      top(-1443, 'Dashboard.Title.MyDesktop', '/dashboard', 'Dashboard'),
      ...rows,
      ...(rows.length ? [close, privacy] : [privacy, close]),
      top(-1752, 'app.menu.signout', '/sign-in', 'Sign out'),
    ];
  }

  private categoryRow({ Id, Description, ActionName, ControllerName, SubCategories }: MenuCategory): MenuItem[] {
    if (linkCategories[Description]) return [top(Id, Description, linkCategories[Description])];
    const SubCategory = this.prepareSubMenues(SubCategories);
    if (Description === Menu.howItsWork) {
      return [{ ...top(Id, Description, '/how-it-work'), ActionName: this.values.BaseURL + ActionName, SubCategory }];
    }
    return groupCategories.includes(Description) ? [{ ...top(Id, Description, ControllerName), SubCategory }] : [];
  }

  private addonRows(): MenuItem[] {
    return this.values.addonMenu
      .filter(({ Enabled }) => Number(Enabled) === 1)
      .map(({ ResourceName, Url }) => ({ Id: -1, Description: ResourceName, url: Url ?? '', IconName: 'log-out' }));
  }

  /** The rows below the top level, at any depth; what the app has no screen for is left out. */
  private prepareSubMenues(categories: MenuCategory[] | null | undefined): MenuItem[] | undefined {
    if (!categories?.length) return undefined;
    return categories.flatMap(({ Id, Description, ActionName, ControllerName, SubCategories }): MenuItem[] => {
      const url = subGroups.includes(Description) ? this.screenOf(ControllerName) : menuScreens[Description];
      if (url === undefined) return [];
      const item = { Id, Description, url, IconName: 'radio-button-on', SubCategory: this.prepareSubMenues(SubCategories) };
      const byPlacement = Description === Menu.generationTreeView && ActionName === 'GenerationTreeViewAdj';
      return [byPlacement ? { ...item, url: '/generation-tree-view-adj', Description: 'Admin.Reports.GenerationTreeAdj' } : item];
    });
  }

  /** What the server names may be a screen of its own site; a group without a screen only holds others. */
  private screenOf(name: string | null | undefined): string {
    return this.router.config.some(({ path }) => path === name?.replace(/^\//, '')) ? (name ?? '') : '';
  }
}
