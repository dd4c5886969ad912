/*
 * Renders a field around a real Ionic input and checks the accessible name and description that
 * end up on the native input inside it.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonInput } from '@ionic/angular/ion-input';
import { FieldComponent } from './field';

@Component({
  imports: [FieldComponent, IonInput],
  template: `<app-field label="Amount" error="Too much" hint="10 at most"><ion-input /></app-field>`,
})
class Form {}

it('names the native control, and ties error and hint to it', async () => {
  const form = TestBed.createComponent(Form);
  await form.whenStable();
  const element = form.nativeElement as HTMLElement;
  // Ionic may draw the native input after the fixture is stable, so this polls until it exists.
  const control = await vi.waitUntil(() => element.querySelector('input'));
  expect(control?.getAttribute('aria-label')).toBe('Amount');
  expect(element.querySelector(`#${control?.getAttribute('aria-describedby')}`)?.textContent.trim()).toMatch(/^Too much\s*10 at most$/);
});
