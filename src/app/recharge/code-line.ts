/*
 * Shows a labelled code and copies it to the clipboard on a tap. The button is there only while
 * the code is not empty, so copy gets a real text from the template. A toast follows when copyText
 * reports success.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import copyOutline from 'ionicons/copy-outline.svg';
import { copyText } from '../core/device/clipboard';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** A code to redeem, with a button that copies it. */
@Component({
  selector: 'app-code-line',
  imports: [IonButton, IonIcon, LabelNamePipe],
  template: `
    <div>
      <p>{{ label() | labelname }}</p>
      <b>{{ code() }}</b>
    </div>
    @if (code(); as text) {
      <ion-button fill="clear" [attr.aria-label]="('Copy' | labelname) + ' ' + (label() | labelname)" (click)="copy(text)">
        <ion-icon slot="icon-only" name="copy-outline" aria-hidden="true" />
      </ion-button>
    }
  `,
  styles: `
    :host { display: flex; align-items: center; justify-content: space-between; gap: var(--s3); padding: 5px 0; }
    p { font: var(--t-small); color: var(--soft); }
    b { font: var(--t-strong); overflow-wrap: anywhere; }
    ion-button { flex: none; margin-inline-end: -12px; }
  `,
})
export class CodeLineComponent {
  private readonly feedback = inject(CommonUtilityService);

  /**
   * A label key, not finished text: the template looks it up for the caption and again for the
   * button's spoken name.
   */
  readonly label = input.required<string>();
  /**
   * Has to be bound, but may be null or undefined; the caption then stands without a button.
   */
  readonly code = input.required<string | null | undefined>();
  /** What a copy is confirmed with. */
  readonly copied = input('Copied');

  constructor() {
    addIcons({ copyOutline });
  }

  protected async copy(text: string): Promise<void> {
    // Waits for the copy before confirming it; a falsy result shows no toast.
    if (await copyText(text)) this.feedback.showSuccessToast(this.copied());
  }
}
