import { afterEveryRender, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import refresh from 'ionicons/refresh.svg';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { partFailed } from '../feedback/missing-files';
import { addIcons, IonIcon } from './icons';

/** Stands where data would be when it could not be had. */
@Component({
  selector: 'app-try-again',
  imports: [IonButton, IonIcon],
  host: { role: 'status', '[class.band]': 'isSmall()' },
  template: `
    <p>{{ line() }}</p>
    <ion-button [fill]="isSmall() ? 'clear' : 'outline'" (click)="tryAgain()">
      <ion-icon slot="start" name="refresh" aria-hidden="true" />{{ button() }}
    </ion-button>
  `,
  styles: `
    :host { display: block; padding: 64px var(--gutter); text-align: center; text-wrap: balance; }
    :host(.band) { padding-block: var(--s4) var(--s1); text-align: start; text-wrap: wrap; }
    p { overflow-wrap: anywhere; }
    ion-button { margin-top: var(--s4); }
    :host(.band) ion-button { --padding-start: 0; --padding-end: var(--s2); margin-top: var(--s1); }
    :host(.band) ion-icon { margin-inline-start: 0; }
  `,
})
export class TryAgainComponent {
  private readonly labels = inject(LabelService);
  private readonly text = ownTexts({ ...partFailed, 'app.load.failed': '{0} could not be loaded.', 'app.load.again': 'Try again' });
  private readonly screenTitle = signal('');

  /** Title of the card that it fills; without one it fills the screen and names that. */
  readonly card = input('');
  /** It fills neither, but ends what is there, such as a list. */
  readonly part = input(false);
  readonly again = output();

  protected readonly isSmall = computed(() => this.part() || !!this.card());
  protected readonly line = computed(() => {
    const title = this.part() ? '' : this.card() || this.screenTitle();
    return title ? this.text('app.load.failed').replace('{0}', () => title) : this.text('app.part.failed');
  });
  protected readonly button = computed(() => this.text('app.load.again'));

  constructor() {
    addIcons({ refresh });
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterEveryRender({
      read: () => this.screenTitle.set(element.closest('.ion-page')?.querySelector('ion-title h1')?.textContent.trim() ?? ''),
    });
  }

  /** What has kept the data away may have kept the texts away, too. */
  protected tryAgain(): void {
    this.again.emit();
    this.labels.fetchMissing();
  }
}
