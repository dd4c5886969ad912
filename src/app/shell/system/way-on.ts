import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { InstalledApp } from '../../core/device/installed-app';
import { isIos } from '../../core/device/phone';
import { busy } from '../../core/feedback/busy';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { StartUp } from '../start-up';

/** What a member can do who does not get in. The app tries by itself when it comes back to the front. */
@Component({
  selector: 'app-way-on',
  imports: [ButtonSpinnerComponent, IonButton],
  host: { '(document:resume)': 'tryAgain()', '(document:visibilitychange)': 'tryAgain()' },
  template: `
    <ion-button [disabled]="isTrying()" (click)="tryAgain()">
      <app-button-spinner [busy]="isTrying()">Try again</app-button-spinner>
    </ion-button>
    @if (canClose) {
      <ion-button fill="outline" (click)="app.exitApp()">Close App</ion-button>
    }
  `,
  styles: `:host { display: contents; }`,
})
export class WayOn {
  private readonly startUp = inject(StartUp);
  protected readonly app = inject(InstalledApp);
  /** On an iPhone only the member closes an app. */
  protected readonly canClose = !isIos();
  protected readonly isTrying = busy();

  protected async tryAgain(): Promise<void> {
    if (!document.hidden) await this.isTrying.during(() => this.startUp.tryAgain());
  }
}
