/*
 * Shows a heading and a grid of labelled icons after the wallet balance has been requested. The
 * entry steers the template: once it is ready or has failed the tiles appear, and before that a
 * loader does. The tiles are a fixed list in the class, and their icons are registered in the
 * constructor, ahead of the first drawing.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import flashOutline from 'ionicons/flash-outline.svg';
import globeOutline from 'ionicons/globe-outline.svg';
import phonePortraitOutline from 'ionicons/phone-portrait-outline.svg';
import tvOutline from 'ionicons/tv-outline.svg';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { EWalletService } from '../wallet/e-wallet-service';

/** An older hub. The services that its tiles stand for have no screens any more, so that a tap leaves it as it is. */
@Component({
  selector: 'app-dashboard1',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, IonIcon, LabelNamePipe],
  template: `
    <app-app-header [toShowTitle]="true" [menuButton]="true" />
    <ion-content>
      @if (entry.ready() || entry.failed()) {
        <h1>{{ 'rechargemodule.dashboard.label.rechargeorpay' | labelname }}</h1>
        <ul class="band">
          @for (tile of tiles; track tile.icon) {
            <li><ion-icon [name]="tile.icon" aria-hidden="true" />{{ tile.label | labelname }}</li>
          }
        </ul>
      } @else {
        <app-custom-loader />
      }
    </ion-content>
  `,
  styles: `
    h1 { padding: var(--s6) var(--gutter) var(--s2); font: var(--t-head); }
    ul { display: grid; grid-template-columns: repeat(auto-fit, minmax(max(25% - var(--s2), 4rem), 1fr)); gap: var(--s2); list-style: none; }
    li { display: grid; justify-items: center; gap: var(--s2); font: var(--t-small); text-align: center; overflow-wrap: anywhere; }
    ion-icon { font-size: 28px; color: var(--action); }
  `,
})
export class Dashboard1Page {
  /**
   * Needed for the balance request alone; the template shows no balance.
   */
  private readonly wallet = inject(EWalletService);

  /** The tiles wait for the balance, whatever comes of it. */
  protected readonly entry = screenEntry([LabelGroup.RechargeModuleDashboard], { once: true, load: () => this.wallet.GetEwalletActualBalance() });
  /**
   * The loop tracks tiles by icon, so each tile needs an icon of its own. The labels are keys that
   * the template looks up. A further tile also needs its icon added in the constructor.
   */
  protected readonly tiles = [
    { label: 'rechargemodule.dashboard.label.mobile', icon: 'phone-portrait-outline' },
    { label: 'rechargemodule.dashboard.label.tv', icon: 'tv-outline' },
    { label: 'rechargemodule.dashboard.label.internet', icon: 'globe-outline' },
    { label: 'rechargemodule.dashboard.label.electricity', icon: 'flash-outline' },
  ];

  constructor() {
    // The names differ in form only: flashOutline here is the flash-outline that a tile asks for.
    // An icon left out of this call would not be registered by this page.
    addIcons({ flashOutline, globeOutline, phonePortraitOutline, tvOutline });
  }
}
