import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import type { Outcome } from '../core/server/reply';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { SkeletonListComponent } from '../core/widgets/skeleton-list';
import { TryAgainComponent } from '../core/widgets/try-again';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { Beside } from './recharge-provider-service';

/** A list that comes whole, and what a text leaves of it. */
export class SearchedList<T> {
  private readonly feedback = inject(CommonUtilityService);
  private readonly all = signal<readonly T[]>([]);
  readonly state = signal<'loading' | 'failed' | 'loaded'>('loading');
  readonly text = signal('');
  /** The sign of the currency that its amounts are in. */
  readonly currency = signal('');
  readonly shown = computed(() => {
    const text = this.text().trim().toLocaleLowerCase();
    return text ? this.all().filter((each) => this.textsOf(each).some((own) => own.toLocaleLowerCase().includes(text))) : this.all();
  });

  constructor(
    private readonly ask: () => Promise<Outcome<Beside<T[]>>>,
    /** Texts by which an entry is found. */
    private readonly textsOf: (entry: T) => string[],
  ) {}

  async load(): Promise<void> {
    this.state.set('loading');
    const outcome = await this.ask();
    this.state.set(outcome.ok ? 'loaded' : 'failed');
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    this.all.set(outcome.data.result);
    this.currency.set(outcome.data.beside);
  }
}

/** Shows such a list under a search field. */
@Component({
  selector: 'app-searched-list',
  imports: [IonButton, IonItem, IonLabel, IonList, IonSearchbar, LabelNamePipe, NoRecordFoundComponent, SkeletonListComponent, TryAgainComponent],
  template: `
    <ion-searchbar [placeholder]="placeholder() && (placeholder() | labelname)" [value]="list().text()" (ionInput)="list().text.set($event.detail.value ?? '')" />
    @switch (list().state()) {
      @case ('loading') {
        <app-skeleton-list />
      }
      @case ('failed') {
        <app-try-again (again)="list().load()" />
      }
      @default {
        <ion-list>
          @for (entry of list().shown(); track $index) {
            @if (action(); as action) {
              <ion-item>
                <ion-label>{{ nameOf()(entry) }}<p>{{ noteOf()(entry) }}</p></ion-label>
                <ion-button slot="end" fill="outline" (click)="choose.emit(entry)">{{ action | labelname }}</ion-button>
              </ion-item>
            } @else {
              <ion-item button [detail]="true" (click)="choose.emit(entry)">
                <ion-label>
                  {{ nameOf()(entry) }}
                  @for (note of noteOf()(entry).split(lineEnd); track $index) {
                    <p>{{ note }}</p>
                  }
                </ion-label>
              </ion-item>
            }
          } @empty {
            <no-record-found />
          }
        </ion-list>
      }
    }
  `,
  styles: `
    :host { display: block; }
    ion-label { white-space: normal; overflow-wrap: anywhere; }
    ion-list:has(no-record-found) { background: none; }
  `,
})
export class SearchedListComponent<T> {
  readonly list = input.required<SearchedList<T>>();
  readonly nameOf = input.required<(entry: T) => string>();
  /** Lines below the name. */
  readonly noteOf = input<(entry: T) => string>(() => '');
  readonly placeholder = input('sevenspikes.smartproductcollections.admin.categorysettings.searchhere');
  /** Label key of a button for each entry; without it the whole row is one. */
  readonly action = input('');
  readonly choose = output<T>();
  protected readonly lineEnd = '\n';
}
