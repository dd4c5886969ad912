import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ChosenFile } from '../device/chosen-file';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { ReceiptFieldComponent } from '../forms/receipt-field';
import { failure, type Outcome, success } from '../server/reply';
import { PaymentProofComponent, type ProofReply } from './payment-proof';

it.each<[reply: Outcome<ProofReply>, told: string, isKept: boolean]>([
  [success({ ResponseStatus: true, SuccessMessage: 'Arrived' }), 'good: Arrived', true],
  [success({ ResponseStatus: false, SuccessMessage: 'Unreadable' }), 'bad: Unreadable', false],
  [failure(''), 'bad: Server Error!', false],
])('a payment proof counts once it is accepted: %j', async (reply, told, isKept) => {
  const toasts: string[] = [];
  const feedback = {
    // The overlay takes its time.
    during: async (_: string, work: () => Promise<unknown>) => (await fixture.whenStable(), work()),
    showSuccessToast: (text: string) => toasts.push('good: ' + text),
    showErrorToast: (text: string) => toasts.push('bad: ' + text),
  };
  TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: feedback }] });
  const fixture = TestBed.createComponent(PaymentProofComponent);
  fixture.componentRef.setInput('text', 'Upload');
  fixture.componentRef.setInput('send', async () => (await fixture.whenStable(), reply));
  const uploaded = vi.fn();
  fixture.componentInstance.uploaded.subscribe(uploaded);
  await fixture.whenStable();
  const field = fixture.debugElement.query(By.directive(ReceiptFieldComponent)).componentInstance as ReceiptFieldComponent;
  field.value.set(new ChosenFile(new Blob(), 'receipt.jpeg'));
  await vi.waitFor(() => expect(toasts).toEqual([told]), 5000);
  await fixture.whenStable();
  expect([uploaded.mock.calls.length, !!fixture.componentInstance.proof()]).toEqual([Number(isKept), isKept]);
  expect((fixture.nativeElement as HTMLElement).textContent.includes('receipt.jpeg')).toBe(isKept);

  // Another one that does not arrive leaves it.
  fixture.componentRef.setInput('send', async () => failure('Lost'));
  field.value.set(new ChosenFile(new Blob(), 'other.jpeg'));
  await vi.waitFor(() => expect(toasts).toEqual([told, 'bad: Lost']), 5000);
  await fixture.whenStable();
  expect([uploaded.mock.lastCall, fixture.componentInstance.proof()?.name]).toEqual(isKept ? [[reply.ok && reply.data], 'receipt.jpeg'] : [undefined, undefined]);
});
