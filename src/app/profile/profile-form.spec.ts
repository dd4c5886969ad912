/*
 * Tests the profile form through its public side: a record goes in with fill, places are chosen or
 * texts typed, and the results are read from the error summary, shows and complete. A fake server
 * and a fake dialog stand behind the place lists, with ids that can be worked out from each other.
 * Most cases change a few properties of one complete record, so a message can be traced to that
 * change. The last group checks the account type rule by itself, without a form.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../core/dialogs/dialogs';
import { AppApiService } from '../core/server/app-api-service';
import { success } from '../core/server/reply';
import { ProfileForm } from './profile-form';
import { checkAccountType } from './profile-rules';
import type { ProfileRecord, ProfileSettings } from './profile-types';

/**
 * Turns names into switches: isSet('CityEnabled', 'CityRequired') gives an object with both set to
 * true.
 */
const isSet = (...names: string[]) => Object.fromEntries(names.map((name) => [name, true]));

/**
 * A record without any fault, as the first row of the table below confirms. Its place ids fit the
 * fake lists: country 1 has state 10, and state 10 has city 100. Changing one of them alone breaks
 * that chain.
 */
const whole: ProfileRecord = {
  ...isSet('PhoneEnabled', 'PhoneRequired', 'GstCodeEnabled', 'ZipPostalCodeEnabled', 'CountryEnabled', 'CountryRequired'),
  ...isSet('StateProvinceEnabled', 'StateProvinceRequired', 'CityEnabled', 'CityRequired', 'DateOfBirthEnabled', 'DateOfBirthRequired'),
  customerSettings: { ...isSet('EmailEnabled', 'EmailRequired', 'NomineeNameMem', 'NomineeNameIsMProfile'), DateOfBirthMinimumAge: 18 },
  MPD_Title: 'M/s',
  DateOfBirthDay: 4,
  DateOfBirthMonth: 7,
  DateOfBirthYear: 1988,
  Email: 'a.b@mail.test',
  CountryCode: '+91',
  CountryCodeId: 1,
  Phone: '712345678',
  Fax: null,
  gstCode: '',
  ZipPostalCode: '411001',
  CountryId: 1,
  StateProvinceId: 10,
  CityId: 100,
  City: 'Pune',
  MPD_nomName: 'Ananya',
  nomDateOfBirth: null,
};

describe('the profile form', () => {
  let form: ProfileForm;
  /** Name of the place that the member taps in the next list. */
  let tapped: string;

  beforeEach(() => {
    // Stands in for the dialog that a member taps in. It answers with the entry named by the
    // variable above, or with no item when the list has no such name.
    const open = async (_: unknown, { list }: { list: () => { name: string }[] | undefined }) => {
      // The list function gives undefined until the server's answer is in, so the tap has to wait
      // for it.
      await vi.waitUntil(list);
      return { item: list()?.find(({ name }) => name === tapped) };
    };
    const api: Partial<AppApiService> = {
      // Country 3 has no states; any other has one, with ten times its id. Country 2 therefore
      // leads to state 20.
      getStateByCountryId: async (id) => success(id === 3 ? [] : [{ id: Number(id) * 10, name: `State of ${id}` }]),
      // State 20 gives city 200, and next to it the entry "Other" with the id -1, which stands for
      // a city to be typed.
      GetCitiesByStateId: async (id) => success([{ id: Number(id) * 10, name: `City of ${id}` }, { id: -1, name: 'Other' }]),
    };
    TestBed.configureTestingModule({
      providers: [{ provide: AppApiService, useValue: api }, { provide: Dialogs, useValue: { open } }],
    });
    // The form calls inject in its field initialisers, which works only inside an injection
    // context.
    form = TestBed.runInInjectionContext(() => new ProfileForm());
    // The values are texts counted from one: India "1", Kenya "2", Singapore "3".
    form.place.offer(['India', 'Kenya', 'Singapore'].map((Text, at) => ({ Text, Value: String(at + 1) })));
  });

  // Settings are merged into those of the complete record, not put in their place. Passing the
  // present entries as those at the time of asking means that nothing counts as changed, so the
  // whole record is taken over.
  const load = (own: ProfileRecord, settings: ProfileSettings = {}) =>
    form.fill({ ...whole, ...own, customerSettings: { ...whole.customerSettings, ...settings } }, form.entered());
  // The name must be set before the selection starts, because the fake dialog reads it. The tick
  // afterwards lets pending effects run before anything is expected.
  const choose = async (select: () => Promise<void>, name: string) => {
    tapped = name;
    await select();
    TestBed.tick();
  };
  const faults = () => form.fields().errorSummary().map(({ message }) => message);

  // Each row gives changes to the record, changes to its settings and the one message expected, or
  // none. Pairs of rows show what switches a rule off: the same faulty e-mail address passes once
  // the field is disabled. The phone number between blanks is ten characters long and still too
  // short, so the blanks do not count. Someone born 17 years before the current year is under 18
  // on every day of it.
  it.each<[own: ProfileRecord, settings: ProfileSettings, message?: string]>([
    [{}, {}],
    [{ Email: '' }, {}, 'Account.Fields.Email.Required'],
    [{ Email: '' }, { EmailRequired: false }],
    [{ Email: 'a+b@mail.test' }, {}, 'Common.WrongEmail'],
    [{ Email: 'a+b@mail.test' }, { EmailEnabled: false }],
    [{ Phone: '', PhoneRequired: false }, {}, 'Account.Fields.Phone.Required'],
    [{ Phone: ' 71234567 ' }, {}, 'Account.Fields.Phone.Minimum'],
    [{ Phone: '71234567x' }, {}, 'Account.Fields.Phone.Invalid'],
    [{ gstCode: '27AAPFU0939F1ZV' }, {}],
    [{ gstCode: '27AAPFU0939F1V' }, {}, 'Register.error.gst.entervalid'],
    [{ ZipPostalCode: 'SW1A 1AA' }, {}, 'Account.Fields.ZipPostalCode.Invalid'],
    [{ DateOfBirthDay: null }, {}, 'Account.Fields.DateOfBirth.Required'],
    [{ DateOfBirthYear: new Date().getFullYear() - 17 }, {}, ' 18'],
    [{ DateOfBirthYear: new Date().getFullYear() - 17 }, { CustomerTitle: ['M/s'] }],
    [{ MPD_nomName: '' }, {}, 'Account.Fields.NomineeName.Required'],
    [{ MPD_nomName: '' }, { NomineeNameEditable: true }],
    [{ StateProvinceId: 0 }, {}, 'Account.Fields.StateProvince.Required'],
    [{ CountryCode: '' }, {}, 'account.validation.countrycode.required'],
    [{ CompanyEnabled: true, CompanyRequired: true }, {}, 'Admin.Validation.CompanyNameShouldNotNull'],
    [{ UsernamesEnabled: true, AllowUsersToChangeUsernames: true }, {}, 'Account.Fields.Username.Required'],
  ])('checks what is stored like what is typed: %o with %o', (own, settings, message) => {
    load(own, settings);
    // Compares the whole list, so a second, unexpected message fails the case too.
    expect(faults()).toEqual(message ? [message] : []);
  });

  it('sends the places that show', async () => {
    load({});
    await choose(form.place.selectCountry, 'Kenya');
    // Another country drops the state and the city below it, and the stored name "Pune" must not
    // be sent with Kenya.
    expect(form.complete()).toMatchObject({ CountryId: 2, StateProvinceId: null, CityId: null, City: '' });
    await choose(form.place.selectState, 'State of 2');
    await choose(form.place.selectCity, 'Other');
    // "Other" is not an answer yet: the city has to be typed.
    expect(faults()).toEqual(['Admin.Address.Fields.City.Required']);
    form.fields.address.place.typedCity().value.set('Kombewa');
    expect(form.complete()).toMatchObject({ StateProvinceId: 20, CityId: -1, City: 'Kombewa' });
    await choose(form.place.selectCountry, 'Singapore');
    // The empty list of states arrives later than the choice, and until then the form does not
    // know that the city must be typed.
    await vi.waitFor(() => expect(form.place.hasStates()).toBe(false));
    expect([faults(), form.complete()]).toEqual([['Admin.Address.Fields.City.Required'], expect.objectContaining({ CountryId: 3, City: '' })]);
    form.fields.address.place.typedCity().value.set('Jurong');
    // A typed city that differs from the stored one goes out with the id -1, although no "Other"
    // was tapped here.
    expect([faults(), form.complete()]).toEqual([[], expect.objectContaining({ CityId: -1, City: 'Jurong' })]);
  });

  it('keeps a city of the lists where no state is asked for', async () => {
    load({ StateProvinceEnabled: false });
    // The city is shown as text, yet keeps its id 100, because the text still equals the stored
    // "Pune".
    expect([form.shows(), form.complete()]).toMatchObject([{ StateProvinceId: false, CityId: false, typedCity: true }, { CityId: 100, City: 'Pune' }]);
  });

  it("shows a city that was typed, and takes it back when it is emptied", async () => {
    load({ CountryId: 3, StateProvinceId: null, CityId: null, City: 'Jurong' });
    TestBed.tick();
    await vi.waitFor(() => expect(form.place.hasStates()).toBe(false));
    const typedCity = form.fields.address.place.typedCity().value;
    // The stored record had no city id, and an unchanged text must not turn that into -1.
    expect([typedCity(), form.complete()]).toEqual(['Jurong', expect.objectContaining({ CityId: null, City: 'Jurong' })]);
    typedCity.set('');
    expect(form.complete().City).toBe('');
  });

  // Columns: the text from the server, the text sent back, and the day as a number. The second row
  // is late in the evening in UTC and must not slip to the fifth in a time zone further east. The
  // last row names no day, so it goes back as it came and without day parts.
  it.each([
    ['1990-05-04T00:00:00', '04/05/1990', 4],
    ['1990-05-04T23:30:00Z', '04/05/1990', 4],
    ['04/05/1990', '04/05/1990', 4],
    ['4 May 1990', '04/05/1990', 4],
    ['some day in May', 'some day in May', undefined],
  ])("reads a nominee's birth date, %s, as a day of the calendar", (sent, text, day) => {
    load({ nomDateOfBirth: sent });
    const record = form.complete();
    expect([record.nomDateOfBirth, record.nomDateOfBirthDay]).toEqual([text, day]);
  });

  it('sends back whole what it got, and keeps what was typed while the answer was on its way', () => {
    // Includes a property the form knows nothing about, and ids of 0, which the entries hold as
    // null. Both must survive the way through the form.
    const extra = { MPD_Extra5: 'x', Unknown: [1], StateProvinceId: 0, CityId: 0 };
    load(extra);
    // The parts of the birth date come back as texts, since they are cut out of one text; the null
    // values stay null.
    expect(form.complete()).toEqual({
      ...whole, ...extra, nomDateOfBirth: null, DateOfBirthDay: '4', DateOfBirthMonth: '7', DateOfBirthYear: '1988', OtpPhoneEnabled: false, EnteredOTP: '',
    });
    // The state at the moment of asking. What differs from it when the answer comes was typed in
    // between.
    const asked = form.entered();
    form.fields.personal.Phone().value.set('799999999');
    form.fill({ ...whole, Phone: '711111111', Email: 'new@mail.test' }, asked);
    // The phone number was changed meanwhile and stays; the e-mail address was not, so the
    // answer's value is taken.
    expect(form.entered().personal).toMatchObject({ Phone: '799999999', Email: 'new@mail.test' });
  });
});

// Columns: the chosen type, the free text, the text that is sent, and the expected fault. The free
// text counts only with "Other": for "Savings" the text "old" is sent as null. The long text has
// 31 characters, one above the limit in the message's name.
it.each([
  ['Savings', 'old', null, undefined],
  ['Other', 'Escrow', 'Escrow', undefined],
  ['Other', null, null, 'Registration.Ivalid.AccountType'],
  ['Select AccountType', null, null, 'Registration.Ivalid.AccountType'],
  ['Other', 'x'.repeat(31), 'x'.repeat(31), 'Registration.Ivalid.AccountTypeGraterthan30Charater'],
])('the account type %s with the text %s', (MPDAccountType, AccountType, sent, fault) => {
  const customerSettings = { BankAccountTypeMem: true, BankAccountTypeIsMProfile: true };
  expect(checkAccountType({ MPDAccountType, AccountType, customerSettings })).toMatchObject({ record: { AccountType: sent }, ...(fault && { fault }) });
  // Without the settings that ask for an account type, the text goes back as it came, even one
  // that is a fault above.
  expect(checkAccountType({ MPDAccountType, AccountType }).record.AccountType).toBe(AccountType);
});
