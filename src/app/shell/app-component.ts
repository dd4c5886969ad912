/*
 * Forms the root of the app: it starts the app up and runs the side menu around the router outlet.
 * The constructor registers the listeners that last as long as the app and then begins the
 * start-up. When the menu opens, its rows are prepared again and the current screen is marked. A
 * tapped row closes the menu first and then opens its screen in a way that depends on its level.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal, type Type, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { MenuController } from '@ionic/angular/menu-controller';
import { Platform } from '@ionic/angular/platform';
import caretForward from 'ionicons/caret-forward.svg';
import cashOutline from 'ionicons/cash-outline.svg';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import languageOutline from 'ionicons/language-outline.svg';
import logOut from 'ionicons/log-out.svg';
import radioButtonOn from 'ionicons/radio-button-on.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { Layers } from '../core/dialogs/layers';
import { InstalledApp } from '../core/device/installed-app';
import { pictureAddress } from '../core/device/web-address';
import { arrival, injectLater } from '../core/feedback/inject-later';
import { MissingFiles } from '../core/feedback/missing-files';
import { Navigator } from '../core/navigation/navigator';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { dropSecondTaps } from './double-taps';
import { HardwareBack } from './hardware-back';
import { LogOut } from './log-out';
import { SideMenu, type MenuItem } from './side-menu';
import { StartUp } from './start-up';
import { ConnectionCover } from './system/connection-cover';

/** Rows whose screens offer a way back to the shop instead of replacing everything. */
const openedForward = ['category-list', '/vacation-page', '/rank-details-page', '/training-module-page', '/subscription-history'];

@Component({
  selector: 'app-root',
  imports: [ConnectionCover, IonApp, IonContent, IonIcon, IonItem, IonList, IonMenu, IonRouterOutlet, LabelNamePipe, NgTemplateOutlet],
  templateUrl: './app-component.html',
  styleUrl: './app-component.scss',
})
export class AppComponent {
  private readonly app = inject(InstalledApp);
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventService);
  private readonly labels = inject(LabelService);
  private readonly logOut = inject(LogOut);
  private readonly menu = inject(MenuController);
  private readonly navigator = inject(Navigator);
  private readonly sideMenu = inject(SideMenu);
  private readonly startUp = inject(StartUp);
  /**
   * Can be read only once the view exists, so the constructor uses it solely inside the callback
   * for the back button.
   */
  private readonly outlet = viewChild.required(IonRouterOutlet);

  protected readonly router = inject(Router);
  protected readonly values = inject(Values);
  /**
   * Shared with SideMenu, which fills it; this class only passes it to the template.
   */
  protected readonly memberMenu = this.sideMenu.memberMenu;
  protected readonly environtmentText = this.startUp.environtmentText;
  protected readonly isCutOff = this.startUp.isCutOff;
  /**
   * The expanded rows, held as the menu items themselves; several can be open at a time.
   */
  protected readonly open = signal<readonly MenuItem[]>([]);
  /** Path of the screen beneath the menu, whose row is marked. */
  protected readonly here = signal('');
  /**
   * Keeps a picture that could not be loaded from being tried again until the menu is next opened.
   */
  protected readonly pictureFailed = signal(false);

  /**
   * Order matters: the menu subscription and the watchers stand before initializeApp, so what
   * happens during start-up finds them ready. The ionViewDidEnter listener captures, because
   * Ionic's view events do not bubble up to the document, and it runs once, for the first screen.
   * Priority 1111 puts the back button handler ahead of Ionic's own for overlays and menus.
   */
  constructor() {
    // Injected here because the callback below runs later, when inject is no longer allowed.
    const hardwareBack = inject(HardwareBack);
    addIcons({ caretForward, cashOutline, chevronDown, chevronUp, languageOutline, logOut, radioButtonOn });
    const assistance = injectLater(() => import('./assistive').then((file) => file.Assistance));
    document.addEventListener('ionViewDidEnter', () => void arrival(assistance), { capture: true, once: true });
    inject(Layers).watch();
    dropSecondTaps();
    this.router.setUpLocationChangeListener();
    this.events.memberMenuFetchedSubject.subscribe(() => void this.sideMenu.prepareRegisteredMemberMenu());
    inject(Platform).backButton.subscribeWithPriority(1111, () => hardwareBack.press(this.outlet(), this.isCutOff()));
    inject(MissingFiles).watch();
    void this.startUp.initializeApp();
  }

  protected picture(): string {
    const { BaseURL, isLoggedIn, profilePictureUrl } = this.values;
    // The address can be the text 'null', which would otherwise count as a picture.
    const own = isLoggedIn && profilePictureUrl !== 'null' && !this.pictureFailed();
    // An empty address also falls through to the drawn face, so the result is never blank.
    return (own && pictureAddress(profilePictureUrl, BaseURL)) || 'assets/face.svg';
  }

  /**
   * Falls back from the translated text to Name and then to Description itself. Empty text counts
   * as missing: with no translation and the Name 'Orders', the row reads 'Orders'.
   */
  protected textOf({ Description, Name }: MenuItem): string {
    return this.labels.getLanguageResoureString(Description) || Name || Description;
  }

  protected menuOpens(): void {
    // Not awaited, so the mark and the picture are updated without waiting for the rows.
    void this.sideMenu.prepareRegisteredMemberMenu();
    this.here.set(this.navigator.path);
    this.pictureFailed.set(false);
  }

  protected toggle(item: MenuItem): void {
    // Compares items by identity, not by address. It builds a new array each time, because a
    // signal does not report a change when the same array is returned.
    this.open.update((open) => (open.includes(item) ? open.filter((other) => other !== item) : [...open, item]));
  }

  /**
   * The picker is imported only when asked for; choose closes the menu before opening it.
   */
  protected async ChangeLanguage(): Promise<void> {
    await this.choose(() => import('./preferences/select-language').then((file) => file.SelectLanguageComponent));
  }

  protected async ChangeCurrency(): Promise<void> {
    await this.choose(() => import('./preferences/select-currency').then((file) => file.SelectCurrencyComponent));
  }

  /** The level of a row decides how its screen opens. */
  protected async follow(item: MenuItem, level: number): Promise<void> {
    // Awaited, so the menu is out of the way before the next screen or page opens.
    await this.menu.close();
    // Level 1 has addresses with special meanings, level 2 opens forward with a way back and its
    // Id as JSON, so 5 becomes '5'. Deeper rows are simply visited.
    if (level === 1) await this.navigateToRootPage(item);
    else if (level === 2) await this.navigator.forwardFromMenu(item.url, { showBack: true, Id: JSON.stringify(item.Id) });
    else await this.navigator.visit(item.url);
  }

  private async navigateToRootPage({ url, ActionName = '' }: MenuItem): Promise<void> {
    // Compares the ending, so the address matches with or without a leading slash. The next case
    // logs out only when someone is logged in; otherwise '/sign-in' is visited like any other
    // screen. The openedForward check is exact, so 'category-list' matches only without a slash.
    if (url.endsWith('privacy-policy')) await this.app.openPage(this.values.BaseURL + 'privacy-policy');
    else if (url === '/sign-in' && this.values.isLoggedIn) await this.logOut.logOutUser();
    else if (url === '/how-it-work') await this.app.openPage(ActionName);
    else if (openedForward.includes(url)) await this.navigator.forwardFromMenu(url, { showBack: true, pageUrl: 'menu' });
    else await this.navigator.visit(url);
  }

  /**
   * Shared by the language and currency pickers. It takes a function, not a promise, so that the
   * import starts after the menu has closed.
   */
  private async choose(loadPicker: () => Promise<Type<unknown>>): Promise<void> {
    await this.menu.close();
    // Both pickers use this style class, so a change to it affects the two alike.
    await this.dialogs.open(loadPicker(), {}, { cssClass: 'select-language-css' });
  }
}
