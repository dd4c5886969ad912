import { inject, Service } from '@angular/core';
import type { IonRouterOutlet } from '@ionic/angular';
import { Layers } from '../core/dialogs/layers';
import { InstalledApp } from '../core/device/installed-app';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { EventService } from '../core/state/event-service';
import { ownTexts } from '../labels/own-texts';

/** Where back leads from screens that end something, with nothing beneath them. */
const ends: Record<string, string> = { '/order-success': '/order-list', '/recharge-successful': '/recharge-home' };

/** The one reaction to the phone's back key. */
@Service()
export class HardwareBack {
  private readonly app = inject(InstalledApp);
  private readonly events = inject(EventService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly layers = inject(Layers);
  private readonly navigator = inject(Navigator);
  private readonly text = ownTexts({ 'common.confirm.title': 'Confirm!', 'app.back.btn.press': ' Press again to exit', 'common.cancel': 'Cancel ' });
  /** Done once it is on screen. Nobody waits for that but the next press: the phone drops those that come before an answer. */
  private question?: Promise<void>;

  async press(outlet: IonRouterOutlet, isCovered = false): Promise<void> {
    await Promise.allSettled([this.question]);
    const { path } = this.navigator;
    const closing = this.layers.closeTop();
    if (closing) await closing;
    else if (isCovered) this.question = this.presentAlertConfirm();
    else if (outlet.canGoBack() && path !== '/product-listing') await this.navigator.back();
    else if (ends[path]) await this.navigator.root(ends[path]);
    else if (outlet.canGoBack()) this.events.isGoBack.publish(true);
    else if (openArrow()) openArrow()?.click();
    else if (this.navigator.isFromMenu) await this.navigator.leave();
    else this.question = this.presentAlertConfirm();
  }

  private presentAlertConfirm(): Promise<void> {
    return this.feedback.populateAlert({
      header: this.text('common.confirm.title'),
      message: this.text('app.back.btn.press'),
      cancelText: this.text('common.cancel'),
      cancel: true,
      onOk: () => void this.app.exitApp(),
    });
  }
}

/** On the open screen. Where nothing lies beneath, it mostly leads to the hub. */
const openArrow = () => document.querySelector<HTMLElement>('.ion-page:not(.ion-page-hidden) > app-app-header [name="arrow-back"]');
