/*
 * Drives a RegistrationForm the way a screen would and reads the outcome from its model, page,
 * faults and data. The form runs for real, while its server calls and error toasts are mocks built
 * anew or reset before each test. Most tests load a record first, since that sets model, page and
 * faults together, then enter or change fields and call a lookup or check. Where the order of
 * answers matters, requests are held open and answered by hand, so a test can change the form
 * between a question and its answer.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { AppApiService } from '../../core/server/app-api-service';
import { failure, success } from '../../core/server/reply';
import { OtpChannel } from '../../core/state/enums';
import { RegistrationForm } from './registration-form';
import { type RegistrationModel, Section } from './registration-model';
import { RegistrationService } from './registration-service';

/** Answers come when a test lets them. */
function waiting<T>() {
  // Holds the resolver of each request in the order asked, so answer(1, ...) may settle the second
  // request before the first. The promise runs its callback at once, so the index exists as soon
  // as ask has been called; answering earlier would throw.
  const asked: ((answer: T) => void)[] = [];
  return {
    ask: () => new Promise<T>((answer) => asked.push(answer)),
    answer: (at: number, answer: T) => asked[at](answer),
  };
}

describe('a registration', () => {
  // One object stands in for both AppApiService and RegistrationService, which works because the
  // form calls no method outside this list on either.
  const api = {
    getSponsorNameById: vi.fn<RegistrationService['getSponsorNameById']>(),
    getAdjustedToNameById: vi.fn<RegistrationService['getAdjustedToNameById']>(),
    getCountryCodeByTerm: vi.fn<AppApiService['getCountryCodeByTerm']>(),
    getGenratedOTP: vi.fn<RegistrationService['getGenratedOTP']>(),
    checkForUniqueEmail: vi.fn<RegistrationService['checkForUniqueEmail']>(),
    checkForUniquePanCard: vi.fn<RegistrationService['checkForUniquePanCard']>(),
    checkForUniqueAadhar: vi.fn<RegistrationService['checkForUniqueAadhar']>(),
  };
  const showErrorToast = vi.fn();
  let form: RegistrationForm;

  // Fields that surround registerModels in the record. The form has to hand them back untouched in
  // data().
  const sent = { memid: 5, Extra: 'kept' };
  // The server wraps the model in an array and the form reads its first element, whereas data()
  // gives back the bare model.
  const load = (model: RegistrationModel = {}, isMember = false) => form.load({ registerModels: [model], ...sent }, isMember);

  beforeEach(() => {
    // Resetting also drops the prepared answers, so the usual country reply has to be set after
    // it.
    vi.resetAllMocks();
    api.getCountryCodeByTerm.mockResolvedValue(success([{ Id: 7, label: '+91' }]));
    TestBed.configureTestingModule({
      providers: [
        { provide: AppApiService, useValue: api },
        { provide: RegistrationService, useValue: api },
        { provide: CommonUtilityService, useValue: { showErrorToast } },
      ],
    });
    // The form calls inject() in its field initialisers and is not itself provided here, so it
    // must be constructed inside an injection context.
    form = TestBed.runInInjectionContext(() => new RegistrationForm());
  });

  it('keeps what it does not know, in its order', () => {
    const plan = { PackageList: [{ Value: '3', Text: 'Growth' }], ddlProduct: null, PaymodeList: [] };
    // The cast lets through a key the type lacks. Loading turns the text 'null' into a real null,
    // picks the value '3' of the single package for ddlProduct, and takes the e-wallet holder from
    // the sponsor's number.
    load({ Unknown: [1], MJD_AdjustedTo: 'null', SponsorNameEnabled: true, customerSettings: {}, MJD_Introducer: 'VM1', ...plan } as RegistrationModel);
    const { registerModels, ...rest } = form.data();
    expect(rest).toEqual(sent);
    // Corrected entries must keep their place among the keys, not move to the end.
    expect(Object.keys(registerModels).slice(0, 4)).toEqual(['Unknown', 'MJD_AdjustedTo', 'SponsorNameEnabled', 'customerSettings']);
    const changed = { MJD_AdjustedTo: null, customerSettings: { SponsorEnabled: true }, ddlProduct: '3', ddlTimeZone: 'AM', txtAccHolder: 'VM1' };
    expect(registerModels).toMatchObject({ Unknown: [1], ...changed });
  });

  it('comes back from the first step with texts, starting values and a country code', async () => {
    load({ customerSettings: { PhoneEnabled: true, CountryEnabled: true } });
    const date = { JoiningDay: 9, ddlMyHours: 0, ddlMyMinutes: null };
    const reply = { ...date, MPD_Title: 'M/s', txtUniqueCode: 'old', customerSettings: {} };
    // The reply brings empty settings, yet the country is still asked for: confirm starts that
    // request before it replaces the model, so it reads the loaded settings. As the record sent
    // equals the current one, no local entry overrides the reply.
    form.confirm({ registerModels: [reply] }, form.data());
    // confirm does not wait for the country. The flag is set after the code is written, so once it
    // is true the model is complete.
    await vi.waitFor(() => expect(form.page().isCountryCodeSelected).toBe(true));
    // Numbers turn into the texts that the fields hold. 0 must become '0' and not be lost as an
    // empty value, while null stays null.
    expect(form.model()).toMatchObject({
      JoiningDay: '9', ddlMyHours: '0', ddlMyMinutes: null,
      MPD_Title: 'Mr', Gender: 'M', AVSFlag: '1', txtUniqueCode: '', CountryCode: '+91', CountryId: 7,
    });
    // Starting values belong to the first confirmation alone. By now wasConfirmed is true, so a
    // title and gender chosen since then survive another pass through the first step.
    form.change({ MPD_Title: 'Mrs', Gender: 'F' });
    form.confirm({ registerModels: [form.model()] }, form.data());
    expect(form.model()).toMatchObject({ MPD_Title: 'Mrs', Gender: 'F' });
  });

  it('asks for the country code again, and says why there is none', async () => {
    const codeless = { Id: 1, label: '' };
    api.getCountryCodeByTerm.mockResolvedValueOnce(failure('Closed')).mockResolvedValueOnce(success([codeless]));
    api.getCountryCodeByTerm.mockResolvedValueOnce(success([codeless, { Id: 7, label: '+91' }]));
    load({ customerSettings: { PhoneEnabled: true, CountryEnabled: true } });
    // The first call meets a failure and returns its text, the second finds no country with a
    // label, and the third skips the one without a label and takes +91. The fourth returns at once
    // because a code is already selected, hence three requests for four calls.
    const answers = [await form.fillCountryCode(), await form.fillCountryCode(), await form.fillCountryCode(), await form.fillCountryCode()];
    expect([answers, api.getCountryCodeByTerm.mock.calls.length]).toEqual([['Closed', 'Server Error!', '', ''], 3]);
    expect(form.model()).toMatchObject({ CountryCode: '+91', CountryId: 7 });
  });

  it('keeps the name of a sponsor that comes in while the first step is under way', async () => {
    api.getSponsorNameById.mockResolvedValue(success('Gamma'));
    load();
    form.enter('MJD_Introducer', 'VM1');
    // This snapshot must be taken before the lookup. confirm compares the model with it entry by
    // entry, so the name and wallet holder that changed afterwards win over the nulls in the
    // reply, while the untouched MJD_LR comes from the reply.
    const sent = form.data();
    await form.getSponsorNameById();
    form.confirm({ registerModels: [{ ...sent.registerModels, lblsponname: null, txtAccHolder: null, MJD_LR: 'L' }] }, sent);
    expect(form.model()).toMatchObject({ lblsponname: 'Gamma', txtAccHolder: 'VM1', MJD_LR: 'L' });
  });

  it('takes a message back when its field is put right, and what the server found when it changes', () => {
    load({ customerSettings: { EmailEnabled: true, EmailRequired: true, PancardEnabled: true } });
    form.validateRegistrationData();
    form.find({ PanUniqueError: true });
    // A function, because the view must be read afresh after each entry.
    const shown = () => [form.view().faults.EmailRequiredError, form.view().faults.FirstNameRequiredError, form.view().faults.PanUniqueError];
    expect(shown()).toEqual([true, true, true]);
    // Nothing is validated again here: the view leaves out a fault whose field is now in order,
    // and the missing first name goes on showing.
    form.enter('Email', 'ada@velmora.com');
    expect(shown()).toEqual([false, true, true]);
    // The server's finding was about the former number, so entering another withdraws it without a
    // new request.
    form.enter('MPD_PanCardNo', 'ABCDE1234F');
    expect(shown()).toEqual([false, true, false]);
  });

  it('leaves nothing of one newcomer to the next, who starts in the first step', () => {
    load();
    const unsaid = { isfileUploaded: false, isCountryCodeSelected: false, isDisabledSponserName: false, isPrivacyAccepted: false };
    form.note({ showPaymentInfoCard: true, isPrivacyAccepted: true, isfileUploaded: true, isCountryCodeSelected: true, isDisabledSponserName: true });
    form.note({ dateOfBirthDate: '05/03/2001', nomineeDateOfBirthDate: '05/03/2001' });
    form.change({ EnterEmailOTP: '123456' });
    // Any text that is not empty counts as entered, so this marks the code as verified and gives
    // the next load something to clear.
    form.verifyOTP(OtpChannel.Email);
    load();
    expect(form.page()).toMatchObject({ showPaymentInfoCard: false, dateOfBirthDate: '', nomineeDateOfBirthDate: '', ...unsaid });
    expect(form.codeState(OtpChannel.Email).otpVerified).toBe(false);
  });

  // The two lookups read the same reply differently. '1' is a fault for a sponsor but passes as a
  // name for a placement, and '-1' is the reverse; '2' means blocked for both.
  it.each([
    ['', 'Admin.registration.invalidSponsor', 'Admin.registration.invalidAdjustedTo'],
    ['1', 'Admin.registration.invalidSponsor', ''],
    ['-1', '', 'Admin.registration.invalidAdjustedTo'],
    ['2', 'admin.registration.blockedsponsor', 'AdjustedTo ID is blocked'],
    ['Gamma', '', ''],
  ])('reads "%s" in place of a name', async (reply, sponsorInvalidError, adjustedToInvalidError) => {
    api.getSponsorNameById.mockResolvedValue(success(reply));
    api.getAdjustedToNameById.mockResolvedValue(success(reply));
    load({ MJD_AdjustedTo: 'VM2' });
    form.enter('MJD_Introducer', 'VM1');
    await Promise.all([form.getSponsorNameById(), form.getAdjustedNameById()]);
    expect(form.page()).toMatchObject({ sponsorInvalidError, validSponsorId: !sponsorInvalidError });
    expect(form.page()).toMatchObject({ adjustedToInvalidError, validAdjustedToId: !adjustedToInvalidError });
    const names = { lblsponname: sponsorInvalidError ? '' : reply, lblAdjustedtoName: adjustedToInvalidError ? '' : reply };
    expect(form.model()).toMatchObject(names);
    // The wallet holder follows the number typed, even when the lookup rejects it.
    expect(form.model().txtAccHolder).toBe('VM1');
  });

  it('puts a late name under no other number', async () => {
    const sponsors = waiting<Awaited<ReturnType<RegistrationService['getSponsorNameById']>>>();
    const places = waiting<Awaited<ReturnType<RegistrationService['getAdjustedToNameById']>>>();
    api.getSponsorNameById.mockImplementation(sponsors.ask);
    api.getAdjustedToNameById.mockImplementation(places.ask);
    // The company has the same number as the second sponsor request, so comparing numbers cannot
    // tell that late answer from a current one.
    load({ CompanyIdMemno: 'VM2', CompanyIdName: 'Velmora' });
    form.change({ MJD_Introducer: 'VM1', MJD_AdjustedTo: 'VM1' });
    // Each call reaches the server before its first await, so these two ask for VM1 even though
    // the number changes on the next line.
    const asked = [form.getSponsorNameById(), form.getAdjustedNameById()];
    form.change({ MJD_Introducer: 'VM2', MJD_AdjustedTo: 'VM2' });
    asked.push(form.getSponsorNameById(), form.getAdjustedNameById());
    // Choosing the company flips the switch that getSponsorNameById noted when it asked. This is
    // what makes it drop 'Two', although the field again holds VM2.
    form.enter('isDisabledSponserName', true);
    form.selectSponser();
    // The newer request is answered first. 'One' then arrives for VM1 while the field holds VM2,
    // so it must not overwrite the newer name.
    for (const requests of [places, sponsors]) {
      requests.answer(1, success('Two'));
      requests.answer(0, success('One'));
    }
    await Promise.all(asked);
    expect(form.model()).toMatchObject({ lblAdjustedtoName: 'Two', lblsponname: 'Velmora', MJD_Introducer: 'VM2' });
    expect(form.model().txtAccHolder).toBe('VM2');
  });

  it('shows no name, and lets nobody pay, of a number that was changed', () => {
    load({ MJD_Introducer: 'VM1', lblsponname: 'One', txtAccHolder: 'VM1', MJD_AdjustedTo: 'VM1', lblAdjustedtoName: 'One' }, true);
    form.change({ MJD_Introducer: 'VM2', MJD_AdjustedTo: 'VM2' });
    // Has to follow the change of number, because it copies the current sponsor number into the
    // wallet holder.
    form.forgetSponsor();
    form.forgetPlacement();
    expect(form.model()).toMatchObject({ lblsponname: '', txtAccHolder: 'VM2', lblAdjustedtoName: '' });
    expect(form.page()).toMatchObject({ validSponsorId: false, validAdjustedToId: false });
  });

  it('goes back to the first sponsor when the newcomer has one after all', () => {
    load({ MJD_Introducer: 'VM1', lblsponname: 'One', CompanyIdMemno: 'VM9', CompanyIdName: 'Velmora' }, true);
    // Typed text is not what comes back later: selectSponser restores the sponsor kept at loading,
    // VM1.
    form.enter('MJD_Introducer', 'typed');
    form.enter('isDisabledSponserName', true);
    form.selectSponser();
    expect(form.model()).toMatchObject({ isSponser: true, MJD_Introducer: 'VM9', lblsponname: 'Velmora' });
    form.enter('isDisabledSponserName', false);
    form.selectSponser();
    expect(form.model()).toMatchObject({ isSponser: false, MJD_Introducer: 'VM1', lblsponname: 'One' });
    // The name is back, but the sponsor counts as valid again only after a lookup.
    expect(form.page()).toMatchObject({ validSponsorId: false, isDisabledSponserName: false });
  });

  it('has one code sent at a time, and takes it when it may have been sent', async () => {
    const codes = waiting<Awaited<ReturnType<RegistrationService['getGenratedOTP']>>>();
    api.getGenratedOTP.mockImplementation(codes.ask);
    load({ Email: 'a@b', Phone: ' 987654321 ', customerSettings: { EmailEnabled: true, enableOTPForRegistrationSMS: true } });
    await form.getOtp(OtpChannel.Email);
    // The channel is recorded before the address is checked, so OTPFor is set although no request
    // went out.
    expect([form.faults().EmailInvalidError, form.model().OTPFor]).toEqual([true, '2']);
    const request = form.getOtp(OtpChannel.SMS);
    // Returns without asking, because the first request marked the channel as in progress before
    // it began to wait.
    await form.getOtp(OtpChannel.SMS);
    expect(api.getGenratedOTP.mock.calls).toEqual([[{ otpType: '1', mobileNumber: '987654321' }]]);
    // A failure without the refused mark leaves open whether a code went out, so the form still
    // lets the newcomer enter one.
    codes.answer(0, failure('No connection'));
    await request;
    expect(form.codeState(OtpChannel.SMS).isOTPReceived).toBe(true);
    const again = form.getOtp(OtpChannel.SMS);
    codes.answer(1, { ok: false, text: 'Not today', refused: true });
    await again;
    expect(form.codeState(OtpChannel.SMS).isOTPReceived).toBe(false);
    expect(showErrorToast).toHaveBeenLastCalledWith('Not today');

    form.verifyOTP(OtpChannel.SMS);
    expect([form.codeState(OtpChannel.SMS).otpRequired, form.lacksCode(OtpChannel.SMS)]).toEqual([true, true]);
    form.enter('EnterSMSOTP', '123456');
    form.verifyOTP(OtpChannel.SMS);
    expect(form.lacksCode(OtpChannel.SMS)).toBe(false);
    // Withdraws the verified mark but leaves the text in the field, so the code must be confirmed
    // again.
    form.enterCodesAgain();
    expect(form.lacksCode(OtpChannel.SMS)).toBe(true);
  });

  it('asks one after the other whether entries are taken, and no further than the first that is', async () => {
    const emails = waiting<Awaited<ReturnType<RegistrationService['checkForUniqueEmail']>>>();
    api.checkForUniqueEmail.mockImplementation(emails.ask);
    api.checkForUniquePanCard.mockResolvedValue(success(1));
    load({ Email: 'a@b.test', MPD_PanCardNo: 'A', MPD_AadhaarNo: '1', customerSettings: { UniqueEmail: true, UniquePancardNo: true, UniqueAadhardNo: true } });
    const result = form.areEntriesUnique();
    // The PAN check waits for the email's answer, which is still held back. A reply of 0 means
    // free and anything above it means taken.
    expect(api.checkForUniquePanCard).not.toHaveBeenCalled();
    emails.answer(0, success(0));
    expect(await result).toBe(false);
    expect([form.faults().PanUniqueError, form.isOpen(Section.Personal)]).toEqual([true, true]);
    expect(api.checkForUniqueAadhar).not.toHaveBeenCalled();

    // With this set the PAN is not checked at all, so its prepared reply of 1 no longer blocks the
    // way to the Aadhaar check.
    form.enter('MPD_ApplyPan', true);
    api.checkForUniqueEmail.mockResolvedValue(success(0));
    api.checkForUniqueAadhar.mockResolvedValueOnce(failure('Closed')).mockResolvedValueOnce(success(0));
    expect([await form.areEntriesUnique(), await form.areEntriesUnique()]).toEqual([false, true]);
    // A check that fails shows a toast, whereas the taken PAN earlier raised a fault on its field
    // and no toast.
    expect(showErrorToast.mock.calls).toEqual([['Closed']]);

    // The server would now call any email taken, but an empty one is never sent, so the result is
    // still true.
    form.enter('Email', '');
    api.checkForUniqueEmail.mockResolvedValue(success(1));
    api.checkForUniqueAadhar.mockResolvedValue(success(0));
    expect(await form.areEntriesUnique()).toBe(true);
  });
});
