import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppHeaderComponent } from '../../core/widgets/app-header';

/** Stands for reports that this app does not show. */
@Component({
  selector: 'app-blank',
  imports: [AppHeaderComponent, IonContent],
  template: `<app-app-header titleText="blank" [toShowTitle]="true" [backButton]="true" /><ion-content />`,
})
export class BlankPage {}
