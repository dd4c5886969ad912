import { Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import caretBackCircleOutline from 'ionicons/caret-back-circle-outline.svg';
import close from 'ionicons/close.svg';
import playCircleOutline from 'ionicons/play-circle-outline.svg';
import { Dialogs } from '../core/dialogs/dialogs';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';

const slides = ['slide1', 'slide11', 'slide12', 'slide13', 'slide14', 'slide15', 'slide16', 'slide17', 'slide18', 'slide19'];

/** Ten pictures about the business, one after the other. */
@Component({
  selector: 'app-pop-up-modal',
  imports: [IonIcon, LabelNamePipe],
  host: { role: 'main' },
  template: `
    <h1>About Velmora</h1>
    <button type="button" class="close" [attr.aria-label]="'Close' | labelname" (click)="close()"><ion-icon name="close" aria-hidden="true" /></button>
    <div class="track" #track tabindex="0" [attr.aria-label]="'Pictures' | labelname" role="region" (scroll)="follow()">
      @for (slide of slides; track slide) {
        <img [src]="'assets/popup/' + slide + '.jpg'" [alt]="'Picture ' + ($index + 1)" />
      }
    </div>
    <div class="foot">
      <span>
        @if (current() > 0) {
          <button type="button" [attr.aria-label]="'Previous' | labelname" (click)="show(current() - 1)"><ion-icon name="caret-back-circle-outline" aria-hidden="true" /></button>
        }
      </span>
      <p aria-live="polite">{{ current() + 1 }}/{{ slides.length }}</p>
      @if (isLast()) {
        <button type="button" (click)="close()">Close</button>
      } @else {
        <button type="button" [attr.aria-label]="'Next' | labelname" (click)="show(current() + 1)"><ion-icon name="play-circle-outline" aria-hidden="true" /></button>
      }
    </div>
  `,
  styles: `
    :host { display: flex; flex-direction: column; background: var(--brand); color: var(--on-brand); }
    h1 { padding: calc(var(--s4) + var(--ion-safe-area-top, 0px)) 64px var(--s2) var(--gutter); font: var(--t-title); }
    .close { position: absolute; top: calc(4px + var(--ion-safe-area-top, 0px)); right: var(--s1); }
    .track {
      flex: 1;
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: 100%;
      min-height: 0;
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    img { width: 100%; height: 100%; min-height: 0; object-fit: contain; scroll-snap-align: center; }
    .foot { display: grid; grid-template-columns: 1fr 2fr 1fr; align-items: center; justify-items: center; padding-bottom: var(--ion-safe-area-bottom, 0px); }
    button {
      display: grid;
      place-items: center;
      min-width: var(--touch);
      height: var(--touch);
      border: 0;
      background: none;
      color: inherit;
      font: var(--t-strong);
    }
    ion-icon { font-size: 32px; }
  `,
})
export class PopUpModalPage {
  private readonly dialogs = inject(Dialogs);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  protected readonly slides = slides;
  protected readonly current = signal(0);
  protected readonly isLast = computed(() => this.current() >= slides.length - 1);

  constructor() {
    addIcons({ caretBackCircleOutline, close, playCircleOutline });
  }

  protected show(slide: number): void {
    const { clientWidth } = this.track().nativeElement;
    this.track().nativeElement.scrollTo({ left: slide * clientWidth, behavior: matchMedia('(prefers-reduced-motion: reduce)').matches ? 'auto' : 'smooth' });
  }

  protected follow(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    this.current.set(Math.round(scrollLeft / clientWidth) || 0);
  }

  protected close(): Promise<void> {
    return this.dialogs.close({ dismissed: true });
  }
}
