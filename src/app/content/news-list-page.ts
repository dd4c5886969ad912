import { Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { PagedList, type Place } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { LabelGroup } from '../labels/label-group';
import { mediumMoment, type NewsRow } from './content-records';
import { ContentService } from './content-service';

/** What the company has to tell, the newest first. */
@Component({
  selector: 'app-news-list',
  imports: [AppHeaderComponent, IonItem, IonLabel, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="app.menu.news" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [refresher]="false" [counts]="false">
      <ion-item *reportRow="let news of list" button [detail]="true" (click)="navigator.forward('/news-details', { newsData: news })">
        <ion-label>
          <h2>{{ news.Title }}</h2>
          <p>{{ written(news.CreatedOn) }}</p>
          <p class="short">{{ news.Short }}</p>
        </ion-label>
      </ion-item>
    </app-report>
  `,
  styles: `
    ion-label { white-space: normal; }
    h2 { font: var(--t-strong); }
    .short {
      display: -webkit-box;
      margin-top: var(--s1);
      overflow: hidden;
      color: var(--text);
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      line-clamp: 2;
    }
  `,
})
export class NewsListPage {
  private readonly content = inject(ContentService);
  private readonly pageLength = inject(Values).recordPerPageCount;
  protected readonly navigator = inject(Navigator);

  protected readonly list = new PagedList<NewsRow>((place) => this.load(place));
  protected readonly entry = screenEntry([LabelGroup.News], { load: () => this.list.renew() });
  protected readonly written = (text: string) => writeMoment(text, mediumMoment);

  private async load({ page }: Place) {
    const nothing = { HasNextPage: false, HasPreviousPage: false, LastItem: 0 };
    const outcome = await this.content.getNewsList({ ...nothing, PageNumber: page + 1, PageSize: this.pageLength, TotalItems: 0, TotalPages: 0 });
    return outcome.ok ? success({ rows: outcome.data.news }) : outcome;
  }
}
