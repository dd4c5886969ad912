import { Component, computed, input } from '@angular/core';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { CustomerAddress } from '../server/records/address-records';

/** An address as it stands on a parcel, with the ways to reach its person. What the server has switched off stays out. */
@Component({
  selector: 'app-postal-address',
  imports: [LabelNamePipe],
  template: `
    <p class="name">{{ known().FirstName }} {{ known().LastName }}</p>
    @if (known().CompanyEnabled !== false && known().Company) {
      <p>{{ known().Company }}</p>
    }
    <p>{{ place() }}</p>
    @for (row of contacts(); track row.label) {
      <p class="contact">{{ row.label | labelname }}: <span>@for (part of row.parts; track $index) {<wbr />{{ part }}}</span></p>
    }
  `,
  styles: `
    :host { display: block; overflow-wrap: anywhere; }
    .name { font: var(--t-strong); }
    .contact { font: var(--t-small); color: var(--soft); }
    span { display: inline-block; max-width: 100%; }
  `,
})
export class PostalAddressComponent {
  readonly address = input.required<CustomerAddress | null | undefined>();
  protected readonly known = computed((): Partial<CustomerAddress> => this.address() ?? {});
  protected readonly place = computed(() => placeOf(this.known()));
  protected readonly contacts = computed(() => {
    const { Email, PhoneEnabled, PhoneNumber, FaxEnabled, FaxNumber } = this.known();
    const rows = [
      { label: 'Address.Fields.Email', value: Email },
      { label: 'Address.Fields.PhoneNumber', value: PhoneEnabled !== false && PhoneNumber },
      { label: 'Address.Fields.FaxNumber', value: FaxEnabled !== false && FaxNumber },
    ];
    // An e-mail address that is too long for a line breaks at its "@" first.
    return rows.flatMap(({ label, value }) => (value ? { label, parts: String(value).split(/(?=@)/) } : []));
  });
}

/** "7 Marigold Lane, Flat 4, Pune - 411001, Maharashtra, India". Addresses of orders come without the flags. */
export function placeOf(address: Partial<CustomerAddress>): string {
  const town = [address.CityEnabled !== false && address.cityName, address.ZipPostalCodeEnabled !== false && address.ZipPostalCode];
  return [
    address.StreetAddressEnabled !== false && address.Address1,
    address.StreetAddress2Enabled !== false && address.Address2,
    town.filter(Boolean).join(' - '),
    address.StateProvinceEnabled !== false && address.StateProvinceName,
    address.CountryName,
  ]
    .filter(Boolean)
    .join(', ');
}
