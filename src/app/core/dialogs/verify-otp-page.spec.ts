/*
 * Runs the real page on fake server, toast and dialog services and checks what it shows, asks for
 * and hands back. `open` creates the page with a purpose already set, waits until it is stable and
 * returns helpers to tap and type. A case in which no code has been received must therefore queue
 * its server answer before `open`, since the page requests a code at once.
 */
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { AppApiService } from '../server/app-api-service';
import { failure, success } from '../server/reply';
import { OtpPurpose } from '../state/enums';
import { Modals } from './modals';
import type { OtpQuestion } from './one-time-code';
import { VerifyOtpPage } from './verify-otp-page';

describe('one-time code', () => {
  const ReSendUpdateProfileOTP = vi.fn<AppApiService['ReSendUpdateProfileOTP']>();
  const showErrorToast = vi.fn();
  const dismiss = vi.fn();

  beforeEach(() => {
    vi.resetAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AppApiService, useValue: { ReSendUpdateProfileOTP } },
        { provide: CommonUtilityService, useValue: { showErrorToast } },
        { provide: Modals, useValue: { dismiss, getTop: () => Promise.resolve({}) } },
      ],
    });
  });

  const open = async (inputs: Partial<OtpQuestion>) => {
    const fixture = TestBed.createComponent(VerifyOtpPage);
    // Inputs are set before the first change detection, since `ngOnInit` reads them to decide
    // whether to request a code.
    for (const [name, value] of Object.entries({ otpType: OtpPurpose.UpdateProfile, ...inputs })) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const tap = async (text: string) => {
      [...page.querySelectorAll<HTMLElement>('button, ion-button')].find((button) => button.textContent.trim() === text)?.click();
      await fixture.whenStable();
    };
    const type = (value: string) => page.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    return { fixture, page, tap, type };
  };

  it('asks for no second code when one is on its way, and tells where it went', async () => {
    const { page } = await open({ receivedOtp: true, mobileNumber: '9876543210', emailAddress: 'a@b.example' });
    expect(ReSendUpdateProfileOTP).not.toHaveBeenCalled();
    expect(page.textContent).toContain('+91 9876543210');
    expect(page.textContent).toContain('a@b.example');
  });

  it('says so when a code could not be sent, and tries again', async () => {
    ReSendUpdateProfileOTP.mockResolvedValueOnce(failure('Out of order')).mockResolvedValueOnce(success(null));
    // `numberAttribute` turns this text into `NaN`, which is not above 0, so the page leaves out
    // the mobile line.
    const { page, tap } = await open({ mobileNumber: 'unknown' });
    expect(showErrorToast).toHaveBeenCalledWith('Out of order');
    expect(page.textContent).toContain('No code has been sent yet');
    await tap('Resend');
    expect(page.textContent).toContain('Please enter the verification code');
    expect(page.textContent).not.toContain('Mobile No.');
    expect(ReSendUpdateProfileOTP).toHaveBeenCalledTimes(2);
  });

  it('tells nobody of a failure once the member has closed it', async () => {
    let answer: ((outcome: ReturnType<typeof failure>) => void) | undefined;
    const { fixture, tap } = await open({ receivedOtp: true });
    // The reply stays open until `answer` is called, which places it after the page has been
    // destroyed.
    ReSendUpdateProfileOTP.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    await tap('Resend');
    fixture.destroy();
    answer?.(failure('Out of order'));
    // A timer turn lets the promises waiting on the reply run first; checked at once, the toast
    // could still be to come.
    await new Promise((done) => setTimeout(done));
    // Shows that the request was made; without it the last check would pass even if the tap had
    // hit nothing.
    expect(answer).toBeDefined();
    expect(showErrorToast).not.toHaveBeenCalled();
  });

  it('hands back what was typed, and nothing else', async () => {
    const { page, tap, type } = await open({ receivedOtp: true });
    await tap('Verify OTP');
    expect(page.textContent).toContain('Enter the received OTP');
    expect(dismiss).not.toHaveBeenCalled();
    // The text '0' is not empty and so counts as entered.
    type('0');
    await tap('Verify OTP');
    await vi.waitFor(() => expect(dismiss).toHaveBeenCalledWith({ verified: true, newOtp: '0' }));
  });
});
