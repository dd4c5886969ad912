/*
 * Opens the sign-up page on a faked server interface and checks what it asks for, what it does
 * when no form comes, and how it reports a required entry that has no field. The two server calls
 * are mocks that the whole suite shares, so each test sets its answers before it calls `open`.
 * That helper fills the shared `Values`, creates the page and enters it by hand. The tests then
 * look at the recorded calls, the alerts and the rendered elements.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { fakeNavigator } from '../../core/navigation/navigator-fake';
import { enterScreen } from '../../core/screen/enter-screen';
import { type Answer, BaseApiProvider } from '../../core/server/base-api-provider';
import { Values } from '../../core/state/values';
import { LabelService } from '../../labels/label-service';
import type { CustomerSettings } from './registration-model';
import { SignUpPage } from './sign-up-page';

describe('registration', () => {
  const getApiCall = vi.fn<BaseApiProvider['getApiCall']>();
  const postApiCall = vi.fn<BaseApiProvider['postApiCall']>();
  const showErrorToast = vi.fn();
  const populateAlert = vi.fn();
  // The smallest answer that passes as a form: the page refuses a reply whose `registerModels` has
  // no first record.
  const loaded: Answer = { ok: true, body: { registerModels: [{ MJD_Introducer: 'VM1' }], memid: 0 } };

  beforeEach(() => {
    // A reset drops the answers as well as the recorded calls, so a resolved value from one test
    // cannot serve the next.
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: BaseApiProvider, useValue: { getApiCall, postApiCall } },
        { provide: CommonUtilityService, useValue: { showErrorToast, populateAlert } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, fetchMissing: vi.fn(), getLanguageResoureString: () => '' } },
        fakeNavigator({ state: () => ({ isPlaced: true }) }),
      ],
    });
  });

  const open = async (known: Partial<Values>) => {
    // The values go in before the page exists, because its first load reads them. They survive the
    // page's constructor only because the fake navigator says `isPlaced: true`.
    const values = Object.assign(TestBed.inject(Values), known);
    const fixture = TestBed.createComponent(SignUpPage);
    enterScreen(fixture);
    await fixture.whenStable();
    return { values, fixture, page: fixture.nativeElement as HTMLElement };
  };

  const member = { isLoggedIn: true, memId: '12' };
  const place = {
    registrationAdjustedToMemId: '30',
    registrationAdjustedToMemNo: 'VM3',
    registrationAdjustedToMemName: 'Three',
    registrationMemPosition: 'L',
  };

  // The expected id shows the order of precedence: a sponsor of '40' wins over the member's own
  // '12', and a guest with neither sends the initial 0.
  it.each<[who: string, known: Partial<Values>, sent: unknown[]]>([
    ['a guest', {}, [0, '', '', '', '']],
    ['a member', member, ['12', '', '', '', '']],
    ['a member who tapped an empty place', { ...member, ...place }, ['12', '30', 'VM3', 'Three', 'L']],
    ['a member who tapped a place below a sponsor', { ...member, registrationSponserId: '40' }, ['40', '', '', '', '']],
  ])('starts where %s wants it, once', async (_, known, [id, adjustedToId, adjustedToMemNo, adjustedToMemName, memPosition]) => {
    getApiCall.mockResolvedValue(loaded);
    const { values } = await open(known);
    const below = { adjustedToId, adjustedToMemNo, adjustedToMemName, memPosition };
    const asked = { id, signUpModelId: 0, ...below, EpinSrNo: '', EpinUniqueCode: '', Amount: '' };
    // Comparing the whole list of calls also proves that there was just one. The arguments are
    // compared as pairs in order, so the keys of `asked` must stand in the order the service sends
    // them.
    expect(getApiCall.mock.calls).toEqual([['Customers', 'Registration', Object.entries(asked)]]);
    expect([values.registrationSponserId, values.registrationAdjustedToMemId, values.registrationMemPosition]).toEqual(['', '', '']);
  });

  it.each<Answer>([
    { ok: false, status: 500, body: undefined },
    { ok: true, body: { registerModels: [], memid: 0 } },
  ])('says that there is no form, and tries again: %j', async (answer) => {
    getApiCall.mockResolvedValueOnce(answer).mockResolvedValueOnce(loaded);
    const { values, fixture, page } = await open(place);
    expect(showErrorToast).toHaveBeenCalledWith('Server Error!');
    // The place outlives a failed load, so that the second try can still send it. It is cleared
    // only once a form has come.
    expect(values.registrationMemPosition).toBe('L');
    page.querySelector<HTMLElement>('app-try-again ion-button')?.click();
    await fixture.whenStable();
    expect(page.querySelectorAll('app-registration-card')).toHaveLength(2);
    expect(values.registrationMemPosition).toBe('');
  });

  it.each<[missing: string, settings: CustomerSettings]>([
    ['Account.Fields.CompanyName', { CompanyEnabled: true, CompanyRequired: true }],
    ['Account.Fields.Fax', { FaxEnabled: true, FaxRequired: true }],
    ['Account.Fields.DateOfBirth', { DateOfBirthRequired: true }],
    ['Account.Fields.Username', { UsernamesEnabledInSignUp: true }],
  ])('tells that %s is missing, for which the form has no field', async (missing, settings) => {
    const customerSettings = { AllowFreeRegistration: true, ...settings };
    const answer = { ok: true as const, body: { registerModels: [{ FirstName: 'Ada', LastName: 'Obi', customerSettings }], memid: 0 } };
    getApiCall.mockResolvedValue(answer);
    postApiCall.mockResolvedValue(answer);
    const { fixture, page } = await open(member);
    // The first click passes the place-and-plan step and posts; the second meets the missing entry
    // and raises the alert without posting, which is why one post is expected in the end.
    for (const step of ['first', 'second']) {
      page.querySelector<HTMLElement>('app-actions ion-button')?.click();
      await fixture.whenStable();
      expect(populateAlert, step).toHaveBeenCalledTimes(step === 'first' ? 0 : 1);
    }
    // The faked label service returns an empty text for each key, so the message falls back on the
    // key itself.
    expect(populateAlert.mock.calls[0][0].message).toContain(`"${missing}"`);
    expect(postApiCall).toHaveBeenCalledOnce();
  });
});
