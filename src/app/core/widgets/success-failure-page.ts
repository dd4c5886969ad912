import { Component, computed, inject, input } from '@angular/core';
import close from 'ionicons/close.svg';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { Dialogs } from '../dialogs/dialogs';
import { PopupKind } from '../state/enums';
import { addIcons, IonIcon } from './icons';

const pictures: Partial<Record<PopupKind, string>> = {
  [PopupKind.Success]: 'assets/success.svg',
  [PopupKind.Failure]: 'assets/error-icn.svg',
};

/** The outcome of a transaction, as a small card over the screen. Open it with `ResultPopup`. */
@Component({
  selector: 'app-success-failure',
  imports: [IonIcon, LabelNamePipe],
  template: `
    @if (picture()) {
      <button type="button" class="icon-button" [attr.aria-label]="'Close' | labelname" (click)="dismiss()"><ion-icon name="close" aria-hidden="true" /></button>
      <img [src]="picture()" width="40" height="40" alt="" />
      <p role="status">{{ Title() }}</p>
    }
  `,
  styles: `
    :host { display: block; padding: 28px var(--s6) var(--s6); background: var(--surface); text-align: center; }
    p { margin-top: var(--s4); font: var(--t-strong); color: var(--soft); text-wrap: balance; overflow-wrap: anywhere; }
    button { position: absolute; top: 4px; right: 4px; color: var(--soft); }
  `,
})
export class SuccessFailurePage {
  private readonly dialogs = inject(Dialogs);
  readonly ModalPopupType = input<PopupKind>();
  /** The text itself, not a label key. */
  readonly Title = input('');
  protected readonly picture = computed(() => pictures[this.ModalPopupType() as PopupKind]);

  constructor() {
    addIcons({ close });
  }

  protected dismiss(): void {
    void this.dialogs.close({ dismissed: true });
  }
}
