import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { PictureDirective } from '../core/widgets/picture';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { DashboardService, type RecentJoiningRow } from './dashboard-service';

/** Who has joined the member's network of late. */
@Component({
  selector: 'app-dashboard-recent-joining',
  imports: [AppHeaderComponent, IonContent, IonItem, IonLabel, IonList, LabelNamePipe, NoRecordFoundComponent, PictureDirective, WaitingComponent],
  template: `
    <app-app-header [backButton]="true" [toShowTitle]="entry.labelled()" titleText="Dashboard.DashboardSettingsModel.RecentJoining" />
    <ion-content>
      @if (!entry.ready()) {
        <app-waiting [entry]="entry" [rows]="10" />
      } @else if (entry.data()?.length) {
        <ion-list>
          @for (member of entry.data(); track $index) {
            <ion-item>
              <figure slot="start">
                <img [appPicture]="picture(member)" alt="" loading="lazy" />
                <figcaption>{{ member.MemstatusName }}</figcaption>
              </figure>
              <ion-label>
                <h2>{{ member.MemberName }}{{ member.ID ? ' (' + member.ID + ')' : '' }}</h2>
                <p>{{ 'DOJ' | labelname }}: {{ member.MemberJoiningdate }}</p>
                <p>{{ 'Account.Fields.City' | labelname }}: {{ member.City }}</p>
              </ion-label>
            </ion-item>
          }
        </ion-list>
      } @else {
        <no-record-found />
      }
    </ion-content>
  `,
  styles: `
    figure { width: 4rem; margin-inline-end: var(--s3); text-align: center; }
    img { width: 48px; height: 48px; border-radius: 50%; object-fit: cover; }
    figcaption { font: var(--t-tag); color: var(--soft); overflow-wrap: anywhere; }
    h2 { font: var(--t-strong); overflow-wrap: anywhere; }
    p { font: var(--t-small); color: var(--soft); }
  `,
})
export class RecentJoiningPage {
  private readonly dashboard = inject(DashboardService);
  private readonly values = inject(Values);

  protected readonly entry = screenEntry([LabelGroup.Dashboard, LabelGroup.MoreInformation], { load: () => this.dashboard.getRecentJoinings(), once: true });

  protected picture({ recentjoinImgpath }: RecentJoiningRow): string {
    return recentjoinImgpath ? this.values.getBaseUrl() + recentjoinImgpath.replace(/^~?\/+/, '') : '';
  }
}
