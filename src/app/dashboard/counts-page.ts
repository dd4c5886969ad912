import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { screenEntry } from '../core/screen/screen-entry';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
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
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, NoRecordFoundComponent],
  template: `
    @if (screen.headerWhileLoading || entry.ready()) {
      <app-app-header [backButton]="true" [toShowTitle]="entry.ready()" [titleText]="table.title" />
    } @else {
      <div class="place-of-header"></div>
    }
    <ion-content>
      @if (!entry.ready()) {
        <app-custom-loader />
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
    dl > div { display: flex; align-items: center; justify-content: space-between; gap: var(--s4); min-height: 64px; margin-inline-start: var(--gutter); padding: var(--s2) var(--gutter) var(--s2) 0; }
    dl > div + div { border-top: 1px solid var(--line); }
    dt { min-width: 0; overflow-wrap: anywhere; }
    dd { font: var(--t-title); white-space: nowrap; }
  `,
})
export class CountsPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly dashboard = inject(DashboardService);
  private readonly ask = withDashboardSettings();
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly screen: CountScreen = countScreens[this.route.data['counts'] as keyof typeof countScreens];
  protected readonly table = this.screen.tables[this.route.queryParams['page']] ?? Object.values(this.screen.tables)[0];
  protected readonly counts = signal<[name: string, figure: string | number | null][]>([]);
  protected readonly entry = screenEntry([LabelGroup.MoreInformation], { load: (run) => this.load(run), once: true });

  constructor() {
    if (this.screen.headerWhileLoading) inject(Values).isDataLoadedOnPage = true;
  }

  ionViewWillEnter(): void {
    void this.entry.enter();
  }

  private async load(run: AbortSignal): Promise<void> {
    const reply = await this.ask(this.dashboard[this.screen.call]);
    if (run.aborted) return;
    if (reply.ok) this.counts.set(Object.entries(this.table.read(reply.data)?.[0] ?? {}));
    else this.commonService.showErrorToast(reply.text);
  }
}
