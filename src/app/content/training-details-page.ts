/*
 * Lists the training files that AppDataService hands out and opens the tapped one through
 * FilePreview. The rows are prepared once, when the component is created: the extension of a file
 * name chooses its picture and the word below its title. The template makes a row tappable only if
 * a picture was found.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { FilePreview } from '../core/device/file-preview';
import { AppDataService } from '../core/sample-data/app-data-service';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { IonIcon } from '../core/widgets/icons';
import { LabelGroup } from '../labels/label-group';
import { getFileExtension, trainingKinds } from './file-kinds';

/** Sample training files, to be viewed or played. */
@Component({
  selector: 'app-training-details',
  imports: [AppHeaderComponent, IonContent, IonIcon, IonItem, IonLabel, IonList],
  template: `
    <app-app-header titleText="Traing Details" [toShowTitle]="entry.labelled()" [backButton]="true" />
    <ion-content>
      <ion-list>
        @for (file of files; track file.FileName) {
          @if (file.picture; as picture) {
            <ion-item button [detail]="true" (click)="preview.open(file.FileName)">
              <ion-icon slot="start" [icon]="picture" aria-hidden="true" />
              <ion-label>{{ file.traingName }}<p>{{ file.action }}</p></ion-label>
            </ion-item>
          } @else {
            <ion-item><ion-label>{{ file.traingName }}</ion-label></ion-item>
          }
        }
      </ion-list>
    </ion-content>
  `,
  styles: `ion-label { white-space: normal; }`,
})
export class TrainingDetailsPage {
  protected readonly preview = inject(FilePreview);
  protected readonly entry = screenEntry([LabelGroup.training], { once: true });
  protected readonly files = inject(AppDataService).getTraingDetails().map((file) => {
    const extension = getFileExtension(file.FileName);
    // The cast hides that an extension may have no entry in `trainingKinds`; `picture` is then
    // undefined, and the template falls back to a plain row without action. The test is
    // case-sensitive and wants the bare extension: 'mp4' gives Play, while 'pdf' gives View.
    return { ...file, picture: trainingKinds[extension as keyof typeof trainingKinds], action: /^mp[34]$/.test(extension) ? 'Play' : 'View' };
  });
}
