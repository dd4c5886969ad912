import { Component, inject, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { success, type Outcome } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { MarkupPipe } from '../core/widgets/markup-pipe';
import { NoRecordFoundComponent } from '../core/widgets/no-record-found';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { mediumMoment, type NewsComment, type NewsDetail, type NewsRow } from './content-records';
import { ContentService } from './content-service';

/** So much of a comment shows before the member wants more. */
const preview = 30;

/** One item of the news, with what its readers say. */
@Component({
  selector: 'app-news-details',
  imports: [
    AppHeaderComponent, IonContent, LabelNamePipe, MarkupPipe, NoRecordFoundComponent, SectionTitleComponent, WaitingComponent,
  ],
  templateUrl: './news-details-page.html',
  styles: `
    h2 { font: var(--t-title); overflow-wrap: anywhere; }
    .body { overflow-wrap: anywhere; }
    .comment + .comment { margin-top: var(--s3); padding-top: var(--s3); border-top: 1px solid var(--line); }
    .comment > * { overflow-wrap: anywhere; }
    h3 { font: var(--t-strong); }
    .comment .link { min-height: 0; padding-block: 12px; margin-block: -12px; }
  `,
})
export class NewsDetailsPage {
  private readonly content = inject(ContentService);
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);
  private readonly row = inject(Navigator).state<{ newsData: NewsRow }>().newsData;

  protected readonly entry = screenEntry([LabelGroup.News], { load: (run) => this.load(run), once: true });
  protected readonly news = linkedSignal(() => this.entry.data());
  /** Comments that show whole. */
  protected readonly open = signal<readonly NewsComment[]>([]);
  protected readonly preview = preview;
  protected readonly written = (text: string) => writeMoment(text, mediumMoment);

  /** Where the server has nothing to read, it may say why. */
  private async load(run: AbortSignal): Promise<Outcome<NewsDetail | undefined>> {
    if (!this.row) return success(undefined);
    const outcome = await this.content.getNewsDetail(this.row.Id);
    if (!outcome.ok && !outcome.refused) return outcome;
    if (!run.aborted) this.feedback.showSuccessToast(outcome.ok ? outcome.data.message : outcome.text);
    return success(outcome.ok ? outcome.data.news : undefined);
  }

  protected toggle(comment: NewsComment): void {
    this.open.update((open) => (open.includes(comment) ? open.filter((each) => each !== comment) : [...open, comment]));
  }

  protected async addComment({ Id: newsId }: NewsDetail): Promise<void> {
    const comment = import('./add-comment-page').then((file) => file.AddCommentPage);
    await this.dialogs.open(comment, { newsId, commented: (news: NewsDetail) => this.news.set(news) }, { cssClass: 'news-comment' });
  }
}
