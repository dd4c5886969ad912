import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import playSkipForwardOutline from 'ionicons/play-skip-forward-outline.svg';
import { CameraService } from '../core/device/camera-service';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PreviewDirective } from '../core/widgets/preview-directive';

const steps = ['PAN CARD', 'AADHAR CARD FRONT', 'AADHAR CARD BACK', 'PASSBOOK'];

/** Leads a newcomer through four pictures of documents. They are for the eye alone: nothing is sent or kept. */
@Component({
  selector: 'app-signup-kyc-upload',
  imports: [ActionsComponent, AppHeaderComponent, IonButton, IonContent, IonIcon, PreviewDirective],
  template: `
    <app-app-header titleText="KYC Upload" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <section class="band">
        <h2>{{ steps[step()] }}</h2>
        @if (image(); as image) {
          <img [appPreview]="image" [alt]="steps[step()]" />
        } @else {
          <img src="assets/image-placeholder.svg" alt="" />
        }
        <ion-button fill="outline" [disabled]="!!image()" (click)="selectKYCImage()">Choose File</ion-button>
      </section>
    </ion-content>
    <app-actions>
      <ion-button (click)="nextKYC()">
        @if (image()) {
          NEXT
        } @else {
          SKIP<ion-icon slot="end" name="play-skip-forward-outline" aria-hidden="true" />
        }
      </ion-button>
    </app-actions>
  `,
  styles: `
    section { display: grid; justify-items: center; gap: var(--s4); }
    h2 { font: var(--t-head); }
    img { width: 240px; height: 240px; object-fit: contain; }
  `,
})
export class SignupKycUploadPage {
  private readonly camera = inject(CameraService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);

  protected readonly steps = steps;
  protected readonly step = signal(0);
  private readonly images = signal<Partial<Record<number, File>>>({});
  protected readonly image = computed(() => this.images()[this.step()]);

  constructor() {
    addIcons({ playSkipForwardOutline });
  }

  protected async selectKYCImage(): Promise<void> {
    const step = this.step();
    const question = { header: 'Select image', galleryText: 'Gallery', cameraText: 'Camera', cancelText: 'cancel', small: true };
    const picture = await this.camera.choosePicture(question);
    if (picture.ok) this.images.update((images) => ({ ...images, [step]: picture.data }));
    else this.feedback.showErrorToast(picture.text);
  }

  protected nextKYC(): void {
    if (this.step() < steps.length - 1) this.step.update((step) => step + 1);
    else void this.navigator.forward('signup-success', { isLastStep: true });
  }
}
