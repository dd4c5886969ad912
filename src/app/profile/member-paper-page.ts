/*
 * One screen for three papers: the route's data picks the entry of the table that gives the title,
 * the button's label and the service call. Pressing the button asks the server for the paper's
 * path and then hands that path to the device for download. The button is disabled and shows a
 * spinner throughout, and a paper with an overlay label also gets an overlay. Failures of the
 * first step are reported here, as an alert or as a toast.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import cloudDownloadOutline from 'ionicons/cloud-download-outline.svg';
import { DownloadToDevice } from '../core/device/download-to-device';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ProfileService } from './profile-service';

/**
 * What differs between the papers. The call is limited to service methods that can be used alike:
 * no arguments, and a reply that carries the path.
 */
interface Paper {
  title: string;
  button: string;
  call: 'GetGetWelcomeLettertPdf' | 'GetIdCardpdf' | 'GetRegisterReciptpdf';
  /** Label of the overlay that is up until the file is there. */
  overlay?: string;
}

/** The screens, by the name in their route's data. */
const papers = {
  welcomeLetter: { title: 'Web.Catalog.MemberMenu.WelcomeLetter', button: 'download.welcomeletter', call: 'GetGetWelcomeLettertPdf' },
  idCard: { title: 'Admin.Reports.IdCard', button: 'download.idcard', call: 'GetIdCardpdf' },
  receipt: {
    title: 'Web.Catalog.MemberMenu.MyDetailsReceipt',
    button: 'Download.receipt',
    call: 'GetRegisterReciptpdf',
    overlay: 'app.download.document.downloading.message',
  },
} satisfies Record<string, Paper>;

/** A paper that the company writes for the member, to be saved on the device. */
@Component({
  selector: 'app-member-paper',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, IonIcon, LabelNamePipe],
  template: `
    <app-app-header [titleText]="paper.title" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <ion-content><div class="band"><img src="assets/documents.svg" alt="" width="358" height="168" /></div></ion-content>
    @if (entry.labelled()) {
      <app-actions>
        <ion-button [disabled]="isResponce()" (click)="download()">
          <app-button-spinner [busy]="isResponce()">
            <ion-icon slot="start" name="cloud-download-outline" aria-hidden="true" />{{ paper.button | labelname }}
          </app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
  styles: `
    img { display: block; width: 100%; max-width: 480px; height: auto; margin: 0 auto; }
    ion-icon { margin-inline-end: var(--s2); }
  `,
})
export class MemberPaperPage {
  private readonly device = inject(DownloadToDevice);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly profile = inject(ProfileService);

  /**
   * Read once, when the page is created. The cast is not checked at run time, so a route to this
   * page must name one of the table's keys: welcomeLetter, idCard or receipt.
   */
  protected readonly paper: Paper = papers[inject(ActivatedRoute).snapshot.data['paper'] as keyof typeof papers];
  /**
   * Nothing is loaded besides the labels; the paper is not asked for until the button is pressed.
   */
  protected readonly entry = screenEntry([LabelGroup.Dashboard]);
  /**
   * Drives both the disabled state of the button and its spinner.
   */
  protected readonly isResponce = busy();

  constructor() {
    // Registers the picture that the template refers to as cloud-download-outline; the constructor
    // runs before the template is first rendered.
    addIcons({ cloudDownloadOutline });
  }

  protected async download(): Promise<void> {
    const { call, overlay } = this.paper;
    // Both steps sit in one function so that it can run with or without the overlay. It returns
    // the reply to the first step, from which the messages below are chosen.
    const fetch = async () => {
      const path = await this.profile[call]();
      // Awaited, so that the spinner and the overlay last until the download call is finished.
      // After a failed reply there is no path, and this is skipped.
      if (path.ok) await this.device.download(path.data);
      return path;
    };
    // The busy state encloses the overlay. Of the three papers the receipt alone has an overlay
    // label; for the other two fetch runs directly.
    const path = await this.isResponce.during(() => (overlay ? this.feedback.during(this.labels.getLanguageResoureString(overlay), fetch) : fetch()));
    // The busy wrapper may give no result at all, which is treated like success: no message.
    if (!path || path.ok) return;
    // A refusal by the server is put in an alert that the member has to answer; other failures get
    // a passing toast.
    if (path.refused) await this.feedback.populateAlert({ message: path.text, cancel: true });
    else this.feedback.showErrorToast(path.text);
  }
}
