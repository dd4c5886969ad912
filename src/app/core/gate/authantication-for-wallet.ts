import { NgComponentOutlet } from '@angular/common';
import { Component, input, signal, type Type } from '@angular/core';
import type { PasswordGate } from './password-gate';

/** Takes the place of a screen's content while its gate is shut. What it shows loads only then: once in a login, on one screen. */
@Component({
  selector: 'authantication-for-wallet',
  imports: [NgComponentOutlet],
  template: `<ng-container [ngComponentOutlet]="card()" [ngComponentOutletInputs]="{ gate: gate() }" />`,
  styles: `:host { display: contents; }`,
})
export class AuthanticationForWalletComponent {
  readonly gate = input.required<PasswordGate>();
  protected readonly card = signal<Type<unknown> | null>(null);

  constructor() {
    void import('./password-card').then((file) => this.card.set(file.PasswordCardComponent));
  }
}
