/*
 * Shows a list of links and opens the tapped one through InstalledApp. The screen entry starts the
 * loading: after a pause it restarts the paged list, whose rows come from `load()`, which asks
 * ContentService and passes them on as one final page.
 */
import { Component, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import openOutline from 'ionicons/open-outline.svg';
import { InstalledApp } from '../core/device/installed-app';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { titleCase } from '../core/widgets/title-case';
import { LabelGroup } from '../labels/label-group';
import type { TrainingLink } from './content-records';
import { ContentService } from './content-service';

/** Pages of the web from which members learn. They are asked for a moment after the texts, once. */
@Component({
  selector: 'app-training-module-page',
  imports: [AppHeaderComponent, IonIcon, IonItem, IonLabel, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="training.Title" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [refresher]="false" [counts]="false">
      <ion-item *reportRow="let link of list" button [detail]="false" (click)="app.openPage(link.Link)">
        <ion-label>
          <h2>{{ titleCase(link.Name) }}</h2>
          <p>{{ link.Link }}</p>
        </ion-label>
        <ion-icon slot="end" name="open-outline" aria-hidden="true" />
      </ion-item>
    </app-report>
  `,
  styles: `
    ion-label { white-space: normal; overflow-wrap: anywhere; }
    h2 { font: var(--t-strong); }
  `,
})
export class TrainingModulePage {
  private readonly content = inject(ContentService);
  protected readonly app = inject(InstalledApp);
  protected readonly titleCase = titleCase;

  protected readonly list = new PagedList<TrainingLink>(() => this.load());
  protected readonly entry = screenEntry([LabelGroup.training], {
    once: true,
    load: async (run) => {
      // The timer is not cancelled when the run is aborted during this half second, so the signal
      // is looked at afterwards. Without that check the list would be restarted for a run that has
      // ended.
      await new Promise((ready) => setTimeout(ready, 500));
      if (!run.aborted) await this.list.restart();
    },
  });

  constructor() {
    // The template asks for this icon by its name, so it is registered in the constructor, before
    // the first rendering.
    addIcons({ openOutline });
  }

  private async load() {
    const outcome = await this.content.training();
    // A failure passes through unchanged, for the list to deal with. The answer holds all links at
    // once, so `more: false` tells the list that no page follows, even when there are no rows.
    return outcome.ok ? success({ rows: outcome.data, more: false }) : outcome;
  }
}
