/*
 * Collects a friend's address, the shopper's own address and a message, and asks the server to
 * mail a product to the friend. The product's id comes with the navigation state. The screen's
 * entry loads what is known for that product, and the form is drawn only after that reply has
 * filled in the shopper's address. The button runs the form's submit, which lets the request
 * through only when the fields are valid. A success empties the form and enters the screen again,
 * so that the address is fetched anew.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, pattern, required, type SchemaPath, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { errorScroll } from '../../core/forms/error-scroll';
import { TextFieldComponent } from '../../core/forms/text-field';
import { Navigator } from '../../core/navigation/navigator';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import type { Outcome } from '../../core/server/reply';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import { OrderService } from './order-service';
import type { ProductItemState } from './product-types';

/** The shop takes no digits and hyphens after the "@", and one or two endings. */
const emailForm = /^[A-Za-z0-9._%+-]{3,}@[A-Za-z]{3,}(\.[A-Za-z]{2,}){1,2}$/;

/**
 * Serves twice: as the form's first value and as the value it goes back to after a message was
 * sent.
 */
const blank = { friendEmail: '', yourEmail: '', message: '' };

/** Has the server write to a friend about a product. */
@Component({
  selector: 'app-email-to-friend',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent, WaitingComponent],
  template: `
    <app-app-header titleText="pagetitle.productemailafriend" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (isLoaded()) {
      <ion-content>
        <section class="band form">
          <app-text-field type="email" [formField]="fields.friendEmail" [label]="'products.emailafriend.friendemail' | labelname" [placeholder]="'products.emailafriend.friendemail.required' | labelname" />
          <app-text-field type="email" [formField]="fields.yourEmail" [label]="'products.emailafriend.youremailaddress' | labelname" [placeholder]="'products.emailafriend.youremailaddress.hint' | labelname" />
          <app-text-field [rows]="4" [formField]="fields.message" [label]="'products.emailafriend.personalmessage' | labelname" [placeholder]="'products.emailafriend.personalmessage.hint' | labelname" />
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="sendMessage()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'products.emailafriend.button' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <app-waiting [entry]="entry" />
    }
  `,
})
export class EmailToFriendPage {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  private readonly showFirstError = errorScroll();
  private readonly text = ownTexts({
    'Admin.Address.Fields.Email.Required': 'Enter an email address.',
    'products.emailafriend.personalmessage.invalid': 'Use only letters and spaces in the message.',
  });
  /**
   * Read once, when the page is created. 0 stands for "no product": it is falsy, which both the
   * entry's condition and the check in `ionViewDidEnter` build on.
   */
  private readonly productId = this.navigator.state<ProductItemState>().productItemId ?? 0;

  protected readonly entry = screenEntry([LabelGroup.EmailToFriend], { when: () => this.productId, load: (run) => this.getEmailData(run) });
  /**
   * While this is false the template draws the waiting part in place of the form, so nobody types
   * into fields that a reply is about to fill.
   */
  protected readonly isLoaded = signal(false);
  protected readonly fields = form(signal(blank), (path) => {
    // Both addresses keep the same rules and differ only in the text for an empty field. That text
    // comes as a function, so it is looked up when the error arises and not while the form is
    // built.
    const address = (field: SchemaPath<string>, missing: () => string) => {
      required(field, { message: missing });
      pattern(field, emailForm, { message: 'admin.common.wrongemail' });
      maxLength(field, 100);
    };
    address(path.friendEmail, () => this.text('Admin.Address.Fields.Email.Required'));
    address(path.yourEmail, () => 'products.emailafriend.youremailaddress.required');
    // Letters A to Z and spaces only, and nothing at all is fine too. "Hello Ann" passes; "Hello,
    // Ann" fails at the comma, and a line break fails as well.
    pattern(path.message, /^[A-Za-z ]*$/, { message: () => this.text('products.emailafriend.personalmessage.invalid') });
  });

  /** Without a product there is nothing to write about. */
  ionViewDidEnter(): void {
    if (!this.productId) void this.navigator.root('/home');
  }

  protected sendMessage(): void {
    // `submit` marks the fields as touched and calls the action only if they are valid.
    // `submitting()` stays true until the promise from `send` settles, which keeps the button
    // disabled and its spinner turning; the action must therefore return that promise.
    void submit(this.fields, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    const { friendEmail, yourEmail, message } = this.fields().value();
    // An untouched message goes out as null. One that was typed and then cleared is still dirty,
    // so it goes out as an empty text.
    const reply = await this.orderService.sendProductDetailByEmail({
      FriendEmail: friendEmail,
      PersonalMessage: this.fields.message().dirty() ? message : null,
      ProductId: this.productId,
      ProductName: '',
      YourEmailAddress: yourEmail,
    });
    // After a refusal the fields keep what was typed, ready for another try.
    if (!reply.ok) return void this.commonService.showErrorToasts(reply.text);
    this.commonService.showSuccessToast(reply.data);
    // Besides the values this clears the touched and dirty marks. Without that, a message left
    // alone the next time would count as dirty and no longer go out as null.
    this.fields().reset(blank);
    // The reset has emptied the shopper's own address too; loading again through the entry puts it
    // back.
    void this.entry.enter();
  }

  private async getEmailData(run: AbortSignal): Promise<Outcome<unknown>> {
    // Takes the form off the screen before asking, also when the page is entered again after a
    // message was sent.
    this.isLoaded.set(false);
    const reply = await this.orderService.getProductByIdForEmail(this.productId);
    // An aborted run must not write into the form. After a failure `isLoaded` stays false, so the
    // waiting part remains, and the reply goes back to the entry.
    if (run.aborted || !reply.ok) return reply;
    // Set before `isLoaded`, so the form appears with the address already in it. No address on
    // record becomes an empty text, as the field holds strings only.
    this.fields.yourEmail().value.set(reply.data.YourEmailAddress ?? '');
    this.isLoaded.set(true);
    return reply;
  }
}
