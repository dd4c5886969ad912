import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { ToastController } from '@ionic/angular/toast-controller';
import add from 'ionicons/add.svg';
import checkmarkCircleOutline from 'ionicons/checkmark-circle-outline.svg';
import copyOutline from 'ionicons/copy-outline.svg';
import shareSocialOutline from 'ionicons/share-social-outline.svg';
import { copyText } from '../core/device/clipboard';
import { isIos } from '../core/device/phone';
import { ShareService } from '../core/device/share-service';
import { Dialogs } from '../core/dialogs/dialogs';
import { AppDataService } from '../core/sample-data/app-data-service';
import { UiConstants } from '../core/state/enums';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { LabelNamePipe } from '../labels/label-name-pipe';

type ReferralLink = ReturnType<AppDataService['getReferralLinkList']>[number];

/** Links under which somebody joins below a referral, as sample records. */
@Component({
  selector: 'app-referral-link',
  imports: [AppHeaderComponent, IonContent, IonFab, IonFabButton, IonIcon, LabelNamePipe, RecordCardComponent],
  template: `
    <app-app-header titleText="Referral Link" [toShowTitle]="true" [menuButton]="true" />
    <ion-content>
      @for (link of links; track link.id) {
        <app-record-card [record]="link" [rows]="rows">
          <div>
            <button type="button" class="icon-button" [attr.aria-label]="'Copy the link' | labelname" (click)="copyCode(link)"><ion-icon name="copy-outline" aria-hidden="true" /></button>
            <button type="button" class="icon-button" [attr.aria-label]="'Share the app' | labelname" (click)="shareApp()"><ion-icon name="share-social-outline" aria-hidden="true" /></button>
          </div>
        </app-record-card>
      }
      <p class="end"></p>
      <ion-fab slot="fixed" horizontal="end">
        <ion-fab-button aria-label="Generate Referral Link" (click)="referralModal()"><ion-icon name="add" aria-hidden="true" /></ion-fab-button>
      </ion-fab>
    </ion-content>
  `,
  styles: `
    /* At the start, where the round button never covers them. */
    div { display: flex; margin-inline-start: -12px; }
    .end { height: 70px; }
  `,
})
export class ReferralLinkPage {
  private readonly dialogs = inject(Dialogs);
  private readonly share = inject(ShareService);
  private readonly toasts = inject(ToastController);
  private readonly values = inject(Values);
  protected readonly links = inject(AppDataService).getReferralLinkList();
  protected readonly rows: RecordRow<ReferralLink>[] = [
    { label: 'Sponsor Name', text: 'sponsorName' },
    { label: 'Sponsor ID', text: 'sponsorId' },
    { label: 'Referral Name', text: 'referralName' },
    { label: 'Referral ID', text: 'referralId' },
    { label: 'Referral Link', text: 'referralLink' },
  ];

  constructor() {
    addIcons({ add, checkmarkCircleOutline, copyOutline, shareSocialOutline });
  }

  protected async copyCode({ referralLink }: ReferralLink): Promise<void> {
    if (await copyText(referralLink)) await this.tellCopied();
  }

  protected async shareApp(): Promise<void> {
    const { CustomerAppIOSStoreUrl, CustomerAppAndroidStoreUrl } = this.values;
    const stores = [CustomerAppAndroidStoreUrl, CustomerAppIOSStoreUrl];
    // The phone's own store first; the app may not be in both
    const url = (isIos() ? stores.reverse() : stores).find((address) => address);
    if (!(await this.share.shareAnywhere({ message: UiConstants.shareAppMessages, url }))) await this.tellCopied();
  }

  /** Shorter than other news, and gone with a tap. */
  private async tellCopied(): Promise<void> {
    const close = { side: 'start', icon: 'checkmark-circle-outline', role: 'cancel', htmlAttributes: { 'aria-label': 'OK' } } as const;
    const toast = await this.toasts.create({ message: 'URL copied.', duration: 2000, cssClass: 'toast-button', buttons: [close] });
    await toast.present();
  }

  protected async referralModal(): Promise<void> {
    await this.dialogs.open(import('./referral-link-modal-page').then((file) => file.ReferralLinkModalPage));
  }
}
