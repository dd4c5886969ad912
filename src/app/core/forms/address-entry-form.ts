/*
 * Turns an address record into a form and the form back into a record. `ngOnInit` copies the
 * record into `entered`, the one signal behind all fields, and `PlaceChoice` works on the same
 * values for country, state and city. The rules read the record and `PlaceChoice` to decide which
 * fields are required at the moment. On `submit` a valid form is merged over the record by
 * `complete` and handed to the caller's `save`; an invalid one shows its first error and saves
 * nothing.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { form, FormField, MAX_LENGTH, metadata, pattern, required, submit } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LocationPicker } from '../dialogs/location-picker';
import { CommonUtilityService } from '../feedback/common-utility-service';
import type { CustomerAddress } from '../server/records/address-records';
import { serverError, type Outcome } from '../server/reply';
import { errorScroll } from './error-scroll';
import { errorTexts } from './error-texts';
import { emailForm } from './form-validators';
import { PickerFieldComponent } from './picker-field';
import { PlaceChoice } from './place-choice';
import { TextFieldComponent } from './text-field';

/**
 * The keys also tell `ngOnInit` what to copy from the record, so a field added here under a name
 * of the record is filled from it. Null means that no place is chosen.
 */
const blank = {
  FirstName: '',
  LastName: '',
  Email: '',
  CountryId: null as number | null,
  StateProvinceId: null as number | null,
  City: null as number | null,
  /** Names of places that are in no list. */
  typedCountry: '',
  typedState: '',
  typedCity: '',
  Address1: '',
  Address2: '',
  Latitude: 0,
  Longitude: 0,
  ZipPostalCode: '',
  PhoneNumber: '',
  FaxNumber: '',
  IsDefault: false,
};

/**
 * An address to be typed, with the fields that the record asks for. The screen around it has the button and does the saving:
 * `<app-address-entry-form #form purpose="add" [address]="address" />`, `form.submit(this.api.addAddressApi, () => this.leave())`.
 */
@Component({
  selector: 'app-address-entry-form',
  imports: [FormField, IonCheckbox, LabelNamePipe, PickerFieldComponent, TextFieldComponent],
  host: { class: 'band form' },
  templateUrl: './address-entry-form.html',
  styles: `:host { display: block; }`,
})
export class AddressEntryForm implements OnInit {
  private readonly feedback = inject(CommonUtilityService);
  private readonly map = inject(LocationPicker);
  private readonly showFirstError = errorScroll();

  /** The record that the server gave; it goes back whole, with what the member has entered. */
  readonly address = input.required<CustomerAddress>();
  /** An order takes the places of its lists alone, and starts without them. */
  readonly purpose = input.required<'order' | 'add' | 'edit'>();
  private readonly isForOrder = computed(() => this.purpose() === 'order');

  private readonly entered = signal(blank);
  /**
   * The conditions are functions because they read `place` and other members that are set up
   * further down; they run only after that.
   */
  protected readonly fields = form(this.entered, (path) => {
    required(path.FirstName, { message: 'Admin.Address.Fields.FirstName.Required' });
    required(path.LastName, { message: 'Admin.Address.Fields.LastName.Required' });
    required(path.Email, { message: 'Admin.Address.Fields.Email.Required' });
    pattern(path.Email, emailForm, { message: 'common.wrongemail' });
    required(path.CountryId, { message: 'Admin.Address.Fields.Country.Required', when: () => this.address().CountryEnabled });
    required(path.StateProvinceId, { message: 'Account.Fields.StateProvince.Required', when: () => this.place.hasStates() });
    // A town is asked for in one of two fields: here as a choice where the state has cities, below
    // as `typedCity` where it is typed.
    required(path.City, { message: 'Admin.Address.Fields.City.Required', when: () => this.needs('City') && this.place.hasCities() });
    // "Other" says nothing without the name
    required(path.typedCountry, { message: 'Admin.Address.Fields.Country.Required', when: () => this.showCountryText() });
    required(path.typedState, { message: 'Account.Fields.StateProvince.Required', when: () => this.showStateText() });
    required(path.typedCity, {
      message: 'Admin.Address.Fields.City.Required',
      // With listed cities the text field belongs to "Other", which needs a name even if the
      // record does not require a city. Without a list the record decides.
      when: () => this.place.showCityText() && (this.place.hasCities() || this.needs('City')),
    });
    required(path.Address1, { message: 'Admin.Address.Fields.Address1.Required', when: () => this.needs('StreetAddress') });
    required(path.Address2, { message: 'Admin.Address.Fields.Address2.Required', when: () => this.needs('StreetAddress2') });
    required(path.ZipPostalCode, { message: 'Admin.Address.Fields.ZipPostalCode.Required', when: () => this.needs('ZipPostalCode') });
    required(path.PhoneNumber, { message: 'Admin.Address.Fields.PhoneNumber.Required', when: () => this.needs('Phone') });
    required(path.FaxNumber, { message: 'Admin.Address.Fields.FaxNumber.Required', when: () => this.needs('Fax') });
    // Stops the typing alone: a saved address may have more
    metadata(path.ZipPostalCode, MAX_LENGTH, () => 6);
    metadata(path.PhoneNumber, MAX_LENGTH, () => (this.isForOrder() ? 10 : 15));
  });
  /**
   * Stays true until the promise of `save` has settled.
   */
  readonly submitting = computed(() => this.fields().submitting());
  protected readonly errors = {
    country: errorTexts(this.fields.CountryId()),
    state: errorTexts(this.fields.StateProvinceId()),
    city: errorTexts(this.fields.City()),
    address2: errorTexts(this.fields.Address2()),
  };

  /**
   * Gets the value signals of the form, not copies, so a change on either side is seen by the
   * other. It has to stand after `fields`, since class fields are set up in order.
   */
  protected readonly place = new PlaceChoice(this.fields.CountryId().value, this.fields.StateProvinceId().value, this.fields.City().value, {
    typedState: this.fields.typedState().value,
    typedCity: this.fields.typedCity().value,
    asksState: () => this.address().CountryEnabled && this.address().StateProvinceEnabled,
    onlyListed: () => this.isForOrder(),
  });
  /** Names of country, state and city: a saved address brings its own until another place is chosen from the lists. */
  protected readonly names = computed(() => {
    // State and city count as saved only if the country is the saved one too. Otherwise a record
    // without a state would lend its town to another country, where the state is null as well.
    // From India, Kerala, Kochi to Nepal, all three names come from the lists at once.
    const [saved, { CountryId, StateProvinceId, City }] = [this.address(), this.entered()];
    const isSavedCountry = CountryId === saved.CountryId;
    const isSavedState = isSavedCountry && StateProvinceId === saved.StateProvinceId;
    return {
      country: (isSavedCountry && saved.CountryName) || this.place.country(),
      state: (isSavedState && saved.StateProvinceName) || this.place.state(),
      city: (isSavedState && City === saved.City && saved.cityName) || this.place.city(),
    };
  });
  protected readonly showCountryText = computed(() => this.takesTyped(this.entered().CountryId));
  protected readonly showStateText = computed(() => this.takesTyped(this.entered().StateProvinceId));

  /**
   * The inputs are not set while the class is constructed, and reading a required one then would
   * throw. `offer` has to come before `countries` is read.
   */
  ngOnInit(): void {
    const [address, isNew] = [this.address(), this.isForOrder()];
    this.place.offer(address.AvailableCountries ?? []);
    const countries = this.place.countries();
    // A sole country is filled in for an order, and for an edited address that has none. Someone
    // who adds an address chooses it.
    const onlyCountry = countries.length === 1 && this.purpose() !== 'add' ? countries[0].id : null;
    // While locked, a place with the id -1 shows its saved name and gets no text field, see
    // `takesTyped`.
    this.place.isLocked.set(this.purpose() === 'edit' && countries.length > 1);
    const known: Partial<typeof blank> = address;
    const names = Object.keys(blank) as (keyof typeof blank)[];
    // Null and missing values become the blank ones, so that text fields hold a string. The ids
    // and typed names are replaced below.
    const texts = Object.fromEntries(names.map((name) => [name, known[name] ?? blank[name]]));
    this.entered.set({
      ...(texts as typeof blank),
      CountryId: (!isNew && address.CountryId) || onlyCountry,
      StateProvinceId: (!isNew && address.StateProvinceId) || null,
      City: (!isNew && address.City) || null,
      typedCountry: typedName(address.CountryId, address.CountryName),
      typedState: typedName(address.StateProvinceId, address.StateProvinceName),
      typedCity: (!isNew && address.cityName) || '',
    });
  }

  /** Saves an address that has all it needs, then goes on; otherwise the member sees what is missing, or why it was not saved. */
  submit<T>(save: (address: CustomerAddress) => Promise<Outcome<T>>, goOn: (reply: T, address: CustomerAddress) => void): void {
    const action = async () => {
      // Put together once before the wait, so `goOn` gets the very address that was saved,
      // whatever is typed meanwhile.
      const address = this.complete();
      const reply = await save(address);
      if (reply.ok) goOn(reply.data, address);
      else this.feedback.showFailure(reply.text === serverError ? { text: 'Something went wrong while edit address!!!' } : reply);
    };
    // This is the imported function, not the method itself. It runs `action` only if the form is
    // valid, and `onInvalid` otherwise.
    void submit(this.fields, { action, onInvalid: this.showFirstError });
  }

  /**
   * A closed map changes nothing. The address found goes into the second address line, and
   * coordinates that the answer lacks stay as they were.
   */
  protected readonly chooseOnMap = async () => {
    const { Latitude, Longitude, Address2 } = this.entered();
    const place = await this.map.choose({ toShowMap: !this.isForOrder(), Latitude, Longitude, address: Address2 });
    if (!place) return;
    const { Address, ...spot } = place;
    this.entered.update((entered) => ({ ...entered, ...spot, Address2: Address }));
  };

  /** The names go with the ids. */
  private complete(): CustomerAddress {
    // The typed names are taken out, as they are fields of the form and not of the record. What
    // was entered overrides the record, and the names below override both.
    const { typedCountry, typedState, typedCity, ...entered } = this.entered();
    const { country, state, city } = this.names();
    const isCityTyped = this.place.showCityText();
    // A typed town keeps its id as long as its name is unchanged: Kochi with 112 stays 112. "Leh"
    // in its place gives -1, and an empty name gives null.
    const isSavedCity = entered.City && typedCity === this.address().cityName;
    const typedId = typedCity ? -1 : null;
    return {
      ...this.address(),
      ...entered,
      City: isCityTyped && !isSavedCity ? typedId : entered.City,
      CountryName: entered.CountryId === -1 ? typedCountry : country,
      StateProvinceName: entered.StateProvinceId === -1 ? typedState : state,
      cityName: isCityTyped ? typedCity : city,
    };
  }

  /**
   * A field that is not enabled must not be required, or the form could not be sent for want of
   * something that nobody can fill in.
   */
  private needs(name: 'City' | 'StreetAddress' | 'StreetAddress2' | 'ZipPostalCode' | 'Phone' | 'Fax'): boolean {
    const address = this.address();
    return address[`${name}Enabled`] && address[`${name}Required`];
  }

  /**
   * The id -1 stands for a place that is in no list.
   */
  private takesTyped(id: number | null): boolean {
    return id === -1 && !this.place.isLocked();
  }
}

/** A place of a list has a number. */
const typedName = (id: number | null, name: string | null) => (Number(id) > 0 ? '' : (name ?? ''));
