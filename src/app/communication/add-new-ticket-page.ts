/*
 * Loads the departments a ticket can go to, shows the form once they are there, and sends what was
 * entered. `entry` drives the first half through getTicketData and decides between the form and
 * the waiting view. `fields` drives the second: the button calls addNewTickets, which validates
 * and hands over to `send`. After a success the form is emptied and the member is led to the list
 * of tickets.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { errorScroll } from '../core/forms/error-scroll';
import { TextFieldComponent } from '../core/forms/text-field';
import { Navigator } from '../core/navigation/navigator';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { failure, serverError, success } from '../core/server/reply';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { TicketService } from './ticket-service';
import type { NewTicketRequest } from './ticket-types';

/**
 * Serves as the starting value of the form and again as the value it is reset to after sending, so
 * both states are the same.
 */
const blank: NewTicketRequest = { DepartmentId: '', FullName: '', Subject: '', Enquiry: '' };

/** Asks the company for help. */
@Component({
  selector: 'app-add-new-ticket',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent,
    WaitingComponent,
  ],
  template: `
    <app-app-header titleText="ticket.addnewticket" [toShowTitle]="entry.labelled()" [backButton]="showBack" [menuButton]="!showBack" />
    @if (entry.data(); as page) {
      <ion-content>
        <section class="band form">
          <app-choice-field
            [inSheet]="true"
            [formField]="fields.DepartmentId"
            [options]="page.AvailableDepartments"
            [label]="'addnewticket.label.select.department' | labelname"
            [placeholder]="'addnewticket.label.select.department' | labelname"
          />
          @for (text of texts; track text.label) {
            <app-text-field [formField]="text.field" [rows]="text.rows" [label]="text.label | labelname" [placeholder]="text.placeholder | labelname" />
          }
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="addNewTickets()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'addnewticket.label.send' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
})
export class AddNewTicketPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly isOnTop = onTop();
  private readonly tickets = inject(TicketService);
  private readonly text = ownTexts({
    'ticket.creatednewticket': 'Your ticket has been created.',
  });
  private readonly showFirstError = errorScroll();

  /**
   * Only the exact text 'true' shows the back button; without the parameter the value is null and
   * the menu button appears instead. It is read once from the snapshot, so a later change of the
   * query has no effect.
   */
  protected readonly showBack = inject(ActivatedRoute).snapshot.queryParamMap.get('backbtn') === 'true';
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman], { load: () => this.getTicketData(), once: true });
  /**
   * All four fields must be filled before anything is sent. The messages are label keys, not
   * finished sentences.
   */
  protected readonly fields = form(signal(blank), (path) => {
    required(path.DepartmentId, { message: 'admin.addnewticket.error.department' });
    required(path.FullName, { message: 'admin.addnewticket.error.fullName' });
    required(path.Subject, { message: 'admin.addnewticket.error.subjet' });
    required(path.Enquiry, { message: 'admin.addnewticket.error.enquiry' });
  });
  /**
   * Has to stand below `fields`, since class fields are initialised from top to bottom. Only the
   * enquiry sets `rows`; for the other two the template passes undefined.
   */
  protected readonly texts = [
    { field: this.fields.FullName, label: 'addnewticket.label.fullname', placeholder: 'addnewticket.placeholder.Enter.fullname' },
    { field: this.fields.Subject, label: 'addnewticket.label.entersubject', placeholder: 'addnewticket.placeholder.Enter.subject' },
    { field: this.fields.Enquiry, label: 'addnewticket.label.enterenquiry', placeholder: 'addnewticket.placeholder.Enter.enquiry', rows: 5 },
  ];

  /**
   * Unwraps the answer for `entry`: a failed call is passed on as it is, and a successful one is
   * reduced to its content.
   */
  private async getTicketData() {
    const outcome = await this.tickets.getAddNewTicket();
    if (!outcome.ok) return outcome;
    const { content, message } = outcome.data;
    // A call can succeed and still bring no content. That becomes a failure with the server's
    // message, or with the general error text if the message is empty.
    return content ? success(content) : failure(message || serverError);
  }

  protected addNewTickets(): void {
    // `submit` runs the action only when the fields are valid and otherwise calls onInvalid. While
    // the promise of `send` is pending, submitting() is true, which disables the button and so
    // keeps a second tap from sending the ticket twice.
    void submit(this.fields, { action: () => this.send(), onInvalid: this.showFirstError });
  }

  private async send(): Promise<void> {
    const outcome = await this.tickets.getphotoListDataList(this.fields().value());
    // An ok outcome without data is treated as a failure too. It has no text of its own, so the
    // general one is shown; the entered values stay in the form for another try.
    if (!outcome.ok || !outcome.data) return this.feedback.showErrorToast(outcome.ok ? serverError : outcome.text);
    this.fields().reset(blank);
    this.feedback.showSuccessToast(this.text('ticket.creatednewticket'));
    // The toast appears wherever the member is by now, but the navigation happens only if this
    // screen is still on top. Otherwise a slow answer would pull the member away from another
    // screen.
    if (this.isOnTop()) void this.navigator.backTo('/my-tickets');
  }
}
