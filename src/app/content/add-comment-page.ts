import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { form, FormField, maxLength, type SchemaPath, submit, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { serverError } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import type { NewsDetail } from './content-records';
import { ContentService } from './content-service';

function filled(field: SchemaPath<string>, missing: string): void {
  validate(field, ({ value }) => (value() ? undefined : { kind: 'required', message: missing }));
  validate(field, ({ value }) => (value() && !value().trim() ? { kind: 'blank', message: 'news.comments.add.blank.notallowed' } : undefined));
}

/** What the member has to say about an item of the news. */
@Component({
  selector: 'app-add-comment',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent],
  template: `
    <app-app-header titleText="news.comments.leaveyourcomment" [toShowTitle]="true" [toShowFilterCloseButton]="true" (closeFilter)="dialogs.close()" />
    <ion-content>
      <section class="band form">
        <app-text-field [formField]="fields.CommentTitle" [label]="'admin.contentmanagement.news.comments.fields.commenttitle' | labelname" />
        <app-text-field [rows]="4" [countsDown]="true" [formField]="fields.CommentText" [label]="'admin.contentmanagement.news.comments.fields.commenttext' | labelname" />
      </section>
    </ion-content>
    @if (newsId()) {
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="send()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'news.comments.submitbutton' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
})
export class AddCommentPage {
  private readonly content = inject(ContentService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly screen = inject(DestroyRef);
  private readonly showFirstError = errorScroll();
  protected readonly dialogs = inject(Dialogs);

  readonly newsId = input(0);
  /** Gets the item as it is then, even when the member did not wait for it. */
  readonly commented = input<(news: NewsDetail) => void>();
  protected readonly fields = form(signal({ CommentTitle: '', CommentText: '' }), (path) => {
    filled(path.CommentTitle, 'news.comments.commenttitle.required');
    filled(path.CommentText, 'news.comments.commenttext.required');
    maxLength(path.CommentText, 300);
  });

  constructor() {
    void inject(LabelService).fetchLanguageGroupWise(LabelGroup.News);
  }

  protected send(): void {
    void submit(this.fields, { action: () => this.comment(), onInvalid: this.showFirstError });
  }

  private async comment(): Promise<void> {
    const outcome = await this.content.addNewsComment({ ...this.fields().value(), DisplayCaptcha: false }, this.newsId());
    if (!outcome.ok) return this.feedback.showErrorToast(outcome.text);
    const { news, message } = outcome.data;
    if (!news) return this.feedback.showErrorToast(serverError);
    this.feedback.showSuccessToast(message);
    this.commented()?.(news);
    if (!this.screen.destroyed) await this.dialogs.close();
  }
}
