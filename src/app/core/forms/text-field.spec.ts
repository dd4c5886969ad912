/*
 * Mounts a form of two text fields and checks that they take star, length, messages and the
 * readonly state from the schema, with none of these given in the template. It walks one field
 * through its life: untouched, submitted while empty, then typed in.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField, maxLength, readonly, required, submit } from '@angular/forms/signals';
import { TextFieldComponent } from './text-field';

@Component({
  imports: [FormField, TextFieldComponent],
  template: `
    <app-text-field label="Remark" [rows]="4" [formField]="fields.remark" />
    <app-text-field label="Number" type="tel" [formField]="fields.number" />
  `,
})
class Request {
  readonly fields = form(signal({ remark: '', number: 'VM1' }), (path) => {
    required(path.remark, { message: 'Say why' });
    maxLength(path.remark, 100);
    readonly(path.number);
  });
}

it('a text field takes star, length, messages and whether it can be changed from the rules', async () => {
  const fixture = TestBed.createComponent(Request);
  const element: HTMLElement = fixture.nativeElement;
  // Waits until the signals have reached the page before reading it. `count` does not wait by
  // itself, so each call of it comes after one of `errors`.
  const errors = async () => {
    await fixture.whenStable();
    return [...element.querySelectorAll('p.error')].map(({ textContent }) => textContent?.trim());
  };
  expect(await errors()).toEqual([]);
  expect([...element.querySelectorAll('.label')].map(({ textContent }) => textContent?.trim())).toEqual(['Remark\u00a0*', 'Number']);
  const [remark, number] = [element.querySelector('ion-textarea'), element.querySelector('ion-input')];
  expect([remark?.maxlength, remark?.readonly, number?.readonly, number?.value]).toEqual([100, false, true, 'VM1']);
  // Submitting touches the fields, which brings out the message of the empty one; the action does
  // not run while a rule is broken.
  await submit(fixture.componentInstance.fields, { action: async () => undefined });
  expect(await errors()).toEqual(['Say why']);
  const count = () => element.querySelector('.count')?.textContent;
  expect(count()).toBe('0 / 100');
  remark?.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'Rent' } }));
  expect(await errors()).toEqual([]);
  expect(count()).toBe('4 / 100');
  expect(fixture.componentInstance.fields.remark().value()).toBe('Rent');
});
