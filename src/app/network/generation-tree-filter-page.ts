import { Component, computed, effect, inject, input, untracked, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { SearchFieldComponent, type Sought } from '../core/forms/search-field';
import { screenEntry } from '../core/screen/screen-entry';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { withNumber } from '../core/widgets/with-number';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { MyNetworkService } from './my-network-service';
import { trees, type SearchRules } from './trees';

/** What the dialog is closed with: the member to show, or nobody for the signed-in one. */
export interface TreeFilterResult {
  member?: MemberSearchMatch;
}

/** Finds the member at the top of a tree. */
@Component({
  selector: 'app-generation-tree-filter',
  imports: [ActionsComponent, AppHeaderComponent, CustomLoaderComponent, IonButton, IonContent, LabelNamePipe, SearchFieldComponent],
  template: `
    <app-app-header [titleText]="rules().title" [toShowTitle]="entry.ready()" [toShowFilterCloseButton]="true" (closeFilter)="close()" />
    <ion-content>
      @if (entry.ready()) {
        <section class="band">
          <app-search-field
            [label]="'admin.tree.search' | labelname"
            [placeholder]="'generationtree.adjto.filter.placeholder' | labelname"
            [search]="network.getAutoSearchTerm"
            [nameOf]="nameOf"
            [rowOf]="rules().showsNumbers ? nameAndNumber : undefined"
            [shortest]="rules().shortest"
            [trims]="!!rules().trims"
            [deletingSearches]="true"
            noMatch="app.common.norecord"
            [value]="soughtLast()"
            (valueChange)="keep($event)"
          />
        </section>
      } @else {
        <app-custom-loader />
      }
    </ion-content>
    <app-actions>
      <ion-button (click)="apply()">{{ 'admin.commom.applysim' | labelname }}</ion-button>
      <ion-button fill="outline" (click)="close({})">{{ 'app.filter.clear' | labelname }}</ion-button>
    </app-actions>
  `,
  styles: `
    ion-content { --padding-start: var(--ion-safe-area-left, 0px); --padding-end: var(--ion-safe-area-right, 0px); }
    app-actions { padding-inline: var(--ion-safe-area-left, 0px) var(--ion-safe-area-right, 0px); background: var(--surface); }
    /* A phone on its side with its keyboard open leaves room for the field and the first matches. */
    @media (max-height: 260px) { app-app-header, app-actions { display: none; } }
  `,
})
export class GenerationTreeFilterPage {
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);
  private readonly field = viewChild<SearchFieldComponent<MemberSearchMatch>>(SearchFieldComponent);
  protected readonly network = inject(MyNetworkService);
  protected readonly entry = screenEntry([LabelGroup.Filter], { when: 'told' });

  readonly rules = input<SearchRules>(trees.generation.search);
  /** Number of the member sought last. */
  readonly selected = input('');
  protected readonly soughtLast = computed(() => ({ text: this.selected() }));
  private chosen?: MemberSearchMatch;

  constructor() {
    void this.entry.enter();
    // Where Apply needs a member, the last one is offered at once.
    effect(() => {
      const field = this.field();
      if (field && this.selected() && this.rules().needsMember) untracked(() => void field.enter(this.selected()));
    });
  }

  protected readonly nameOf = ({ Name }: MemberSearchMatch) => Name;
  protected readonly nameAndNumber = ({ Name, MJD_MemNo }: MemberSearchMatch) => withNumber(Name, MJD_MemNo);

  /** Another text in the field leaves the member who was taken. */
  protected keep({ chosen }: Sought<MemberSearchMatch>): void {
    this.chosen = chosen ?? this.chosen;
  }

  protected apply(): void {
    if (this.chosen || !this.rules().needsMember) return void this.close({ member: this.chosen });
    this.feedback.showFailure({ text: 'Enter valid search text to select from augo-suggest list.', refused: true });
  }

  protected close(result?: TreeFilterResult): Promise<void> {
    return this.dialogs.close(result);
  }
}
