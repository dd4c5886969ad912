/*
 * Shows one of three lists of ranks, chosen by the route's data. The chosen RankList supplies the
 * title, label group, server call, heading and rows, so the component itself has no case for each
 * list. On entry, screenEntry runs the delayed load, which restarts the paged list; that list then
 * calls load for its rows.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { RecordCardComponent, type RecordRow } from '../../core/widgets/record-card';
import { titleCase } from '../../core/widgets/title-case';
import { LabelGroup } from '../../labels/label-group';
import type { RankDetailRow, RankQualificationRow } from './qualification-records';
import { QualificationService } from './qualification-service';

/**
 * All fields are optional because the qualification rows and the detail rows have only RankName in
 * common.
 */
type Rank = Partial<RankQualificationRow & RankDetailRow>;

interface RankList {
  title: string;
  labels: LabelGroup;
  /**
   * Takes the service as an argument because rankLists is built when the module loads, where
   * nothing can be injected.
   */
  load: (service: QualificationService) => ReturnType<QualificationService['getRankQualificationReport'] | QualificationService['getRankDetails']>;
  name: (rank: Rank) => string;
  /**
   * A row's text is either a field name or a function. The details list uses a function that cuts
   * 'day time' at the first space to 'day', and gives '-' for a missing or empty value.
   */
  rows: RecordRow<Rank>[];
}

/**
 * The part that the qualification and bonus lists share; each adds its own title and call.
 */
const qualification = {
  labels: LabelGroup.rankqualificationreport,
  name: ({ RankName }: Rank) => RankName ?? '',
  rows: [
    { label: 'admin.customerreport.qualificationdate', text: 'TransactionDate' },
    { label: 'member.rankstatus', text: 'RankStatus' },
  ] satisfies RecordRow<Rank>[],
};

/**
 * The keys are the values that routes.ts passes as ranks. That file types them as plain strings,
 * so rename a key in both places.
 */
const rankLists = {
  qualification: { ...qualification, title: 'admin.rankqualificationreport', load: (service) => service.getRankQualificationReport() },
  bonus: { ...qualification, title: 'admin.payoutreports.rankbonusqualificationreport', load: (service) => service.getRankBonusQualificationReport() },
  details: {
    title: 'rankDetail.Title',
    labels: LabelGroup.rankDetail,
    load: (service) => service.getRankDetails(),
    // Only this list changes the case of the rank name; the other two show it as received.
    name: ({ RankName }) => titleCase(RankName ?? ''),
    rows: [{ label: 'rankDetail.RQ_Datetime', text: ({ RQ_DateTime }) => (RQ_DateTime ?? '').split(' ')[0] || '-' }],
  },
} satisfies Record<string, RankList>;

/** The ranks that the member has reached. They are asked for once, a moment after the texts. */
@Component({
  selector: 'app-rank-list',
  imports: [AppHeaderComponent, RecordCardComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header [titleText]="ranks.title" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [refresher]="false" [counts]="false">
      <app-record-card *reportRow="let rank of list" [record]="rank" [rows]="ranks.rows">
        <span head>{{ ranks.name(rank) }}</span>
      </app-record-card>
    </app-report>
  `,
})
export class RankPage {
  private readonly service = inject(QualificationService);
  /**
   * The route must supply a key of rankLists, since the cast checks nothing at run time. This
   * field has to stay above entry, which reads its labels while the class is being built.
   */
  protected readonly ranks: RankList = rankLists[inject(ActivatedRoute).snapshot.data['ranks'] as keyof typeof rankLists];

  protected readonly list = new PagedList<Rank>(() => this.load());
  protected readonly entry = screenEntry([this.ranks.labels], {
    once: true,
    load: async (run) => {
      // Waits half a second before the rows are asked for.
      await new Promise((ready) => setTimeout(ready, 500));
      // The run may have been aborted during the wait, in which case no request is sent.
      if (!run.aborted) await this.list.restart();
    },
  });

  private async load() {
    const outcome = await this.ranks.load(this.service);
    if (!outcome.ok) return outcome;
    // Rank details come as an array, the other two lists inside levelReportList. Null data gives
    // undefined rows. The answer holds the whole list, so there are no more pages to ask for.
    return success({ rows: Array.isArray(outcome.data) ? outcome.data : outcome.data?.levelReportList, more: false });
  }
}
