/*
 * Drives the address form the way a member does, by the labels of its fields, and checks what
 * reaches `save` or which error keys appear. The template, the rules and `PlaceChoice` are real;
 * the lists of the server and the dialogs are replaced. `choose` and the replaced dialog work
 * together through `tapped`: one sets the name to pick, the other clears it once it has answered.
 * `save` is shared by all the tests and is cleared before each.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../dialogs/dialogs';
import { AppApiService } from '../server/app-api-service';
import type { Choice, CustomerAddress } from '../server/records/address-records';
import { success } from '../server/reply';
import { AddressEntryForm } from './address-entry-form';

const [india, nepal, other] = [{ Value: '1', Text: 'India' }, { Value: '2', Text: 'Nepal' }, { Value: '-1', Text: 'Other' }];

/**
 * `Unknown` is no field of the form and shows that the record goes back whole. The postcode has
 * seven characters, one more than may be typed, and must still pass.
 */
const saved = {
  ...{ Id: 7, Unknown: 'kept', FirstName: 'Amara', LastName: 'Okafor', Email: 'a.b@mail.test', Address1: '7 Marigold Lane', Address2: '' },
  ...{ CountryId: 1, CountryName: 'India', StateProvinceId: 11, StateProvinceName: 'Kerala', City: 112, cityName: 'Kochi', IsDefault: true },
  ...{ CountryEnabled: true, StateProvinceEnabled: true, CityEnabled: true, CityRequired: true, StreetAddressEnabled: true, ZipPostalCode: '1234567' },
  ...{ Latitude: 1, Longitude: 2, PhoneNumber: '+91 98765 43210', PhoneEnabled: true, FaxNumber: '', AvailableCountries: [{ Value: '0', Text: 'Select' }, india] },
} as unknown as CustomerAddress;

describe('the form for an address', () => {
  // States by country and cities by state in one table, which works because the numbers do not
  // overlap. A number that is missing here, such as 12 or 3, answers with an empty list, not with
  // a failure.
  const lists: Record<number, object[]> = {
    1: [{ id: 0, name: 'Select' }, { id: 11, name: 'Kerala' }, { id: 12, name: 'Ladakh' }, { id: -1, name: 'Other' }],
    2: [{ id: 21, name: 'Bagmati' }],
    11: [{ id: 112, name: 'Kochi' }, { id: -1, name: 'Other' }],
    21: [{ id: 211, name: 'Kathmandu' }],
  };
  const list = async (id: number | string) => success(lists[Number(id)] ?? []);
  const save = vi.fn(async (address: CustomerAddress) => success(address));
  let tapped: string;

  // Opens the form with the saved address, in which `address` replaces single values.
  const open = async (purpose: 'order' | 'add' | 'edit', address: object = {}) => {
    const fixture = TestBed.createComponent(AddressEntryForm);
    fixture.componentRef.setInput('purpose', purpose);
    fixture.componentRef.setInput('address', { ...saved, ...address });
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Gives undefined for a field that is not on the screen. `type` then does nothing, and a test
    // can check that the field is absent.
    const field = (label: string) => [...element.querySelectorAll('app-field')].find((each) => each.textContent?.trim().startsWith(label))?.querySelector('ion-input');
    return {
      field,
      type: (label: string, value: string) => field(label)?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } })),
      // The name has to be set before the click, since the dialog reads it when it opens. If no
      // dialog opens, the wait ends in an error after five seconds.
      choose: async (label: string, name: string) => {
        tapped = name;
        field(label)?.click();
        await vi.waitUntil(() => !tapped, 5000);
        await fixture.whenStable();
      },
      /** What the server gets, or the places that are missing. */
      submit: async () => {
        fixture.componentInstance.submit(save, () => undefined);
        await fixture.whenStable();
        // Takes the first call since `save` was last cleared. A test that saves twice has to clear
        // it in between, or it gets the first address again.
        return save.mock.calls[0]?.[0] ?? [...element.querySelectorAll('.error')].map((error) => error.textContent);
      },
    };
  };

  beforeEach(() => {
    save.mockClear();
    // jsdom has no `scrollIntoView`, so a call to it would throw without this stub.
    Element.prototype.scrollIntoView = vi.fn();
    // Stands for both dialogs: one with a list answers with the item of that name, one without is
    // the map and answers with an address. The list may still be loading, hence the wait; a name
    // that it lacks gives no item.
    const pick = async (_: unknown, { list }: { list?: () => { name: string }[] | undefined }) => {
      const chosen = list ? { item: (await vi.waitUntil(list)).find(({ name }) => name === tapped) } : { Address: tapped };
      tapped = '';
      return chosen;
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AppApiService, useValue: { getStateByCountryId: list, GetCitiesByStateId: list } },
        { provide: Dialogs, useValue: { open: pick } },
      ],
    });
  });

  const [noCountry, noState, noCity] = ['Admin.Address.Fields.Country.Required', 'Account.Fields.StateProvince.Required', 'Admin.Address.Fields.City.Required'];
  // A single country is chosen beforehand for an order, so only state and city are missing there.
  // With two countries, or when an address is added, the country is missing too.
  it.each<[purpose: 'order' | 'add' | 'edit', countries: Choice[], address: object, result: unknown]>([
    ['edit', [india], {}, expect.objectContaining({ ...saved, AvailableCountries: [india] })],
    ['order', [india], {}, [noState, noCity]],
    ['order', [india, nepal], {}, [noCountry, noState, noCity]],
    ['add', [india], { CountryId: null, StateProvinceId: 0, City: 0 }, [noCountry, noState, noCity]],
  ])('to %s, %j: a saved address goes back as it was, a new one lacks its places', async (purpose, AvailableCountries, address, result) => {
    const form = await open(purpose, { ...address, AvailableCountries });
    expect(await form.submit()).toEqual(result);
  });

  // The record still holds India, Kerala and Kochi while the choices change, so this fails if a
  // saved name goes out with a new id.
  it('names the places that are chosen, not those of before', async () => {
    const form = await open('edit', { AvailableCountries: [india, nepal] });
    expect([form.field('Address.Fields.StateProvince')?.value, form.field('Address.Fields.City')?.value]).toEqual(['Kerala', 'Kochi']);
    await form.choose('Address.Fields.Country', 'Nepal');
    await form.choose('Address.Fields.StateProvince', 'Bagmati');
    await form.choose('Address.Fields.City', 'Kathmandu');
    const places = { CountryId: 2, CountryName: 'Nepal', StateProvinceId: 21, StateProvinceName: 'Bagmati', City: 211, cityName: 'Kathmandu' };
    expect(await form.submit()).toMatchObject({ ...places, Unknown: 'kept' });
  });

  // The replaced map answers with an address alone. Latitude and longitude are then not
  // overwritten and stay 1 and 2.
  it('keeps its place on the map when another address is typed there', async () => {
    const form = await open('edit', { StreetAddress2Enabled: true, StreetAddress2ByGoogleMaps: true });
    await form.choose('Address.Fields.Address2', '2 Lake View');
    expect(await form.submit()).toMatchObject({ Address2: '2 Lake View', Latitude: 1, Longitude: 2 });
  });

  // City 0 becomes null when the form opens. The name is the same as in the record, but there is
  // no id to keep, so the town goes out as -1.
  it('shows a town that was typed before, whatever number the server gave it', async () => {
    const form = await open('edit', { CountryId: 3, StateProvinceId: null, City: 0, cityName: 'Jurong' });
    expect(await form.submit()).toMatchObject({ CountryId: 3, City: -1, cityName: 'Jurong' });
  });

  // Two countries on offer lock the saved place at first, so Atlantis shows as the country and has
  // no text field. After the choice of "Other" its name is still filled in, which is why only the
  // town is missing until the name is emptied.
  it('takes a country that is in no list; it has no states, and its town is typed', async () => {
    const form = await open('edit', { CountryId: -1, CountryName: 'Atlantis', StateProvinceId: null, City: -1, cityName: 'Poseidonis', AvailableCountries: [india, other] });
    expect([form.field('Address.Fields.Country')?.value, form.field('Address.Fields.OtherCountry')]).toEqual(['Atlantis', undefined]);
    await form.choose('Address.Fields.Country', 'Other');
    expect(await form.submit()).toEqual([noCity]);
    form.type('Address.Fields.OtherCountry', '');
    expect(await form.submit()).toEqual([noCountry, noCity]);
    form.type('Address.Fields.OtherCountry', 'Lemuria');
    form.type('Address.Fields.City', 'Mu');
    expect(await form.submit()).toMatchObject({ CountryId: -1, CountryName: 'Lemuria', StateProvinceId: null, City: -1, cityName: 'Mu' });
  });

  // Ladakh, number 12, has no cities in the table. Its row has no field for another state either,
  // so typing "Utopia" does nothing there and the listed name goes out.
  it.each([
    ['has no listed cities', 'Ladakh', { StateProvinceId: 12, StateProvinceName: 'Ladakh' }],
    ['is in no list', 'Other', { StateProvinceId: -1, StateProvinceName: 'Utopia' }],
  ])('takes the name of a town whose state %s', async (_, state, place) => {
    const form = await open('edit');
    await form.choose('Address.Fields.StateProvince', state);
    form.type('Address.Fields.OtherState', 'Utopia');
    expect(await form.submit()).toEqual([noCity]);
    form.type('Address.Fields.City', 'Leh');
    expect(await form.submit()).toMatchObject({ ...place, City: -1, cityName: 'Leh' });
  });

  // An untouched Kochi keeps its number 112 although it stands in a text field; only another name
  // turns the id into -1.
  it('takes the name of a town where no state is asked for', async () => {
    const form = await open('edit', { StateProvinceEnabled: false });
    expect([form.field('Address.Fields.City')?.value, await form.submit()]).toEqual(['Kochi', expect.objectContaining({ City: 112, cityName: 'Kochi' })]);
    save.mockClear();
    form.type('Address.Fields.City', 'Leh');
    expect(await form.submit()).toMatchObject({ City: -1, cityName: 'Leh' });
  });

  // The city may be left out here, but once "Other" is chosen its name is required.
  it('wants the name of another town', async () => {
    const form = await open('edit', { CityRequired: false });
    await form.choose('Address.Fields.City', 'Other');
    expect(await form.submit()).toEqual([noCity]);
    form.type('Address.Fields.OtherCity', 'Leh');
    expect(await form.submit()).toMatchObject({ City: -1, cityName: 'Leh' });
  });

  // "Other" is not among the countries of an order, so the dialog finds no item and the field
  // stays empty.
  it('offers for an order only the places that can be named', async () => {
    const form = await open('order', { AvailableCountries: [india, nepal, other] });
    await form.choose('Address.Fields.Country', 'Other');
    expect(form.field('Address.Fields.Country')?.value).toBe('');
  });

  // Plus and hyphen are refused before the @, as are an ending of five letters and a domain
  // without a dot. A hyphen in the domain passes.
  it.each([
    ['a.b_c%±1@mail.shop-1.io', true],
    ['a+b@mail.test', false],
    ['a-b@mail.test', false],
    ['ab@mail.shops', false],
    ['ab@mail', false],
  ])('an e-mail address such as %s is right: %s', async (Email, isRight) => {
    const form = await open('edit', { Email });
    expect(await form.submit()).toEqual(isRight ? expect.objectContaining({ Email }) : ['common.wrongemail']);
  });
});
