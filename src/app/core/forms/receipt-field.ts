import { Component, computed, effect, ElementRef, inject, input, model, signal } from '@angular/core';
import type { FormValueControl, ValidationError } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import close from 'ionicons/close.svg';
import cloudUploadOutline from 'ionicons/cloud-upload-outline.svg';
import imageOutline from 'ionicons/image-outline.svg';
import { ownTexts } from '../../labels/own-texts';
import type { PictureQuestion } from '../device/camera-service';
import type { ChosenFile } from '../device/chosen-file';
import { Layers } from '../dialogs/layers';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { injectLater } from '../feedback/inject-later';
import { ButtonSpinnerComponent } from '../widgets/button-spinner';
import { FieldComponent } from '../widgets/field';
import { addIcons, IonIcon } from '../widgets/icons';
import { errorTexts } from './error-texts';

const defaultQuestion: PictureQuestion = {
  header: 'Select Receipt Image',
  galleryText: 'Choose From Gallery',
  cameraText: 'Camera',
};

/** The picture that proves a payment, at most 4 MB. `receiptUpload` sends it along with its request. */
@Component({
  selector: 'app-receipt-field',
  imports: [ButtonSpinnerComponent, FieldComponent, IonButton, IonIcon],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="refusal() || error() || found()">
      <ion-button expand="block" fill="outline" [disabled]="isBusy()" (click)="pick()">
        @if (isBusy()) {
          <app-button-spinner />
        } @else {
          <ion-icon slot="start" name="cloud-upload-outline" aria-hidden="true" />{{ text() }}
        }
      </ion-button>
      @if (value(); as receipt) {
        <p>
          <ion-icon name="image-outline" aria-hidden="true" />{{ receipt.name }}
          @if (!required() && !isBusy()) {
            <button type="button" class="icon-button" [attr.aria-label]="ownText('app.receipt.remove')" (click)="remove()">
              <ion-icon name="close" aria-hidden="true" />
            </button>
          }
        </p>
      }
    </app-field>
  `,
  styles: `
    :host { display: block; }
    p { display: flex; align-items: center; gap: var(--s2); margin-top: var(--s3); overflow-wrap: anywhere; }
    p > ion-icon { flex: none; font-size: 22px; color: var(--soft); }
    .icon-button { flex: none; margin: -12px -12px -12px auto; color: var(--soft); }
  `,
})
export class ReceiptFieldComponent implements FormValueControl<ChosenFile | null> {
  private readonly camera = injectLater(() => import('../device/camera-service').then((file) => file.CameraService));
  private readonly feedback = inject(CommonUtilityService);
  private readonly layers = inject(Layers);
  protected readonly ownText = ownTexts({ 'app.receipt.remove': 'Remove picture' });
  protected readonly refusal = signal('');
  private taps = 0;
  /** The last tap of which a picture, or its refusal, has come. */
  private answered = 0;
  /** The tap whose picture is being made ready. */
  private readonly preparing = signal(0);

  readonly value = model<ChosenFile | null>(null);
  /** What the button says. */
  readonly text = input.required<string>();
  readonly question = input(defaultQuestion);
  readonly label = input('');
  readonly required = input(false);
  /** For pictures that are sent as soon as they are chosen. */
  readonly isSending = input(false);
  protected readonly isBusy = computed(() => !!this.preparing() || this.isSending());
  /** A picture that is refused leaves the one before, and the reason stands under the button. */
  readonly keepsLast = input(false);
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly found = errorTexts(this);

  constructor() {
    addIcons({ close, cloudUploadOutline, imageOutline });
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // What finishes the screen would go on with the picture before, and another way to pay would lose the new one.
    effect((onCleanup) => {
      if (!this.isBusy()) return;
      const held = [...(field.closest('.ion-page')?.querySelectorAll<HTMLElement>('app-actions, ion-radio-group > ion-item') ?? [])];
      for (const each of held) each.inert = true;
      onCleanup(() => held.forEach((each) => (each.inert = false)));
    });
  }

  protected remove(): void {
    this.value.set(null);
    this.refusal.set('');
  }

  /**
   * A refused picture takes the one before with it, unless the field keeps that: what shows is what will be sent. Older browsers do not
   * tell that nobody has chosen one, so nothing waits before it is there.
   */
  protected async pick(): Promise<void> {
    const camera = await this.layers.unlessLeft(this.camera());
    if (!camera) return;
    const tap = ++this.taps;
    const picture = await camera.choosePicture({ ...this.question(), limit: 4, chosen: () => this.preparing.set(tap) });
    if (this.preparing() === tap) this.preparing.set(0);
    // A large picture takes its time: one that was chosen after it may be here already.
    if (this.isSending() || tap < this.answered) return;
    if (picture.ok || picture.text) this.answered = tap;
    if (picture.ok) this.value.set(picture.data);
    if (picture.ok || this.keepsLast()) return this.refusal.set(picture.ok ? '' : picture.text);
    if (!picture.text) return;
    this.value.set(null);
    this.feedback.showErrorToast(picture.text);
  }
}
