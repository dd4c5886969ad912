import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { PasswordFieldComponent } from '../core/forms/password-field';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { FormCardComponent } from '../core/widgets/form-card';

/** A fixed layout: what is typed goes nowhere. */
@Component({
  selector: 'app-set-ewallet-password',
  imports: [AppHeaderComponent, FormCardComponent, IonButton, IonContent, PasswordFieldComponent],
  template: `
    <app-app-header titleText="E-Wallet Password" [toShowTitle]="true" [menuButton]="true" />
    <ion-content>
      <app-form-card>
        <app-password-field label="New password" placeholder="New password" [required]="true" />
        <app-password-field label="Confirm password" placeholder="Confirm password" [required]="true" />
        <ion-button expand="block">Set Password</ion-button>
      </app-form-card>
    </ion-content>
  `,
})
export class SetEwalletPasswordPage {}
