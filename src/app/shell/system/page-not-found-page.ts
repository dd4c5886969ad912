/*
 * Shows a fixed notice with one button, which takes the member forward to 'home' through the
 * navigator.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Navigator } from '../../core/navigation/navigator';
import { SystemNotice } from './system-notice';

@Component({
  selector: 'app-page-not-found',
  imports: [IonButton, SystemNotice],
  template: `
    <app-system-notice
      picture="assets/404.svg"
      heading="Sorry! Page not found."
      line="Unfortunately the page you are looking for has been moved or deleted."
    >
      <ion-button (click)="navigator.forward('home')">GO TO HOME PAGE</ion-button>
    </app-system-notice>
  `,
})
export class PageNotFoundPage {
  /**
   * Not private, because the click handler in the template reaches it and Angular templates cannot
   * use private members.
   */
  protected readonly navigator = inject(Navigator);
}
