import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LabelNamePipe } from '../../labels/label-name-pipe';

/** Takes the place of a screen's content while its first data is on the way. */
@Component({
  selector: 'app-custom-loader',
  imports: [IonSpinner, LabelNamePipe],
  host: { role: 'status' },
  template: `<ion-spinner name="crescent" color="primary" [attr.aria-label]="'Loading' | labelname" />`,
  styles: `
    :host { display: block; flex: 1; padding-top: 40%; background: var(--bg); text-align: center; }
    ion-spinner { width: 40px; height: 40px; }
  `,
})
export class CustomLoaderComponent {}
