import { Component, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import checkmarkCircle from 'ionicons/checkmark-circle.svg';
import closeCircle from 'ionicons/close-circle.svg';
import happy from 'ionicons/happy.svg';
import sad from 'ionicons/sad.svg';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { Award, Business, Reward } from './dashboard-service';

interface DatedRow {
  name: string;
  date: string;
  /** How a goal stands: a sign for the eye and a word for the ear. */
  mark?: { icon: string; tone: 'good' | 'bad'; word: string };
}

export const awardRow = ({ AchivStatusName, OfferName, OAT_AchDt }: Award): DatedRow => ({
  name: OfferName,
  date: OAT_AchDt,
  mark:
    AchivStatusName === 'Qualified'
      ? { icon: 'happy', tone: 'good', word: 'Qualified' }
      : { icon: 'sad', tone: 'bad', word: 'Not qualified' },
});

export const businessRow = ({ BussinessName, BussinessProcessDate }: Business): DatedRow => ({
  name: BussinessName,
  date: BussinessProcessDate,
});

export const rewardRow = ({ AchivStatus, OfferName, OAT_AchDt }: Reward): DatedRow => ({
  name: OfferName,
  date: OAT_AchDt,
  mark: AchivStatus
    ? { icon: 'checkmark-circle', tone: 'good', word: 'Reached' }
    : { icon: 'close-circle', tone: 'bad', word: 'Not reached' },
});

/** A list of names with their dates; without any, the place of those to come. */
@Component({
  selector: 'app-dated-rows',
  imports: [IonIcon, IonItem, IonLabel, IonList, IonSkeletonText, LabelNamePipe],
  template: `
    <ion-list>
      @for (row of rows(); track $index) {
        <ion-item>
          @if (row.mark; as mark) {
            <ion-icon slot="start" [name]="mark.icon" [class]="mark.tone" [attr.aria-hidden]="null" [attr.aria-label]="mark.word | labelname" />
          }
          <ion-label>
            <h3 [class.capitalised]="capitalised()">{{ row.name }}</h3>
            <p>{{ row.date }}</p>
          </ion-label>
        </ion-item>
      } @empty {
        @for (place of [].constructor(places()); track $index) {
          <ion-item class="place"><ion-skeleton-text [animated]="true" /></ion-item>
        }
      }
    </ion-list>
  `,
  styles: `
    :host { display: block; }
    ion-icon[slot='start'] { margin-inline-end: 14px; font-size: 28px; }
    ion-icon.good { color: var(--good); }
    ion-icon.bad { color: var(--bad); }
    h3 { font: var(--t-strong); }
    .capitalised { text-transform: capitalize; }
    p { font: var(--t-small); color: var(--soft); }
    .place { --min-height: 70px; }
    ion-skeleton-text { width: 55%; height: 16px; }
  `,
})
export class DatedRowsComponent {
  readonly rows = input<readonly DatedRow[]>([]);
  readonly capitalised = input(false);
  readonly places = input(3);

  constructor() {
    addIcons({ checkmarkCircle, closeCircle, happy, sad });
  }
}
