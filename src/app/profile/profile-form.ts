/*
 * Holds the member's profile while it is edited, as two signals: the record last received and the
 * entries on the screen. Fill splits a record into entries and merges them with what has been
 * typed, and complete lays the entries over the record again, so properties the form does not know
 * go back too. The rules, the visible fields and the place names are computed from both signals.
 * Country, state and city are handled by a place chooser that shares its values with the form.
 */
import { computed, inject, linkedSignal, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { type DateForm, readDay, writeDay } from '../core/forms/dates';
import { PlaceChoice } from '../core/forms/place-choice';
import type { Choice, Place } from '../core/server/records/address-records';
import { firstText, type Reply } from '../core/server/reply';
import { LabelService } from '../labels/label-service';
import { filledIn, renewed } from './entries';
import { birthDateOf, isFirm } from './profile-rows';
import { hasAddress, profileRules, type ProfileView } from './profile-rules';
import type { ProfileRecord } from './profile-types';

/**
 * Null stands for nothing chosen; placeOf turns an id of 0 into it.
 */
type Id = number | null;
type Coordinate = ProfileRecord['Latitude'];

/** What the member can change, section by section. The names are those of the record. */
const blank = {
  personal: { birthDate: '', Email: '', Phone: '', AfricanMusicians: '', Fax: '', gstCode: '' },
  address: {
    StreetAddress: '',
    StreetAddress2: '',
    ZipPostalCode: '',
    // These change as a whole
    spot: { Latitude: null as Coordinate, Longitude: null as Coordinate },
    place: { CountryId: null as Id, StateProvinceId: null as Id, CityId: null as Id, typedCity: '' },
  },
  nominee: { MPD_nomName: '', nomDateOfBirth: '', MPD_nomRel: '' },
};

export type ProfileEntries = typeof blank;

/** The profile while the member fills it in. */
export class ProfileForm {
  /**
   * Needed for the message about the minimum age, which is put together in view.
   */
  private readonly labels = inject(LabelService);

  readonly record = signal<ProfileRecord>({});
  /**
   * The form fields and the place chooser write through to this signal, so it always has the
   * current entries.
   */
  readonly entered = signal(blank);
  /** The message for what somebody else has, by the last answer; another e-mail address takes it away. */
  readonly taken = linkedSignal({ source: () => this.entered().personal.Email, computation: () => '' });
  /**
   * Everything the rules need in one object. It reads the place chooser, which is assigned further
   * down; that works because a computed runs only when it is first read.
   */
  readonly view = computed<ProfileView>(() => {
    const record = this.record();
    const settings = record.customerSettings ?? {};
    return {
      record,
      settings,
      isFirm: isFirm(record),
      taken: this.taken(),
      hasStates: this.place.hasStates(),
      hasCities: this.place.hasCities(),
      typesCity: this.place.showCityText(),
      minimumAge: `${this.labels.getLanguageResoureString('Account.Fields.DateOfBirth.MinimumAge').replace('{0}', '')} ${settings.DateOfBirthMinimumAge}`,
    };
  });
  /**
   * The rules get a function and not the view itself, as the view cannot be worked out until the
   * place chooser exists.
   */
  readonly fields = form(this.entered, (path) => profileRules(path, () => this.view()));
  private readonly placeFields = this.fields.address.place;
  /**
   * Gets the fields' own value signals, so a tapped country, state or city lands directly in the
   * entries. This is why the fields have to be created first.
   */
  readonly place = new PlaceChoice(this.placeFields.CountryId().value, this.placeFields.StateProvinceId().value, this.placeFields.CityId().value, {
    typedCity: this.placeFields.typedCity().value,
    // A state is asked for only where the country is enabled too, since the states are listed by
    // country.
    asksState: () => !!(this.record().CountryEnabled && this.record().StateProvinceEnabled),
    onlyListed: () => true,
  });

  /** Country, state and city. The record's own names show while the lists are on their way, and where they cannot be had. */
  readonly names = computed(() => {
    const [record, { CountryId, StateProvinceId, CityId }] = [this.record(), this.entered().address.place];
    const saved = placeOf(record);
    // The record has one city name, which fits only while all three ids are still the stored ones.
    // After a change from country 1 to country 2, "Pune" must no longer show.
    const isSaved = CountryId === saved.CountryId && StateProvinceId === saved.StateProvinceId && CityId === saved.CityId;
    return {
      country: this.place.country() || nameIn(record.AvailableCountries, CountryId),
      state: this.place.state() || nameIn(record.AvailableStates, StateProvinceId),
      city: this.place.city() || (isSaved && record.City) || '',
    };
  });

  /** The fields that the member finds on the screen. */
  readonly shows = computed(() => {
    // Taken from the view, so that the fields shown and the rules applied rest on the same facts.
    const { record, settings, hasStates, hasCities, typesCity } = this.view();
    // For a trader both the address and the nominee section are left out, whatever the single
    // switches say.
    const address = !record.IsTraderUser && hasAddress(record);
    const nominee = !record.IsTraderUser;
    const { NomineeNameMem, NomineeDOBMem, NomineeRelationMem } = settings;
    // A nominee field with its Editable setting on disappears once the record has a value. It is
    // the record that is asked, not the entries, so the field does not vanish while the member is
    // typing into it.
    return {
      address,
      nominee: nominee && (NomineeNameMem || NomineeDOBMem || NomineeRelationMem),
      birthDate: record.DateOfBirthEnabled,
      Email: settings.EmailEnabled,
      AfricanMusicians: settings.EmailEnabled,
      Phone: record.PhoneEnabled,
      Fax: record.FaxEnabled,
      gstCode: record.GstCodeEnabled,
      StreetAddress: address && record.StreetAddressEnabled,
      StreetAddress2: address && settings.StreetAddress2Enabled,
      ZipPostalCode: address && record.ZipPostalCodeEnabled,
      CountryId: address && record.CountryEnabled,
      StateProvinceId: address && hasStates,
      CityId: address && record.CityEnabled && hasCities,
      typedCity: address && record.CityEnabled && typesCity,
      MPD_nomName: nominee && NomineeNameMem && !(settings.NomineeNameEditable && record.MPD_nomName),
      nomDateOfBirth: nominee && NomineeDOBMem && !(settings.NomineeDOBEditable && record.nomDateOfBirth),
      MPD_nomRel: nominee && NomineeRelationMem && !(settings.NomineeRelationEditable && record.MPD_nomRel),
    };
  });

  /** Takes over a record. What the member has changed since it was asked for stays. */
  fill(sent: ProfileRecord, asked: ProfileEntries): void {
    // Rewritten before anything is compared, so the record and the entries hold the same text and
    // an untouched date does not look like a change.
    const record = { ...sent, nomDateOfBirth: sent.nomDateOfBirth && dayText(sent.nomDateOfBirth) };
    const { personal, address, nominee } = entriesOf(record);
    this.record.set(record);
    // Each section is compared in three ways: the entries now, those at the time of asking, and
    // those of the new record. A phone number typed in between stays, while an untouched e-mail
    // address takes the new value.
    this.entered.update((entered) => ({
      personal: renewed(entered.personal, asked.personal, personal),
      address: renewed(entered.address, asked.address, address),
      nominee: renewed(entered.nominee, asked.nominee, nominee),
    }));
  }

  /** The record as it goes back. */
  complete(): ProfileRecord {
    const { personal, address, nominee } = this.entered();
    const { birthDate, ...contact } = personal;
    const { spot, place, ...lines } = address;
    const { typedCity, ...ids } = place;
    // Decides whether the city's name comes from the text field or from the lists.
    const isTyped = this.place.showCityText();
    // "4/7/1988" gives "4", "7" and "1988", sent as texts. With no birth date entered, the parts
    // are left out below and the stored ones remain.
    const [DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear] = birthDate.split('/');
    // The day is read into the order year, month, day, so "04/05/1990" gives 1990, 5 and 4 as
    // numbers. A text that is no such day gives no parts.
    const [nomDateOfBirthYear, nomDateOfBirthMonth, nomDateOfBirthDay] = readDay(nominee.nomDateOfBirth, 'DD/MM/YYYY')?.split('-').map(Number) ?? [];
    // Order matters: the city id for a typed name comes after the chosen ids and overrides them.
    // With "Pune" stored under id 100, typing "Jurong" sends -1, clearing the field sends null,
    // and leaving "Pune" alone keeps 100.
    const record = filledIn(this.record(), {
      ...contact,
      Phone: contact.Phone.trim(),
      ...lines,
      ...spot,
      ...ids,
      ...(isTyped && typedCity !== firstText(this.record().City) && { CityId: typedCity ? -1 : null }),
      City: isTyped ? typedCity : this.names().city,
      ...nominee,
      ...(birthDate && { DateOfBirthDay, DateOfBirthMonth, DateOfBirthYear } satisfies ProfileRecord),
      ...(nomDateOfBirthDay && { nomDateOfBirthDay, nomDateOfBirthMonth, nomDateOfBirthYear } satisfies ProfileRecord),
    });
    // These two are set last, so values for them in the received record never go back.
    return { ...record, OtpPhoneEnabled: false, EnteredOTP: '' };
  }
}

function entriesOf(record: ProfileRecord): ProfileEntries {
  // Looks up each entry in the record under its own name, so the names in the blank entries must
  // match those of the record.
  const texts = <T extends object>(names: T) =>
    Object.fromEntries(Object.keys(names).map((name) => [name, firstText((record as Reply)[name])])) as Record<keyof T, string>;
  const { Latitude, Longitude } = record;
  const { StreetAddress, StreetAddress2, ZipPostalCode } = blank.address;
  // The birth date is not a single property of that name but is put together from the record, so
  // it replaces what the lookup by name gave.
  return {
    personal: { ...texts(blank.personal), birthDate: birthDateOf(record) },
    address: { ...texts({ StreetAddress, StreetAddress2, ZipPostalCode }), spot: { Latitude, Longitude }, place: placeOf(record) },
    nominee: texts(blank.nominee),
  };
}

function placeOf(record: ProfileRecord) {
  // Ids may arrive as numbers or texts; 0, a missing id and anything that is no number become
  // null. The -1 of a typed city is kept.
  const [CountryId, StateProvinceId, CityId] = [record.CountryId, record.StateProvinceId, record.CityId].map((id) => Number(id) || null);
  return { CountryId, StateProvinceId, CityId, typedCity: firstText(record.City) };
}

/**
 * Works for both kinds of list: choices with a text Value and places with an id. Value "1" matches
 * the id 1 after conversion. Nothing chosen, no list or no match gives no name.
 */
const nameIn = (list: readonly (Choice | Place)[] | null | undefined, id: Id): string => {
  const entry = list?.find((each) => Number('Value' in each ? each.Value : each.id) === id);
  return !entry || !id ? '' : 'Text' in entry ? entry.Text : entry.name;
};

/**
 * Tried in this order, and the first form that can read the text wins.
 */
const dateForms: DateForm[] = ['YYYY-MM-DD', 'DD/MM/YYYY', 'DD MMM YYYY', 'DD/MMM/YYYY', 'DD-MM-YYYY'];

/** The day that the server names, whatever the clock of the phone says. A text that names none stays as it is. */
function dayText(text: string): string {
  // Cuts off the time at a T, or at a blank followed by digits and a colon. "1990-05-04T23:30:00Z"
  // leaves "1990-05-04", while "4 May 1990" stays whole because no time follows its blanks. No
  // Date object is involved, so no time zone can shift the day.
  const [date] = text.split(/T| (?=\d+:)/);
  const day = dateForms.map((form) => readDay(date, form)).find((found) => found);
  // An unreadable text is handed back complete, including the part after the cut.
  return day ? writeDay(day, 'DD/MM/YYYY') : text;
}
