/*
 * Wraps a search field for sponsors and hands the id of the chosen one to the parent. Each change
 * of the field runs through take, which cuts it down to that id or an empty text, so the parent
 * also hears when a choice is withdrawn.
 */
import { Component, inject, input, output } from '@angular/core';
import { SearchFieldComponent, type Sought } from '../../core/forms/search-field';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { SponsorMatch } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';

/** Finds the member who has sent a guest to the shop. */
@Component({
  selector: 'app-sponsor-search',
  imports: [LabelNamePipe, SearchFieldComponent, SectionTitleComponent],
  template: `
    <app-section-title>Sponsor Information</app-section-title>
    <section class="band">
      <app-search-field
        noMatch="app.common.norecord"
        [label]="'Sponsor Id' | labelname"
        [placeholder]="'Sponser id' | labelname"
        [required]="true"
        [error]="missing() ? ('account.fields.mjd_introducer.required' | labelname) : ''"
        [search]="orderService.getSponserId"
        [nameOf]="nameOf"
        [shortest]="4"
        [deletingSearches]="true"
        [refusalsInList]="true"
        (valueChange)="take($event)"
      />
    </section>
  `,
})
export class SponsorSearchComponent {
  protected readonly orderService = inject(OrderService);
  protected readonly nameOf = ({ label }: SponsorMatch) => label;

  /**
   * Set by the parent; while it is true, the field gets the text for a required sponsor as its
   * error.
   */
  readonly missing = input(false);
  /** An empty text while nobody is chosen. */
  readonly choose = output<number | string>();

  protected take({ chosen }: Sought<SponsorMatch>): void {
    // Only null and undefined turn into the empty text. An id of 0 would be passed on as it is.
    this.choose.emit(chosen?.MJD_MemID ?? '');
  }
}
