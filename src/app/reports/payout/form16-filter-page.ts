/*
 * Offers two search fields, for the year and the quarter of a tax document, and asks the server
 * for suggestions to what is typed. The form works on a copy of the filter it was given, and one
 * loop draws both fields from `boxes`.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { SearchFieldComponent } from '../../core/forms/search-field';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import { type Outcome, success } from '../../core/server/reply';
import { DashboardService } from '../../dashboard/dashboard-service';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { allDocuments } from './commission-records';

/**
 * A successful reply without a list becomes an empty list, so the field gets an array whenever the
 * call went well. Failures pass through unchanged.
 */
const orNone = (outcome: Outcome<string[] | undefined>): Outcome<string[]> => (outcome.ok ? success(outcome.data ?? []) : outcome);

/** Narrows the tax documents to a year and a quarter. What is typed need not be one of those that the server knows. */
@Component({
  selector: 'app-form16filter',
  imports: [FilterFrameComponent, FormField, LabelNamePipe, SearchFieldComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          @for (box of boxes; track box.label) {
            <app-search-field
              [formField]="box.field"
              [shortest]="1"
              [deletingSearches]="true"
              [refusalsInAlert]="true"
              [search]="box.search"
              [label]="box.label | labelname"
            />
          }
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class Form16filterPage {
  private readonly service = inject(DashboardService);

  readonly filter = input(allDocuments);
  /**
   * An input cannot be written to, so the form edits a linked copy. A new value of `filter`
   * replaces what was typed.
   */
  protected readonly fields = form(linkedSignal(this.filter));
  /**
   * Reads `fields` and so has to come after it. The labels are also the keys of the loop and must
   * differ.
   */
  protected readonly boxes = [
    {
      field: this.fields.FinacialYear,
      label: 'Admin.Doucments.FinacialYear',
      search: async (term: string) => orNone(await this.service.getfinacialYearlyList(term)),
    },
    {
      field: this.fields.Quarterly,
      label: 'Admin.Doucments.Quarterly',
      // Only the typed term is sent, so the quarters offered do not depend on the year in the
      // other field.
      search: async (term: string) => orNone(await this.service.getquarterlyList(term)),
    },
  ];
}
