import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import chatbubbleOutline from 'ionicons/chatbubble-outline.svg';
import close from 'ionicons/close.svg';
import logoWhatsapp from 'ionicons/logo-whatsapp.svg';
import mailOutline from 'ionicons/mail-outline.svg';
import shareSocialOutline from 'ionicons/share-social-outline.svg';
import { ShareService } from '../core/device/share-service';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { RecordRowsComponent, type RecordRow } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ownTexts } from '../labels/own-texts';
import { BoughtVouchers } from './bought-vouchers';
import { CodeLineComponent } from './code-line';
import type { RechargeHistoryRecord, VariableVoucher, VoucherToken } from './recharge-types';

const moment = (text: string | null | undefined) => (text ? writeMoment(text, 'DD/MM/YYYY h:mm A') : '');

/** The vouchers that a purchase has brought, to be copied and shared. */
@Component({
  selector: 'app-view-voucher',
  imports: [
    AppHeaderComponent, CodeLineComponent, CustomLoaderComponent, IonButton, IonContent, IonIcon, LabelNamePipe, NoRecordFoundComponent, RecordRowsComponent,
    SectionTitleComponent,
  ],
  templateUrl: './view-voucher-page.html',
  styles: `
    .token { padding-block: var(--s2); border-bottom: 1px solid var(--line); }
    h4 { margin-top: var(--s3); font: var(--t-strong); }
    p { overflow-wrap: anywhere; }
    .soft { color: var(--soft); }
    .terms { color: var(--bad); }
  `,
})
export class ViewVoucherPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly navigator = inject(Navigator);
  private readonly sharing = inject(ShareService);
  private readonly state = this.navigator.state<{ repeatBuyVoucherObj: RechargeHistoryRecord; currency: string }>();

  protected readonly record = this.state.repeatBuyVoucherObj ?? {};
  protected readonly vouchers = new BoughtVouchers(this.record);
  protected readonly reference = this.vouchers.own?.reference ?? this.record.RechargeReferenceId;
  protected readonly entry = screenEntry([LabelGroup.viewVoucherPage], { when: () => this.state.repeatBuyVoucherObj, once: true });

  private readonly text = ownTexts({
    'admin.configuration.settings.catalog.blocktitle.share': 'Share',
    'admin.customer.fields.epinrequest.voucher': 'voucher',
    'app.product.share.via.whatsapp': 'Chat message',
    'app.product.share.via.email': 'Email',
    'app.product.share.via.sms': 'Text message',
    'Common.Cancel': 'Cancel',
  });

  protected readonly moment = moment;
  protected readonly tokenRows: RecordRow<VoucherToken>[] = [{ label: 'recharge.mobile.refrenceid', text: 'reference' }];
  protected readonly amountRows: RecordRow<RechargeHistoryRecord>[] = [{ label: 'amount', text: 'AmountString' }];
  protected readonly ownRows: RecordRow<VariableVoucher>[] = [
    { label: 'admin.kyc.fields.expirydate', text: ({ expiryDateTime }) => moment(expiryDateTime) },
    { label: 'amount', text: 'amountString' },
  ];

  constructor() {
    addIcons({ chatbubbleOutline, close, logoWhatsapp, mailOutline, shareSocialOutline });
  }

  ionViewDidEnter(): void {
    if (!this.state.repeatBuyVoucherObj) void this.navigator.leave();
  }

  protected async share(): Promise<void> {
    const message = this.vouchers.sharedText(this.state.currency ?? '', (key) => this.labels.getLanguageResoureString(key));
    if (!this.entry.ready() || message === undefined) return;
    const record = { message, subject: 'Share' };
    const { text } = this;
    await this.feedback.askInSheet({
      header: `${text('admin.configuration.settings.catalog.blocktitle.share')} ${text('admin.customer.fields.epinrequest.voucher')}`,
      buttons: [
        { text: text('app.product.share.via.whatsapp'), icon: 'logo-whatsapp', handler: () => this.sharing.shareviaWhatsapp(record) },
        { text: text('app.product.share.via.email'), icon: 'mail-outline', handler: () => this.sharing.shareViaEmail(record) },
        { text: text('app.product.share.via.sms'), icon: 'chatbubble-outline', handler: () => this.sharing.shareviashareViaSMS(record) },
        { text: text('Common.Cancel'), icon: 'close', role: 'cancel' },
      ],
    });
  }
}
