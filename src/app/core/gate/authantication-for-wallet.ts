import { NgComponentOutlet } from '@angular/common';
import { Component, input, signal, type Type } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TryAgainComponent } from '../widgets/try-again';
import type { PasswordGate } from './password-gate';

/** Takes the place of a screen's content while its gate is shut. What it shows loads only then: once in a login, on one screen. */
@Component({
  selector: 'authantication-for-wallet',
  imports: [IonContent, NgComponentOutlet, TryAgainComponent],
  template: `
    @if (isMissing()) {
      <ion-content><app-try-again (again)="load()" /></ion-content>
    } @else {
      <ng-container [ngComponentOutlet]="card()" [ngComponentOutletInputs]="{ gate: gate() }" />
    }
  `,
  styles: `:host { display: contents; }`,
})
export class AuthanticationForWalletComponent {
  readonly gate = input.required<PasswordGate>();
  protected readonly card = signal<Type<unknown> | null>(null);

  protected readonly isMissing = signal(false);

  constructor() {
    void this.load();
  }

  protected async load(): Promise<void> {
    this.isMissing.set(false);
    try {
      this.card.set((await import('./password-card')).PasswordCardComponent);
    } catch {
      this.isMissing.set(true);
    }
  }
}
