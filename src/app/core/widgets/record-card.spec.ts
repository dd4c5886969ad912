/*
 * Renders rows over one small record and compares the text of each value cell, covering missing
 * values, zero and an amount.
 */
import { TestBed } from '@angular/core/testing';
import { RecordRowsComponent } from './record-card';

it('a row without a text says so, unless the screen has its own say, and an amount stays with its sign', async () => {
  const fixture = TestBed.createComponent(RecordRowsComponent<{ claimed?: string | null; pairs: number; paid: string }>);
  fixture.componentRef.setInput('record', { claimed: null, pairs: 0, paid: 'R 1,200.00' });
  // A null field reads "-", but 0 stays "0". From a function, only null or undefined becomes "-";
  // an empty string stays empty.
  fixture.componentRef.setInput('rows', [
    { label: 'Claimed', text: 'claimed' },
    { label: 'Pairs', text: 'pairs' },
    { label: 'Paid', text: 'paid' },
    { label: 'Comment', text: () => '' },
    { label: 'Remark', text: () => null },
  ]);
  await fixture.whenStable();
  // Strips one plain space at either end, leaving the no-break space inside the amount to be
  // compared.
  const texts = [...fixture.nativeElement.querySelectorAll('dd')].map((each: HTMLElement) => each.textContent?.replace(/^ | $/g, ''));
  expect(texts).toEqual(['-', '0', 'R\u00a01,200.00', '', '-']);
});
