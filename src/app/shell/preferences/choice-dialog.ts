import { Component, computed, DestroyRef, inject, input, model, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { Dialogs } from '../../core/dialogs/dialogs';
import { busy } from '../../core/feedback/busy';
import { screenEntry } from '../../core/screen/screen-entry';
import { ActionsComponent } from '../../core/widgets/actions';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../../core/widgets/button-spinner';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { Preferences } from './preferences';

export interface Option {
  id: number;
  name: string;
  /** Sign of a currency. */
  sign?: string;
  /** File of a flag. */
  flag?: string;
}

/** A few options, of which one is chosen and set. */
@Component({
  selector: 'app-choice-dialog',
  imports: [ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, IonButton, IonItem, IonRadio, IonRadioGroup, LabelNamePipe],
  template: `
    <app-app-header [titleText]="title()" [toShowTitle]="entry.ready()" [toShowFilterCloseButton]="true" (closeFilter)="dialogs.close()" />
    @if (entry.ready()) {
      <ion-radio-group [value]="chosen()" (ionChange)="chosen.set($event.detail.value)">
        @for (option of options(); track option.id) {
          <ion-item>
            <ion-radio justify="space-between" [value]="option.id">
              <span>
                @if (option.flag && !lacksFlag()) {
                  <img [src]="'assets/flag/' + option.flag" alt="" width="30" height="20" (error)="lacksFlag.set(true)" />
                }
                {{ option.name }}
                @if (option.sign) {
                  <b>{{ option.sign }}</b>
                }
              </span>
            </ion-radio>
          </ion-item>
        }
      </ion-radio-group>
      <app-actions>
        <ion-button [disabled]="isResponce() || !isOffered()" (click)="set()">
          <app-button-spinner [busy]="isResponce()">{{ 'admin.customers.customers.button.set' | labelname }}</app-button-spinner>
        </ion-button>
      </app-actions>
    }
  `,
  styles: `
    :host { display: contents; }
    ion-radio-group { max-height: 50vh; overflow-y: auto; border: 0; }
    span { display: flex; align-items: center; gap: var(--s3); }
    img { flex: none; border: 1px solid var(--line); border-radius: 3px; }
    b { color: var(--soft); }
  `,
})
export class ChoiceDialog {
  private readonly dialog = inject(DestroyRef);
  private readonly preferences = inject(Preferences);
  protected readonly dialogs = inject(Dialogs);
  protected readonly entry = screenEntry([LabelGroup.Setting], { when: 'told' });
  protected readonly isResponce = busy();
  /** The server may name one that the app does not have: then none shows. */
  protected readonly lacksFlag = signal(false);

  readonly title = input.required<string>();
  readonly options = input.required<readonly Option[]>();
  readonly chosen = model.required<number | null>();
  /** Puts the choice in force; answers whether the dialog has done its work. */
  readonly apply = input.required<(id: number) => Promise<boolean>>();

  /** A language may have been taken off the list since it was chosen. */
  protected readonly isOffered = computed(() => this.options().some(({ id }) => id === Number(this.chosen())));

  constructor() {
    void this.entry.enter();
  }

  protected async set(): Promise<void> {
    const langChange = await this.isResponce.during(() => this.apply()(Number(this.chosen())));
    if (!langChange) return;
    // The member may have closed it meanwhile; what was set holds all the same.
    if (!this.dialog.destroyed) await this.dialogs.close();
    await this.preferences.startAfresh();
  }
}
