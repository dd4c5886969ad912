import { NgComponentOutlet } from '@angular/common';
import { Component, input, signal, type Type } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { WaitingComponent } from '../screen/waiting';
import type { PasswordGate } from './password-gate';

/** Takes the place of a screen's content while its gate is shut. What it shows loads only then: once in a login, on one screen. */
@Component({
  selector: 'authantication-for-wallet',
  imports: [IonContent, NgComponentOutlet, WaitingComponent],
  template: `
    @if (card(); as card) {
      <ng-container [ngComponentOutlet]="card" [ngComponentOutletInputs]="{ gate: gate() }" />
    } @else {
      <ion-content><app-waiting [entry]="file" /></ion-content>
    }
  `,
  styles: `:host { display: contents; }`,
})
export class AuthanticationForWalletComponent {
  readonly gate = input.required<PasswordGate>();
  protected readonly card = signal<Type<unknown> | null>(null);

  protected readonly file = { failed: signal(false), enter: () => this.load() };

  constructor() {
    void this.load();
  }

  private async load(): Promise<void> {
    this.file.failed.set(false);
    try {
      this.card.set((await import('./password-card')).PasswordCardComponent);
    } catch {
      this.file.failed.set(true);
    }
  }
}
