import { Component, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { AddressEntryForm } from '../../core/forms/address-entry-form';
import { Navigator } from '../../core/navigation/navigator';
import { onTop } from '../../core/screen/on-top';
import { screenEntry } from '../../core/screen/screen-entry';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { CustomLoaderComponent } from '../../core/widgets/custom-loader';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { AddressEntryState } from './order-history-types';

/** Adds an address to the address book, or changes the one that the screen is opened with. */
@Component({
  selector: 'app-add-address',
  imports: [
    ActionsComponent, AddressEntryForm, AppHeaderComponent, ButtonSpinnerComponent, CustomLoaderComponent, IonButton, IonContent,
    LabelNamePipe, TryAgainComponent,
  ],
  template: `
    <app-app-header [titleText]="'Account.CustomerAddresses.' + (edited ? 'Edit' : 'AddNew')" [toShowTitle]="entry.labelled()" [backButton]="true" />
    @if (address(); as address) {
      <ion-content><app-address-entry-form [purpose]="edited ? 'edit' : 'add'" [address]="address" /></ion-content>
      <app-actions>
        <ion-button [disabled]="form()?.submitting()" (click)="save()">
          <app-button-spinner [busy]="!!form()?.submitting()">{{ 'Common.Save' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    } @else if (entry.ready()) {
      <ion-content><app-try-again (again)="entry.enter()" /></ion-content>
    } @else {
      <app-custom-loader />
    }
  `,
})
export class AddAddressPage {
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly navigator = inject(Navigator);
  private readonly orders = inject(OrderHistoryService);

  protected readonly edited = this.navigator.state<AddressEntryState>().address;
  protected readonly address = signal<CustomerAddress | undefined>(this.edited);
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { load: (run) => this.load(run) });
  protected readonly form = viewChild(AddressEntryForm);

  ionViewWillEnter(): void {
    void this.entry.enter();
  }

  protected save(): void {
    this.form()?.submit(this.edited ? this.orders.editAddressApi : this.orders.addAddressApi, (message) => {
      this.feedback.showSuccessToast(message);
      if (this.isOnTop()) void this.navigator.root('/my-address');
    });
  }

  /** An empty address says which fields there are. */
  private async load(run: AbortSignal): Promise<void> {
    if (this.address()) return;
    const reply = await this.orders.getAddAddressModel();
    if (run.aborted) return;
    if (reply.ok) this.address.set(reply.data.Address);
    else this.feedback.showFailure(reply);
  }
}
