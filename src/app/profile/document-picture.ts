/*
 * Shows one picture with its upload and remove buttons and leaves the work behind them to the
 * parent. A tap on a button only emits replaced or removed; what follows comes back through the
 * inputs, a new address among them. Opening the picture is the one task done here, by way of
 * FilePreview. When locked, the buttons are gone but the picture can still be opened.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import closeCircleOutline from 'ionicons/close-circle-outline.svg';
import cloudUploadOutline from 'ionicons/cloud-upload-outline.svg';
import { FilePreview } from '../core/device/file-preview';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** The picture of a document, with the ways to replace it and to take it back. A tap on it opens it. */
@Component({
  selector: 'app-document-picture',
  imports: [ButtonSpinnerComponent, FieldComponent, IonButton, IonIcon, LabelNamePipe, PictureDirective],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error()">
      <div>
        <button type="button" [disabled]="!address()" [attr.aria-label]="shown()" (click)="viewImage()">
          <img width="112" height="84" alt="" instead="assets/image-placeholder.svg" [appPicture]="address()" />
        </button>
        @if (!locked()) {
          <p>
            <ion-button fill="clear" [disabled]="isBusy()" (click)="replaced.emit()">
              <app-button-spinner [busy]="isSending()">
                <ion-icon slot="start" name="cloud-upload-outline" aria-hidden="true" />{{ uploadText() | labelname }}<span class="heard"> {{ shown() }}</span>
              </app-button-spinner>
            </ion-button>
            @if (address()) {
              <ion-button fill="clear" color="danger" [disabled]="isBusy()" (click)="removed.emit()">
                <app-button-spinner [busy]="isRemoving()">
                  <ion-icon slot="start" name="close-circle-outline" aria-hidden="true" />{{ removeText() | labelname }}<span class="heard"> {{ shown() }}</span>
                </app-button-spinner>
              </ion-button>
            }
          </p>
        }
      </div>
    </app-field>
  `,
  styles: `
    :host { display: block; }
    div { display: flex; flex-wrap: wrap; align-items: center; gap: var(--s2); }
    button { flex: none; padding: 0; border: 1px solid var(--line); border-radius: var(--r-control); background: var(--picture); overflow: hidden; }
    img { display: block; object-fit: cover; }
    p { display: grid; justify-items: start; }
    ion-icon { margin-inline-end: var(--s2); }
  `,
})
export class DocumentPictureComponent {
  private readonly preview = inject(FilePreview);

  /**
   * Null, undefined and an empty text all count as no picture: the picture button is then disabled
   * and the remove button is not rendered.
   */
  readonly address = input.required<string | null | undefined>();
  readonly label = input('');
  /** Of which document it is. */
  readonly name = input('');
  /**
   * Name "Passport" and label "Front" give "Passport, Front". An empty part is dropped together
   * with its comma, so a label alone gives "Front".
   */
  protected readonly shown = computed(() => [this.name(), this.label()].filter(Boolean).join(', '));
  readonly required = input(false);
  readonly error = input('');
  readonly locked = input(false);
  /** This picture or another one is on its way. */
  readonly isBusy = input(false);
  /**
   * Drives the spinner alone. The buttons are disabled by isBusy, so the parent has to set that as
   * well.
   */
  readonly isSending = input(false);
  readonly isRemoving = input(false);
  /**
   * A label key, not a finished text: the template sends it through the labelname pipe.
   */
  readonly uploadText = input('common.fileuploader.upload');
  readonly removeText = input('account.vendorinfo.picture.remove');
  readonly replaced = output();
  readonly removed = output();

  constructor() {
    addIcons({ closeCircleOutline, cloudUploadOutline });
  }

  protected viewImage(): void {
    // The picture button is disabled without an address, so the fallback serves the type rather
    // than a tap.
    void this.preview.open(this.address() ?? '');
  }
}
