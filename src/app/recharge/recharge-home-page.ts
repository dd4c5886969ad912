import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { MenuController } from '@ionic/angular/menu-controller';
import flashOutline from 'ionicons/flash-outline.svg';
import phonePortraitOutline from 'ionicons/phone-portrait-outline.svg';
import receiptOutline from 'ionicons/receipt-outline.svg';
import storefrontOutline from 'ionicons/storefront-outline.svg';
import ticketOutline from 'ionicons/ticket-outline.svg';
import { Navigator } from '../core/navigation/navigator';
import { MemberMenu } from '../core/server/member-menu';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { TryAgainComponent } from '../core/widgets/try-again';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';

/** The prepaid services, each with its icon and first screen. */
const services = [
  { label: 'recharge.home.prepaid.recharge', icon: 'phone-portrait-outline', path: '/recharge-mobile' },
  { label: 'recharge.home.prepaid.electricity', icon: 'flash-outline', path: '/recharge-electricity' },
  { label: 'recharge.home.bills.payment', icon: 'receipt-outline', path: '/recharge-bill-payment' },
  { label: 'recharge.home.voucher', icon: 'ticket-outline', path: '/voucher-service-provider' },
  { label: 'recharge.shoprite.voucher', icon: 'storefront-outline', path: '/shop-rite-voucher' },
];

/** The members' home hub: where the app lands, and where the side menu gets its entries. */
@Component({
  selector: 'app-recharge-home',
  imports: [AppHeaderComponent, IonContent, IonIcon, IonRippleEffect, LabelNamePipe, SectionTitleComponent, TryAgainComponent],
  templateUrl: './recharge-home-page.html',
  styleUrl: './recharge-home-page.scss',
})
export class RechargeHomePage {
  private readonly events = inject(EventService);
  private readonly labels = inject(LabelService);
  private readonly memberMenu = inject(MemberMenu);
  private readonly menu = inject(MenuController);
  private readonly values = inject(Values);
  protected readonly navigator = inject(Navigator);

  protected readonly services = services;
  protected readonly state = signal<'waiting' | 'failed' | 'ready'>('waiting');

  constructor() {
    addIcons({ flashOutline, phonePortraitOutline, receiptOutline, storefrontOutline, ticketOutline });
    this.events.refreshMemberMenu.listen((refresh) => refresh && void this.getMemberMenus());
    this.events.selectLanguageChangeSubject.listen(() => void this.start());
    void this.start();
  }

  ionViewWillEnter(): void {
    void this.menu.enable(true);
  }

  /** Goes on whatever becomes of the labels. */
  protected async start(): Promise<void> {
    const groups = [LabelGroup.OrderAndAddress, LabelGroup.Ecommerce, LabelGroup.rechargeHomePage];
    await Promise.all(groups.map((group) => this.labels.fetchLanguageGroupWise(group)));
    this.values.noRecordText = this.labels.getLanguageResoureString('app.common.norecord');
    await this.getMemberMenus();
  }

  protected async getMemberMenus(): Promise<void> {
    if (this.state() === 'failed') this.state.set('waiting');
    if (await this.memberMenu.renew()) {
      this.state.set('ready');
      void this.navigator.loadAhead('/dashboard', ...services.map(({ path }) => path));
    } else if (this.state() === 'waiting') this.state.set('failed');
  }
}
