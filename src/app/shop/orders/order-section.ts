/*
 * Folds a part of an order under a heading that shows its name and an optional detail. A tap flips
 * one signal, which drives the expandable body, the chevron and the expanded state told to screen
 * readers.
 */
import { Component, input, signal } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import chevronDown from 'ionicons/chevron-down.svg';
import chevronUp from 'ionicons/chevron-up.svg';
import { ExpandableComponent } from '../../core/widgets/expandable';
import { addIcons, IonIcon } from '../../core/widgets/icons';

/** A part of an order that opens with a tap on its name. */
@Component({
  selector: 'app-order-section',
  imports: [ExpandableComponent, IonIcon, IonItem, IonList],
  template: `
    <ion-list>
      <ion-item button [detail]="false" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
        <div class="priced"><span>{{ name() }}</span><span class="value">{{ detail() }}</span></div>
        <ion-icon slot="end" [name]="isOpen() ? 'chevron-up' : 'chevron-down'" aria-hidden="true" />
      </ion-item>
    </ion-list>
    <app-expandable [expanded]="isOpen()"><ng-content /></app-expandable>
  `,
  styles: `
    :host { display: block; margin-top: var(--s6); }
    app-expandable { margin-top: -1px; }
  `,
})
export class OrderSectionComponent {
  /**
   * Starts closed and belongs to this section alone, so opening one leaves the others as they are.
   */
  protected readonly isOpen = signal(false);

  readonly name = input.required<string>();
  /**
   * Optional: without it the value beside the name stays blank.
   */
  readonly detail = input('');

  constructor() {
    // Both chevrons are needed from the start, as a tap swaps one for the other.
    addIcons({ chevronDown, chevronUp });
  }
}
