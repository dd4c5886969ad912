/*
 * Draws a filter dialog's header, fields and buttons, and closes it with a result for whoever
 * opened it. Every way out ends in `answer`: Apply gets there through `submit`, Clear does so
 * directly unless `clearChecks` is set, and the header's close button brings no ending. An ending
 * turns the result into the field values plus two flags; without one the dialog closes with
 * undefined. Fields and buttons wait for the labels of the filter group, while the header stands
 * from the start.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, effect, inject, input, type OnInit, signal, TemplateRef } from '@angular/core';
import { type FieldTree, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LabelService } from '../../labels/label-service';
import { Dialogs } from '../dialogs/dialogs';
import { errorScroll } from '../forms/error-scroll';
import { ActionsComponent } from '../widgets/actions';
import { AppHeaderComponent } from '../widgets/app-header';
import { CustomLoaderComponent } from '../widgets/custom-loader';
import { type FilterModel, keepChoices } from './report-filter';

/** A filter dialog around its fields, which stand in an `ng-template` inside the tag. Apply waits until they are right. */
@Component({
  selector: 'app-filter-frame',
  imports: [ActionsComponent, AppHeaderComponent, CustomLoaderComponent, IonButton, IonContent, LabelNamePipe, NgTemplateOutlet],
  template: `
    <app-app-header [titleText]="titleText()" [toShowTitle]="isReady()" [toShowFilterCloseButton]="true" (closeFilter)="answer()" />
    <ion-content>
      @if (isReady()) {
        <ng-container [ngTemplateOutlet]="template()" />
      } @else {
        <app-custom-loader />
      }
    </ion-content>
    @if (isReady()) {
      <app-actions>
        <ion-button (click)="apply()">{{ 'admin.commom.applysim' | labelname }}</ion-button>
        @if (clearText(); as text) {
          <ion-button fill="outline" (click)="clear()">{{ text | labelname }}</ion-button>
        }
      </app-actions>
    }
  `,
  styles: `:host { display: contents; }`,
})
export class FilterFrameComponent<M extends object> implements OnInit {
  private readonly dialogs = inject(Dialogs);
  private readonly labels = inject(LabelService);
  private readonly showFirstError = errorScroll();
  protected readonly template = contentChild.required(TemplateRef);
  protected readonly isReady = signal(false);

  readonly fields = input.required<FieldTree<M>>();
  readonly titleText = input('app.setting.filter');
  /** False while Apply merely closes the dialog. */
  readonly narrows = input(true);
  /** Empty where a filter can be changed, but not dropped. */
  readonly clearText = input('app.filter.clear');
  /** The fields must be right for Clear too. */
  readonly clearChecks = input(false);
  /** What Apply puts into the model besides. */
  readonly applied = input<Partial<M>>({});

  constructor() {
    const keep = inject(keepChoices, { optional: true });
    // The effect reads the whole form value, so each change to a field passes it on again. It is
    // set up in the constructor but runs after the required `fields` input is there.
    if (keep) effect(() => keep(this.fields()().value()));
  }

  ngOnInit(): void {
    void this.labels.fetchLanguageGroupWise(LabelGroup.Filter).then(() => this.isReady.set(true));
  }

  protected apply(): Promise<unknown> {
    // The flags come last, so `applied` cannot override them. When `narrows` is false the fields
    // are still checked, but the dialog closes without data.
    return this.check(this.narrows() ? { ...this.applied(), isFilterApply: true, isFilterClear: false } : undefined);
  }

  protected clear(): Promise<unknown> {
    const ending = { isFilterApply: false, isFilterClear: true };
    // By default Clear skips the check, so wrong fields do not hold it up.
    return this.clearChecks() ? this.check(ending) : this.answer(ending);
  }

  private check(ending?: FilterModel): Promise<unknown> {
    return submit(this.fields(), { action: () => this.answer(ending), onInvalid: this.showFirstError });
  }

  /** Without an ending the report stays as it is. */
  protected answer(ending?: FilterModel): Promise<void> {
    // The ending is spread last because the values may still carry flags from an earlier Apply:
    // after Clear, an old `isFilterApply: true` becomes false.
    return this.dialogs.close(ending && { ...this.fields()().value(), ...ending });
  }
}
