/*
 * Drives the real component and a real RegistrationForm through three replies: accepted, refused
 * by the server and failed outright. Service and feedback are faked. Each run starts with an
 * earlier proof already accepted, which shows what a new picture takes away and what it leaves.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ChosenFile } from '../../core/device/chosen-file';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { ReceiptFieldComponent } from '../../core/forms/receipt-field';
import { failure, type Outcome, success } from '../../core/server/reply';
import { PaymentProofComponent } from './payment-proof';
import { RegistrationForm } from './registration-form';
import { type ProofUpload, RegistrationService } from './registration-service';

it.each<[reply: Outcome<ProofUpload>, told: string, address: string, isfileUploaded: boolean]>([
  [success({ ResponseStatus: true, SuccessMessage: 'Arrived', r: 'new' }), 'good: Arrived', 'new', true],
  [success({ ResponseStatus: false, SuccessMessage: 'Unreadable', r: '' }), 'bad: Unreadable', 'earlier', false],
  [failure(''), 'bad: Server Error!', 'earlier', false],
])('a payment proof counts once it is accepted: %j', async (reply, told, address, isfileUploaded) => {
  const toasts: string[] = [];
  // showLoading uses fixture, which is declared further down; this works because it is called only
  // after a file is chosen.
  const feedback = {
    // The overlay takes its time.
    showLoading: () => fixture.whenStable(),
    hideLoading: async () => undefined,
    showSuccessToast: (text: string) => toasts.push('good: ' + text),
    showErrorToast: (text: string) => toasts.push('bad: ' + text),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: CommonUtilityService, useValue: feedback },
      { provide: RegistrationService, useValue: { uploadPaymentProof: async () => reply } },
    ],
  });
  // The form injects what it needs while it is constructed, so it has to be made in an injection
  // context, after the providers are set.
  const form = TestBed.runInInjectionContext(() => new RegistrationForm());
  form.change({ ImageURLPayment: 'earlier' });
  form.note({ isfileUploaded: true });
  const fixture = TestBed.createComponent(PaymentProofComponent);
  fixture.componentRef.setInput('form', form);
  await fixture.whenStable();
  const field = fixture.debugElement.query(By.directive(ReceiptFieldComponent)).componentInstance as ReceiptFieldComponent;
  // Setting the value emits valueChange, just as picking a file would, and so starts the upload.
  field.value.set(new ChosenFile(new Blob(), 'receipt.jpeg'));
  // The toast is the last step of the upload, so its arrival marks the end.
  await vi.waitFor(() => expect(toasts).toEqual([told]));
  await fixture.whenStable();
  expect([form.model().ImageURLPayment, form.page().isfileUploaded]).toEqual([address, isfileUploaded]);
  expect((fixture.nativeElement as HTMLElement).textContent.includes('receipt.jpeg')).toBe(isfileUploaded);
});
