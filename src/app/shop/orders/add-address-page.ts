/*
 * Serves both for adding and for changing an address; an address in the navigation state means
 * editing, and none means adding. The entry loads what fills the form, either the address handed
 * over or an empty one from the server, and the waiting view takes the form's place until that is
 * there. Saving goes through the form, which gets the matching service call and a callback for the
 * server's message.
 */
import { Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { AddressEntryForm } from '../../core/forms/address-entry-form';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import { WaitingComponent } from '../../core/screen/waiting';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { found, type Outcome, success } from '../../core/server/reply';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { AddressEntryState } from './order-history-types';

/** Adds an address to the address book, or changes the one that the screen is opened with. */
@Component({
  selector: 'app-add-address',
  imports: [
    ActionsComponent, AddressEntryForm, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonContent, LabelNamePipe, WaitingComponent,
  ],
  template: `
    <app-app-header [titleText]="'Account.CustomerAddresses.' + (edited ? 'Edit' : 'AddNew')" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (entry.data(); as address) {
      <ion-content><app-address-entry-form [purpose]="edited ? 'edit' : 'add'" [address]="address" /></ion-content>
      <app-actions>
        <ion-button [disabled]="form()?.submitting()" (click)="save()">
          <app-button-spinner [busy]="!!form()?.submitting()">{{ 'Common.Save' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else {
      <ion-content><app-waiting [entry]="entry" /></ion-content>
    }
  `,
})
export class AddAddressPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly orders = inject(OrderHistoryService);

  /**
   * Read once while the page is built, so the mode stays fixed for its lifetime. The title, the
   * form's purpose, the loading and the choice of save call all follow from it.
   */
  protected readonly edited = this.navigator.state<AddressEntryState>().address;
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { once: true, refusal: 'alert', load: () => this.load() });
  /**
   * Undefined until the entry has data, because the form stands inside the condition of the
   * template; hence the optional calls on it.
   */
  protected readonly form = viewChild(AddressEntryForm);

  protected save(): void {
    // The service call is handed over uncalled. Both calls take an address and yield a text, so
    // the form need not know which one it got.
    this.form()?.submit(this.edited ? this.orders.editAddressApi : this.orders.addAddressApi, (message) => {
      this.feedback.showSuccessToast(message);
      // The member may have left while the request ran. The toast still shows, but only a page
      // that is on top may lead to the address list; otherwise it would pull the member off
      // another screen.
      if (this.isOnTop()) void this.navigator.root('/my-address');
    });
  }

  /** An empty address says which fields there are. */
  private async load(): Promise<Outcome<CustomerAddress>> {
    // Editing needs no request, as the list has already handed over the full address.
    if (this.edited) return success(this.edited);
    const reply = await this.orders.getAddAddressModel();
    return reply.ok ? found(reply.data.Address) : reply;
  }
}
