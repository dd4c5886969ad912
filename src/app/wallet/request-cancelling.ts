import { Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { ownTexts } from '../labels/own-texts';

/** A request that the server still offers to cancel has the button's text as its `Action`, else "-". */
interface Request {
  ID: number;
  Action?: string | null;
}

/** How a report cancels its requests: after a question, and each once. The texts are label keys. */
export class RequestCancelling {
  private readonly feedback = inject(CommonUtilityService);
  /** What is under way, by ID. */
  readonly underWay = signal<readonly number[]>([]);

  private readonly text: (key: string) => string;

  constructor(private readonly labels: { header: string; message: string }, private readonly cancel: (id: number) => Promise<void>) {
    this.text = ownTexts({
      [labels.header]: 'Confirm',
      [labels.message]: 'Do you want to cancel this request?',
    });
  }

  ask({ ID }: Request): void {
    void this.feedback.populateAlert({
      header: this.text(this.labels.header),
      message: this.text(this.labels.message),
      yesOrNo: true,
      onOk: () => void this.send(ID),
    });
  }

  private async send(id: number): Promise<void> {
    this.underWay.update((ids) => [...ids, id]);
    await this.cancel(id);
    this.underWay.update((ids) => ids.filter((other) => other !== id));
  }
}

@Component({
  selector: 'app-cancel-request',
  imports: [ButtonSpinnerComponent, IonButton],
  template: `
    @if (request().Action && request().Action !== '-') {
      <ion-button expand="block" fill="outline" color="danger" [disabled]="isBusy()" (click)="cancelling().ask(request())">
        <app-button-spinner [busy]="isBusy()">{{ request().Action }}</app-button-spinner>
      </ion-button>
    }
  `,
})
export class CancelRequestComponent {
  readonly request = input.required<Request>();
  readonly cancelling = input.required<RequestCancelling>();
  protected readonly isBusy = () => this.cancelling().underWay().includes(this.request().ID);
}
