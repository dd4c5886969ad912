/*
 * Draws a toolbar whose buttons appear by boolean inputs, and turns taps either into outputs for
 * the surrounding screen or into moves of the navigator. Plain back, cart and add address navigate
 * from here; filter, popover, invoice and back on a list are left to the parent. The phone's back
 * key arrives over the shared `EventService` and takes the same path as the list's back button,
 * with a flag that tells the two apart.
 */
import { Component, ElementRef, inject, input, output } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import addCircleOutline from 'ionicons/add-circle-outline.svg';
import arrowBack from 'ionicons/arrow-back.svg';
import cartOutline from 'ionicons/cart-outline.svg';
import close from 'ionicons/close.svg';
import ellipsisVertical from 'ionicons/ellipsis-vertical.svg';
import funnelOutline from 'ionicons/funnel-outline.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { Navigator } from '../navigation/navigator';
import { EventService } from '../state/event-service';
import { addIcons, IonIcon } from './icons';

/** Top bar of every screen and dialog. What one screen alone has is placed inside the tag, marked `start` for the left end. */
@Component({
  selector: 'app-app-header',
  imports: [IonBadge, IonButton, IonButtons, IonHeader, IonIcon, IonMenuButton, IonSkeletonText, IonTitle, IonToolbar, LabelNamePipe],
  template: `
    <ion-header [attr.role]="isInner ? 'none' : null">
      <ion-toolbar>
        <ion-buttons slot="start">
          @if (menuButton()) {
            <ion-menu-button [attr.aria-label]="'Menu' | labelname" />
          }
          @if (backButton()) {
            <ion-button [attr.aria-label]="'Back' | labelname" (click)="goBack()"><ion-icon slot="icon-only" name="arrow-back" aria-hidden="true" /></ion-button>
          }
          @if (backButtonOnList()) {
            <ion-button [attr.aria-label]="'Back' | labelname" (click)="goBackOnList()"><ion-icon slot="icon-only" name="arrow-back" aria-hidden="true" /></ion-button>
          }
          <ng-content select="[start]" />
        </ion-buttons>
        <ion-title>
          @if (!toShowTitle()) {
            <ion-skeleton-text />
          } @else if (titleText() || productCategoryTitle()) {
            <h1>{{ titleText() | labelname }} {{ productCategoryTitle() }}</h1>
          }
          @if (AddtionalInfo()) {
            <p>{{ AddtionalInfo() }}</p>
          }
        </ion-title>
        <ion-buttons slot="end">
          @if (toShowFilterButton()) {
            <ion-button [attr.aria-label]="toShowBadge() ? ('Filter, in force' | labelname) + ' ' + (filteredCount() ?? '') : ('Filter' | labelname)" (click)="openFilter.emit()">
              <ion-icon slot="icon-only" name="funnel-outline" aria-hidden="true" />
              @if (toShowBadge()) {
                <ion-badge>{{ filteredCount() }}</ion-badge>
              }
            </ion-button>
          }
          @if (toShowFilterCloseButton()) {
            <ion-button [attr.aria-label]="'Close' | labelname" (click)="closeFilter.emit()"><ion-icon slot="icon-only" name="close" aria-hidden="true" /></ion-button>
          }
          @if (toShowCartButton()) {
            <ion-button [attr.aria-label]="('Cart' | labelname) + (badgeCount() ? ', ' + badgeCount() : '')" (click)="goToCart()">
              <ion-icon slot="icon-only" name="cart-outline" aria-hidden="true" />
              @if (badgeCount() !== 0) {
                <ion-badge>{{ badgeCount() }}</ion-badge>
              }
            </ion-button>
          }
          @if (toShowAddButton()) {
            <ion-button [attr.aria-label]="'Add address' | labelname" (click)="addAddress()"><ion-icon slot="icon-only" name="add-circle-outline" aria-hidden="true" /></ion-button>
          }
          @if (toShowPopoverButton()) {
            <ion-button [attr.aria-label]="'More' | labelname" (click)="openPopOver.emit($event)"><ion-icon slot="icon-only" name="ellipsis-vertical" aria-hidden="true" /></ion-button>
          }
          @if (toInvoiceDownloadButton()) {
            <ion-button class="chip" fill="outline" shape="round" (click)="downloadInvoice.emit()">{{ 'Admin.Orders.PdfInvoice' | labelname }}</ion-button>
          }
          <ng-content />
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
  styleUrl: './app-header.scss',
})
export class AppHeaderComponent {
  /**
   * Needed to find out, when the back key is pressed, whether this header lies in a hidden page.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly navigator = inject(Navigator);
  /**
   * Read once while the header is built, so later changes of the navigation state do not alter
   * where back leads. The initialiser uses `navigator`, which therefore has to be declared above
   * it.
   */
  private readonly isCategoryBackBtn = this.navigator.state<{ pageUrl: string }>().pageUrl;
  /**
   * Goes from false to true at the first back key and is not reset, so later taps on the list's
   * back button emit true too.
   */
  private fromHardwareBack = false;
  /** The bar of a card within a screen is no second landmark. */
  protected readonly isInner = !!inject(IonContent, { optional: true });

  /** A label key, or a text for which there is no label. */
  readonly titleText = input('');
  /** False shows a bar in place of the titles. */
  readonly toShowTitle = input(false);
  /**
   * Follows the title as it is, without a label lookup. Either of the two is enough to draw the
   * heading.
   */
  readonly productCategoryTitle = input('');
  /**
   * Stands outside the check of `toShowTitle`, so it can show while the titles are still a bar.
   * Null and empty text leave the paragraph out.
   */
  readonly AddtionalInfo = input<string | null>('');
  readonly menuButton = input(false);
  /**
   * This button navigates by itself, through `goBack`.
   */
  readonly backButton = input(false);
  /**
   * This one only emits `backToSameCategoryList`; the parent decides what back means. It governs
   * the button alone: the phone's key emits even when this is false.
   */
  readonly backButtonOnList = input(false);
  /** Name of the screen from which this one was opened. */
  readonly fromPage = input<string>();
  readonly toShowFilterButton = input(false);
  /**
   * Decides on the badge without regard to the count, and changes the spoken label as well: with a
   * count of 2 it ends in "2", with none the badge is drawn empty.
   */
  readonly toShowBadge = input(false);
  readonly filteredCount = input<number>();
  readonly toShowFilterCloseButton = input(false);
  readonly toShowCartButton = input(false);
  /**
   * Only 0 hides the badge. Undefined draws an empty one and adds nothing to the spoken label,
   * while 5 shows "5" and ends the label in ", 5".
   */
  readonly badgeCount = input<number>();
  readonly toShowAddButton = input(false);
  readonly toShowPopoverButton = input(false);
  readonly toInvoiceDownloadButton = input(false);

  readonly openFilter = output();
  readonly closeFilter = output();
  /** With the tap, beside which the menu opens. */
  readonly openPopOver = output<Event>();
  readonly downloadInvoice = output();
  /** True once the phone's back key was used on this screen. */
  readonly backToSameCategoryList = output<boolean>();

  /**
   * `listen` calls `inject(DestroyRef)`, so it has to run here, within the injection context; it
   * also cancels itself when the header is destroyed.
   */
  constructor() {
    // The template names these in dashed form, `arrowBack` as `arrow-back`.
    addIcons({ addCircleOutline, arrowBack, cartOutline, close, ellipsisVertical, funnelOutline });
    inject(EventService).isGoBack.listen(() => {
      // Ionic keeps the pages beneath the open one in the document, so their headers hear the key
      // too. Without this check each of them would go back at once.
      if (this.element.closest('.ion-page-hidden')) return;
      // Set before the call, since `goBackOnList` emits the flag's present value.
      this.fromHardwareBack = true;
      this.goBackOnList();
    });
  }

  /**
   * The first match wins: a screen opened from the menu goes to `home` even if `fromPage` is
   * `order-success`. A placed order goes to the order list as a new root instead of back through
   * the screens before it. Everything else simply leaves.
   */
  protected async goBack(): Promise<void> {
    if (this.isCategoryBackBtn === 'menu') await this.navigator.backTo('home');
    else if (this.fromPage() === 'order-success') await this.navigator.root('/order-list');
    else await this.navigator.leave();
  }

  /**
   * Serves both the tap and the phone's key. It moves nowhere itself, so without a subscriber
   * nothing happens.
   */
  protected goBackOnList(): void {
    this.backToSameCategoryList.emit(this.fromHardwareBack);
  }

  /**
   * `showBack` travels along as a second argument for the cart screen. The promise is dropped on
   * purpose, as nothing here waits for the move.
   */
  protected goToCart(): void {
    void this.navigator.forward('shopping-cart', { showBack: true });
  }

  protected addAddress(): void {
    void this.navigator.forward('add-address');
  }
}
