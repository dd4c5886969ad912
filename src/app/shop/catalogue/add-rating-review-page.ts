/*
 * Takes a title, a comment and a star rating for one product and sends them as a review. The
 * product id comes from the navigation state; without it no form is drawn. The form checks title
 * and comment, while the rating is a signal of its own outside the form and is checked in the send
 * step. After a success the page announces the new review and closes itself if it is still on top.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, pattern, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { errorScroll } from '../../core/forms/error-scroll';
import { TextFieldComponent } from '../../core/forms/text-field';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { EventService } from '../../core/state/event-service';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { FieldComponent } from '../../core/widgets/field';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import { OrderService } from './order-service';
import type { ProductItemState } from './product-types';

/**
 * Empty text passes here and is left to the required rule. 'Very good' passes; 'Good!', '5 stars'
 * and 'très bon' do not, nor does a comment with a line break.
 */
const lettersAndBlanks = /^[A-Za-z ]*$/;

/** What a member thinks of a product, in words and stars. */
@Component({
  selector: 'app-add-rating-review',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FieldComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent],
  template: `
    @if (productId) {
      <app-app-header titleText="app.productdetails.review.rateandfeedback" [toShowTitle]="true" [backButton]="true" />
      <ion-content>
        <section class="band form">
          <app-text-field [formField]="fields.title" [label]="'Reviews.Fields.Title' | labelname" [placeholder]="'reviews.Fields.placeholder.title' | labelname" />
          <app-text-field [rows]="4" [formField]="fields.comment" [label]="'Reviews.Fields.ReviewText' | labelname" [placeholder]="'reviews.fields.placeholder.text' | labelname" />
          <app-field [label]="'Reviews.Fields.Rating' | labelname" [required]="true">
            @for (star of [1, 2, 3, 4, 5]; track star) {
              <button type="button" [attr.aria-label]="star + ' / 5'" [attr.aria-pressed]="star <= rating()" (click)="rating.set(star)">★</button>
            }
          </app-field>
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="submitReview()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'Reviews.SubmitButton' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
  styles: `
    button {
      width: var(--touch);
      height: var(--touch);
      padding: 0;
      border: 0;
      background: none;
      color: transparent;
      font-size: 36px;
      line-height: 1;
      -webkit-text-stroke: 1.5px var(--star);
    }
    button:first-of-type { margin-inline-start: -6px; }
    [aria-pressed='true'] { color: var(--star); }
  `,
})
export class AddRatingReviewPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly events = inject(EventService);
  /**
   * A function and not a fixed answer: it is asked after the reply has come, since the member may
   * have moved on while the request was running.
   */
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({ 'reviews.fields.rating.required': 'Choose a rating from 1 to 5 stars.' });
  /**
   * 0 stands for no product: the template and the check on entering both treat it as missing.
   */
  protected readonly productId = this.navigator.state<ProductItemState>().productItemId ?? 0;

  /** 0 until a star is chosen. */
  protected readonly rating = signal(0);
  protected readonly fields = form(signal({ title: '', comment: '' }), (path) => {
    required(path.title, { message: 'reviews.fields.title.required' });
    pattern(path.title, lettersAndBlanks, { message: 'reviews.fields.title.invalid' });
    // Forty characters pass, 41 make the form invalid; for the comment the border lies between 200
    // and 201.
    maxLength(path.title, 40);
    required(path.comment, { message: 'reviews.fields.reviewtext.required' });
    pattern(path.comment, lettersAndBlanks, { message: 'reviews.fields.reviewtext.invalid' });
    maxLength(path.comment, 200);
  });

  /** Without a product there is nothing to review. */
  ionViewDidEnter(): void {
    // Ionic calls this once the page has fully entered; until then the check in the template keeps
    // a form without a product off the screen.
    if (!this.productId) void this.navigator.root('/home');
  }

  protected submitReview(): void {
    // Runs send only when the fields are valid, and otherwise hands over to showFirstError. As
    // send returns a promise, submitting() stays true until the reply is dealt with, which keeps
    // the button disabled and prevents a second review from a double press.
    void submit(this.fields, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    // Reached only with a valid title and comment, so a member who left everything out hears of
    // the fields first and of the stars on a later press. Nothing has gone to the server yet.
    if (!this.rating()) return this.commonService.showErrorToast(this.text('reviews.fields.rating.required'));
    const { title, comment } = this.fields().value();
    const review = { Title: title, ReviewText: comment, Rating: this.rating(), productId: this.productId, CustomProperties: {} };
    const reply = await this.orderService.postAddReview(review);
    // A refusal leaves the page open with texts and stars untouched, so the member can send again
    // without typing anew.
    if (!reply.ok) return void this.commonService.showErrorToasts(reply.text);
    this.commonService.showSuccessToast(reply.data);
    // Published whether or not the page is still on top, because the review has been accepted
    // either way and listeners need to know.
    this.events.refereshReview.publish(true);
    // Whoever has left the screen meanwhile stays where they are.
    if (this.isOnTop()) void this.navigator.leave();
  }
}
