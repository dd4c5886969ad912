import { Component, inject, input, signal } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { Navigator } from '../core/navigation/navigator';
import type { PagedList } from '../core/report/paged-list';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { RechargeHistoryRecord } from './recharge-types';

/** Which of two tabs shows: "1" to buy something, "2" for what was bought before. */
export class PurchaseTabs {
  private readonly navigator = inject(Navigator);
  readonly current = signal<'1' | '2'>('1');

  constructor(
    private readonly history: PagedList<RechargeHistoryRecord>,
    /** Coming back shows the tab as it was left. */
    private readonly staysOpen = false,
  ) {}

  /** Call it when the screen is entered. Who has paid is led here to look among the earlier purchases, which are asked for again then. */
  enter(isLoaded: boolean): void {
    const { showsHistory } = this.navigator.state<{ showsHistory: true }>();
    if (showsHistory || !this.staysOpen) this.current.set(showsHistory ? '2' : '1');
    if (showsHistory && isLoaded) void this.history.restart();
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
