import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { withDashboardSettings } from './dashboard-settings';
import { DashboardService, type CountTable, type DashboardModel } from './dashboard-service';

interface CountScreen {
  call: 'getDownline' | 'getForthComming';
  headerWhileLoading: boolean;
  /** By the page code of the address; without one the first counts. */
  tables: Record<string, { title: string; read: (data: DashboardModel) => CountTable | undefined }>;
}

const countScreens = {
  today: {
    call: 'getDownline',
    headerWhileLoading: false,
    tables: {
      todayDownline12: {
        title: 'dashboard.moreinformation.todaysDownlinedetails',
        read: (data) => data.BinaryDownlineListToday?.dataTableBinaryDownlineTodays,
      },
      todayGenDownline3: {
        title: 'dashboard.moreinformation.todaysgenerationdownline',
        read: (data) => data.GenerationdownlineListToday?.dataTableGenerationTodays,
      },
    },
  },
  total: {
    call: 'getDownline',
    headerWhileLoading: true,
    tables: {
      totalDownline12: {
        title: 'dashboard.moreinformation.totaldownlinedetails',
        read: (data) => data.BinaryDownlineListTotal?.dataTableBinaryDownlineTotal,
      },
      totalGenDownline3: {
        title: 'dashboard.moreinformation.totaldownlinedetails',
        read: (data) => data.GenerationdownlineListTotal?.dataTableGenerationTotal,
      },
    },
  },
  forthComing: {
    call: 'getForthComming',
    headerWhileLoading: true,
    tables: {
      '': { title: 'Dashboard.DashboardSettingsModel.ForthComingPayoutcounts', read: (data) => data.appForthComingPayout },
    },
  },
} satisfies Record<string, CountScreen>;

/** The first record of one of the server's tables: each figure under the name that the server gives it, in the server's order. */
@Component({
  selector: 'app-counts',
  imports: [AppHeaderComponent, IonContent, LabelNamePipe, NoRecordFoundComponent, WaitingComponent],
  template: `
    @if (screen.headerWhileLoading || entry.ready() || entry.failed()) {
      <app-app-header [backButton]="true" [toShowTitle]="entry.labelled()" [titleText]="table.title" />
    } @else {
      <div class="place-of-header"></div>
    }
    <ion-content>
      @if (!entry.ready()) {
        <app-waiting [entry]="entry" [rows]="6" />
      } @else if (counts().length) {
        <dl>
          @for (count of counts(); track count[0]) {
            <div>
              <dt>{{ count[0] | labelname }}</dt>
              <dd>{{ count[1] }}</dd>
            </div>
          }
        </dl>
      } @else {
        <no-record-found />
      }
    </ion-content>
  `,
  styles: `
    .place-of-header { height: calc(56px + var(--ion-safe-area-top, 0px)); background: var(--brand); }
    dl { background: var(--surface); border-bottom: 1px solid var(--line); }
    dl > div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: var(--s4);
      min-height: 64px;
      margin-inline-start: var(--gutter);
      padding: var(--s2) var(--gutter) var(--s2) 0;
    }
    @media (min-width: 700px) {
      dl > div { margin-inline-end: var(--gutter); padding-inline-end: 0; }
    }
    dl > div + div { border-top: 1px solid var(--line); }
    dt { flex: 1 1 min-content; max-width: 100%; overflow-wrap: break-word; }
    dd { margin-inline-start: auto; font: var(--t-title); white-space: nowrap; }
  `,
})
export class CountsPage {
  private readonly dashboard = inject(DashboardService);
  private readonly ask = withDashboardSettings();
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly screen: CountScreen = countScreens[this.route.data['counts'] as keyof typeof countScreens];
  protected readonly table = this.screen.tables[this.route.queryParams['page']] ?? Object.values(this.screen.tables)[0];
  protected readonly entry = screenEntry([LabelGroup.MoreInformation], { load: () => this.ask(this.dashboard[this.screen.call]), once: true });
  protected readonly counts = computed(() => Object.entries(this.table.read(this.entry.data() ?? {})?.[0] ?? {}));

  constructor() {
    if (this.screen.headerWhileLoading) inject(Values).isDataLoadedOnPage = true;
  }
}
