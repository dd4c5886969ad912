/*
 * Asks for a folder name in a dialog, creates the folder on the server and tells the opener about
 * it through a callback. createFolder validates and passes on to `create`, which calls the service
 * and decides by the kind of outcome whether the dialog closes. The form appears only once `entry`
 * is ready.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { form, FormField, maxLength, required, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { TextFieldComponent } from '../core/forms/text-field';
import { screenEntry } from '../core/screen/screen-entry';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { CommunicationService } from './communication-service';

/** A new folder, under a name of the member's. */
@Component({
  selector: 'app-create-folder-modal',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, FormField, IonButton, IonContent, LabelNamePipe, TextFieldComponent],
  template: `
    <app-app-header
      titleText="Publicstore.CommunicationCenter.Folders.CreateNew"
      [toShowTitle]="entry.labelled()"
      [toShowFilterCloseButton]="true"
      (closeFilter)="dialogs.close()"
    />
    @if (entry.ready()) {
      <ion-content>
        <section class="band">
          <app-text-field [formField]="fields.Name" [label]="'publicstore.communicationcenter.folders.name' | labelname" />
        </section>
      </ion-content>
      <app-actions>
        <ion-button [disabled]="fields().submitting()" (click)="createFolder()">
          <app-button-spinner [busy]="fields().submitting()">{{ 'Admin.Common.Create' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
})
export class CreateFolderModalPage {
  private readonly communication = inject(CommunicationService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly screen = inject(DestroyRef);
  protected readonly dialogs = inject(Dialogs);

  /** Called when the folder is there, also when the member did not wait for it. */
  readonly created = input<() => void>();
  /**
   * With 'told' the entry waits for a call of enter(), which the constructor makes.
   */
  protected readonly entry = screenEntry([LabelGroup.CommunicationComman], { when: 'told' });
  /**
   * An empty name is not sent, nor is one of more than 20 characters: 20 pass, 21 do not.
   */
  protected readonly fields = form(signal({ Name: '' }), (path) => {
    required(path.Name);
    maxLength(path.Name, 20);
  });

  constructor() {
    void this.entry.enter();
  }

  protected createFolder(): void {
    // The button is disabled while the request runs, so one tap cannot create two folders. An
    // invalid name ends here without a request.
    void submit(this.fields, { action: () => this.create() });
  }

  /** A name that the server refuses ends the dialog; when no answer came, the member can try again. */
  private async create(): Promise<void> {
    const outcome = await this.communication.createFolderApi(this.fields.Name().value());
    // Called before the dialog closes and without asking whether it is still open, so the opener
    // can renew its list in either case.
    if (outcome.ok) this.created()?.();
    else this.feedback.showErrorToast(outcome.text);
    // Success and refusal close the dialog; a failure without `refused` leaves it open with the
    // name still in the field. close() does not say which dialog is meant, so it is called only
    // while this one exists; after a late answer it could otherwise reach another.
    if ((outcome.ok || outcome.refused) && !this.screen.destroyed) await this.dialogs.close();
  }
}
