/*
 * Lists the saved addresses as cards and leads to the address form for changing one. The entry
 * drives the loading: it renews the paged list, which calls back into the page for its rows, and
 * the report draws a card for each row. The chosen address travels whole in the navigation state,
 * so the form opens without asking the server again.
 */
import { Component, inject } from '@angular/core';
import createOutline from 'ionicons/create-outline.svg';
import { Navigator } from '../../core/navigation/navigator';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import type { CustomerAddress } from '../../core/server/records/address-records';
import { success } from '../../core/server/reply';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { placeOf } from '../../core/widgets/postal-address';
import { RecordCardComponent } from '../../core/widgets/record-card';
import { StatusChipComponent } from '../../core/widgets/status-chip';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { OrderHistoryService } from './order-history-service';
import type { AddressEntryState } from './order-history-types';

/** The addresses that a member has saved. */
@Component({
  selector: 'app-my-address',
  imports: [AppHeaderComponent, IonIcon, LabelNamePipe, RecordCardComponent, ReportComponent, ReportRow, StatusChipComponent],
  template: `
    <app-app-header titleText="Address.title.myaddress" [toShowTitle]="entry.labelled()" [menuButton]="true" [toShowAddButton]="true" />
    <app-report [refresher]="false" [counts]="false">
      <app-record-card *reportRow="let address of addresses" [record]="address" [rows]="[]">
        <span head>{{ address.FirstName }} {{ address.LastName }}</span>
        @if (address.IsDefault) {
          <app-status-chip end>{{ 'Address.default' | labelname }}</app-status-chip>
        }
        <p>{{ placeOf(address) }}</p>
        @if (address.Email) {
          <p class="soft">{{ 'Address.Fields.Email' | labelname }}: {{ address.Email }}</p>
        }
        <button type="button" class="link" (click)="edit(address)">
          <ion-icon name="create-outline" aria-hidden="true" />{{ 'Account.CustomerAddresses.Edit' | labelname }}<span class="heard"> {{ address.Address1 }}</span>
        </button>
      </app-record-card>
    </app-report>
  `,
  styles: `
    .soft { font: var(--t-small); }
    button { gap: var(--s2); margin-bottom: calc(-1 * var(--s3)); padding: 0; border: 0; background: none; }
  `,
})
export class MyAddressPage {
  private readonly navigator = inject(Navigator);
  private readonly orders = inject(OrderHistoryService);

  /**
   * The arrow function puts off the call until the list wants rows, and keeps the page as its
   * receiver.
   */
  protected readonly addresses = new PagedList<CustomerAddress>(() => this.load());
  /**
   * Not marked as once, unlike the address form, since the address book can change between two
   * visits. The loading goes through the list, so that the entry and the rows share one request.
   */
  protected readonly entry = screenEntry([LabelGroup.OrderAndAddress], { load: () => this.addresses.renew() });
  /**
   * Held as a field because a template reaches only the members of its class, not the imports of
   * the file.
   */
  protected readonly placeOf = placeOf;

  constructor() {
    addIcons({ createOutline });
  }

  protected edit(address: CustomerAddress): void {
    // The address form takes the presence of this address as the sign to edit; without it the same
    // route would open for adding.
    const state: AddressEntryState = { address };
    void this.navigator.forward('/add-address', state);
  }

  private async load() {
    const reply = await this.orders.getAddressApi();
    // The addresses sit in the first model of the reply. When that is missing the rows are
    // undefined, not an error. The request names no page and brings the whole book, so there is
    // never more to fetch. A failed reply passes through unchanged.
    return reply.ok ? success({ rows: reply.data.customerAddressListModel?.[0]?.Addresses, more: false }) : reply;
  }
}
