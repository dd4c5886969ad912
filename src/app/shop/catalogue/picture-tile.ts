import { Component, input, output } from '@angular/core';
import { PictureDirective } from '../../core/widgets/picture';
import { TitleCasePipe } from '../../core/widgets/title-case-pipe';

/** A category or a manufacturer, to be opened; without a name it keeps the place of one. */
@Component({
  selector: 'app-picture-tile',
  imports: [PictureDirective, TitleCasePipe],
  host: { '[class.large]': 'isLarge()' },
  template: `
    <button type="button" [disabled]="!name()" [attr.aria-hidden]="name() ? null : true" (click)="press.emit()">
      @if (name()) {
        <img [appPicture]="picture()" instead="assets/image-placeholder.svg" [width]="isLarge() ? 100 : 64" [height]="isLarge() ? 100 : 64" loading="lazy" alt="" />
        <span>{{ name() | titlecase }}</span>
      }
    </button>
  `,
  styles: `
    /* The last one in sight is cut on every phone: there are more. Large letters have more room. */
    :host { flex: none; display: grid; width: max(clamp(88px, 24.6vw, 106px), 5.5rem); }
    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--s1);
      min-width: 0;
      min-height: 120px;
      padding: var(--s2) var(--s1);
      border: 1px solid var(--line);
      border-radius: var(--r-card);
      background: var(--surface);
      color: var(--text);
      font: var(--t-small);
      line-height: 1.25;
    }
    :host(.large) { width: auto; }
    :host(.large) button { min-height: 156px; }
    img { border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    span { max-width: 100%; overflow-wrap: anywhere; hyphens: auto; }
  `,
})
export class PictureTileComponent {
  readonly name = input('');
  readonly picture = input<string | null>();
  /** Fills its place in a grid. */
  readonly isLarge = input(false);
  readonly press = output();
}
