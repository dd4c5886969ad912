import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import locationOutline from 'ionicons/location-outline.svg';
import timeOutline from 'ionicons/time-outline.svg';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { PictureDirective } from '../core/widgets/picture';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { type EventRecord, mediumMoment } from './content-records';

/** An event in full, as the list had it. */
@Component({
  selector: 'app-event-details',
  imports: [AppHeaderComponent, IonContent, IonIcon, LabelNamePipe, NoRecordFoundComponent, PictureDirective],
  template: `
    <app-app-header titleText="eventDetail.title" [toShowTitle]="entry.labelled()" [backButton]="true" />
    <ion-content>
      @if (event; as event) {
        <img [appPicture]="event.ImageUrl" instead="assets/event.svg" alt="" />
        <section class="band stack">
          <h2>{{ event.Name }}</h2>
          <p>{{ 'eventdetails.label.organisedby' | labelname }} <b>{{ event.orgniser }}</b></p>
          <p class="fact">
            <ion-icon name="time-outline" aria-hidden="true" /><span><b>{{ 'eventdetails.label.datetime' | labelname }}</b><br />{{ written }}</span>
          </p>
          <p class="fact">
            <ion-icon name="location-outline" aria-hidden="true" /><span><b>{{ 'eventdetails.label.location' | labelname }}</b><br />{{ event.venu }}</span>
          </p>
        </section>
        <section class="band stack">
          <h3>{{ 'Short Description' | labelname }}:</h3>
          <p>{{ event.ShortDesc }}</p>
          <h3>{{ 'eventdetails.label.description' | labelname }}:</h3>
          <p>{{ event.LongDesc }}</p>
        </section>
      } @else {
        <no-record-found />
      }
    </ion-content>
  `,
  styles: `
    img { display: block; width: 100%; max-height: 240px; background: var(--picture); object-fit: contain; }
    section { overflow-wrap: anywhere; }
    h2 { font: var(--t-title); }
    h3, b { font: var(--t-strong); }
    .fact { display: flex; gap: var(--s3); }
    ion-icon { flex: none; font-size: 24px; color: var(--soft); }
  `,
})
export class EventDetailsPage {
  protected readonly event = inject(Navigator).state<{ eventData: EventRecord }>().eventData;
  protected readonly written = writeMoment(this.event?.date ?? '', mediumMoment);
  protected readonly entry = screenEntry([LabelGroup.Event], { once: true });

  constructor() {
    addIcons({ locationOutline, timeOutline });
  }
}
