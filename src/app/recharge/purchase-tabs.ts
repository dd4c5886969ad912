import { Component, inject, input, signal } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Navigator } from '../core/navigation/navigator';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** Which of two tabs shows: "1" to buy something, "2" for what was bought before. */
export class PurchaseTabs {
  /** Who has paid is led here to look among the earlier purchases. */
  readonly current = signal<'1' | '2'>(inject(Navigator).state<{ showsHistory: true }>().showsHistory ? '2' : '1');
  private isReturning = false;

  /** Call it when the screen is entered, where coming back starts with the first tab. */
  enter(): void {
    if (this.isReturning) this.current.set('1');
    this.isReturning = true;
  }
}

@Component({
  selector: 'app-purchase-tabs',
  imports: [IonSegment, IonSegmentButton, LabelNamePipe],
  template: `
    <nav>
      <ion-segment [value]="tabs().current()" (ionChange)="tabs().current.set($event.detail.value === '2' ? '2' : '1')">
        <ion-segment-button value="1">{{ first() | labelname }}</ion-segment-button>
        <ion-segment-button value="2">{{ 'admin.recurringpayments.history' | labelname }}</ion-segment-button>
      </ion-segment>
    </nav>
  `,
  styles: `
    :host { flex: none; }
    nav { background: var(--surface); border-bottom: 1px solid var(--line); }
  `,
})
export class PurchaseTabsComponent {
  readonly tabs = input.required<PurchaseTabs>();
  /** Label key of the first tab. */
  readonly first = input.required<string>();
}
