import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { AppHeaderComponent } from '../core/widgets/app-header';

const questions = [
  [
    'How do I get access to the market data?',
    'Market data is part of the training for leaders. Ask your sponsor, or write to us from "New message": we send you a link that is yours alone.',
  ],
  [
    'How do I get access to case studies?',
    'You find them under "Training" in the menu. New ones come every month, and we tell you of each in the news.',
  ],
  [
    'How much should I capitalize? ',
    'Start with what you can spare. A small package is enough to learn how everything works, and you can upgrade it at any time.',
  ],
];

/** Three questions with their answers, in one language. The search field finds nothing. */
@Component({
  selector: 'app-faq',
  imports: [AppHeaderComponent, IonContent, IonSearchbar],
  template: `
    <app-app-header titleText=" FAQ " [toShowTitle]="true" [menuButton]="true" />
    <ion-content>
      <div class="search"><ion-searchbar placeholder="Search" /></div>
      @for (question of questions; track question[0]) {
        <section class="band stack">
          <h2>{{ question[0] }}</h2>
          <p>{{ question[1] }}</p>
        </section>
      }
    </ion-content>
  `,
  styles: `
    .search { padding: var(--s3) var(--gutter); }
    h2 { font: var(--t-head); }
  `,
})
export class FaqPage {
  protected readonly questions = questions;
}
