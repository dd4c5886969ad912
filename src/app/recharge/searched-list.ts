import { Component, computed, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { firstText, type Outcome } from '../core/server/reply';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { Beside } from './recharge-provider-service';

/** A list that comes whole, and what a text leaves of it. */
export class SearchedList<T> {
  readonly entry = screenEntry<Beside<T[]>>([], { when: 'told', load: () => this.ask() });
  readonly text = signal('');
  /** The sign of the currency that its amounts are in. */
  readonly currency = computed(() => this.entry.data()?.beside ?? '');
  readonly shown = computed(() => {
    const all = this.entry.data()?.result ?? [];
    const text = this.text().trim().toLocaleLowerCase();
    return text ? all.filter((each) => this.textsOf(each).some((own) => firstText(own).toLocaleLowerCase().includes(text))) : all;
  });

  constructor(
    private readonly ask: () => Promise<Outcome<Beside<T[]>>>,
    /** Texts by which an entry is found. */
    private readonly textsOf: (entry: T) => (string | null | undefined)[],
  ) {}
}

/** Shows such a list under a search field. */
@Component({
  selector: 'app-searched-list',
  imports: [IonButton, IonItem, IonLabel, IonList, IonSearchbar, LabelNamePipe, NoRecordFoundComponent, WaitingComponent],
  template: `
    <div class="search">
      <ion-searchbar [placeholder]="placeholder() && (placeholder() | labelname)" [value]="list().text()" (ionInput)="list().text.set($event.detail.value ?? '')" />
    </div>
    @if (list().entry.ready()) {
      <ion-list>
        @for (entry of list().shown(); track $index) {
          @if (action(); as action) {
            <ion-item>
              <ion-label>{{ nameOf()(entry) }}<p>{{ noteOf()(entry) }}</p></ion-label>
              <ion-button slot="end" fill="outline" (click)="choose.emit(entry)">{{ action }}</ion-button>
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
    } @else {
      <app-waiting [entry]="list().entry" [rows]="10" />
    }
  `,
  styles: `
    :host { display: block; }
    .search { padding: 0 var(--gutter) var(--s3); }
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
  /** What a button for each entry says; without it the whole row is one. */
  readonly action = input('');
  readonly choose = output<T>();
  protected readonly lineEnd = '\n';
}
