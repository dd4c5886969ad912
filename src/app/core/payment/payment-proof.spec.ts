import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ChosenFile } from '../device/chosen-file';
import type { ProofReply } from '../device/file-service';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { ReceiptFieldComponent } from '../forms/receipt-field';
import { failure, type Outcome, success } from '../server/reply';
import { PaymentProofComponent } from './payment-proof';

it.each<[reply: Outcome<ProofReply>, told: string, isKept: boolean]>([
  [success({ ResponseStatus: true, SuccessMessage: 'Arrived' }), 'good: Arrived', true],
  [success({ ResponseStatus: false, SuccessMessage: 'Unreadable' }), 'bad: Unreadable', false],
  [failure(''), 'bad: Server Error!', false],
])('a payment proof counts once it is accepted: %j', async (reply, told, isKept) => {
  const toasts: string[] = [];
  const feedback = {
    // The overlay takes its time.
    during: async (_: string, work: () => Promise<unknown>) => (TestBed.tick(), work()),
    showSuccessToast: (text: string) => toasts.push('good: ' + text),
    showErrorToast: (text: string) => toasts.push('bad: ' + text),
  };
  TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: feedback }] });
  const uploaded = vi.fn();
  const choose = async (name: string, proof: ChosenFile | null, answer: Outcome<ProofReply>) => {
    const fixture = TestBed.createComponent(PaymentProofComponent);
    const inputs = { text: 'Upload', proof, send: async () => (await fixture.whenStable(), answer) };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.componentInstance.uploaded.subscribe(uploaded);
    await fixture.whenStable();
    const field = fixture.debugElement.query(By.directive(ReceiptFieldComponent)).componentInstance as ReceiptFieldComponent;
    field.value.set(new ChosenFile(new Blob(), name));
    return fixture;
  };
  const fixture = await choose('receipt.jpeg', null, reply);
  await vi.waitFor(() => expect(toasts).toEqual([told]), 5000);
  await fixture.whenStable();
  expect([uploaded.mock.calls.length, !!fixture.componentInstance.proof()]).toEqual([Number(isKept), isKept]);
  expect((fixture.nativeElement as HTMLElement).textContent.includes('receipt.jpeg')).toBe(isKept);

  // Another one that does not arrive leaves it, also after a look at another way to pay.
  const later = await choose('other.jpeg', fixture.componentInstance.proof(), failure('Lost'));
  await vi.waitFor(() => expect(toasts).toEqual([told, 'bad: Lost']), 5000);
  await later.whenStable();
  expect([uploaded.mock.lastCall, later.componentInstance.proof()?.name]).toEqual(isKept ? [[reply.ok && reply.data], 'receipt.jpeg'] : [undefined, undefined]);
});
