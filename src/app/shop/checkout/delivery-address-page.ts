import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TextFieldComponent } from '../../core/forms/text-field';
import { Navigator } from '../../core/navigation/navigator';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { SectionTitleComponent } from '../../core/widgets/section-title';

/** On the way from a product that is bought at once. The server has no use for what is typed here: it goes nowhere. */
@Component({
  selector: 'app-delivery-address',
  imports: [ActionsComponent, AppHeaderComponent, IonButton, IonContent, IonItem, IonRadio, IonRadioGroup, SectionTitleComponent, TextFieldComponent],
  template: `
    <app-app-header titleText="Delivery Address" [toShowTitle]="true" [backButton]="true" />
    <ion-content>
      <section class="band form">
        <app-text-field label="Name" placeholder="Enter Name" autocomplete="name" [required]="true" />
        <app-text-field label="Flat/House/Office No." placeholder="Enter Flat/House/Office.." [required]="true" />
        <app-text-field label="Street/Society/Office Name" placeholder="Enter Street/Society/Office..." [required]="true" />
        <app-text-field label="Locality" placeholder="Enter Locality" [required]="true" />
      </section>
      <app-section-title>Nickname of your address</app-section-title>
      <ion-radio-group>
        @for (name of ['Home', 'Office', 'Others']; track name) {
          <ion-item><ion-radio justify="space-between" [value]="name">{{ name }}</ion-radio></ion-item>
        }
      </ion-radio-group>
    </ion-content>
    <app-actions><ion-button (click)="navigator.forward('/payment')">SAVE</ion-button></app-actions>
  `,
})
export class DeliveryAddressPage {
  protected readonly navigator = inject(Navigator);
}
