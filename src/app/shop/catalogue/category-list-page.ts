/*
 * Shows the product categories as tiles, loaded page by page. Entering the screen restarts the
 * list, the list asks getCategories for the page it needs, and a press on a tile takes that
 * category to the product listing together with those loaded so far.
 */
import { Component, inject } from '@angular/core';
import { Navigator } from '../../core/navigation/navigator';
import { PagedList, type Place } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { LabelGroup } from '../../labels/label-group';
import { PictureTileComponent } from './picture-tile';
import { ProductService } from './product-service';
import type { CategoryRecord, ProductListingState } from './product-types';

/** What a refresh puts back to its start goes to the server from then on. */
const afterRefresh = { FirstItem: 0, HasNextPage: false, HasPreviousPage: false, TotalItems: 0, TotalPages: 0 };

/** All categories. Each leads to its products. */
@Component({
  selector: 'app-category-list',
  imports: [AppHeaderComponent, PictureTileComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="App.Product.Category" [toShowTitle]="entry.labelled()" [backButton]="showBack" [toShowCartButton]="true" [badgeCount]="values.count" />
    <app-report [counts]="false" [tiles]="true" (refreshed)="reset = afterRefresh">
      <app-picture-tile *reportRow="let category of categories" [isLarge]="true" [name]="category.Name" [picture]="category.PictureModel?.ImageUrl" (press)="open(category)" />
    </app-report>
  `,
})
export class CategoryListPage {
  private readonly navigator = inject(Navigator);
  private readonly productService = inject(ProductService);
  protected readonly values = inject(Values);
  /**
   * The back button appears only when the caller asked for it in the navigation state.
   */
  protected readonly showBack = !!this.navigator.state<{ showBack: boolean }>().showBack;
  protected readonly afterRefresh = afterRefresh;
  /**
   * Empty until the first refresh, so earlier requests go out without these fields. Nothing
   * empties it again while the page lives.
   */
  protected reset: Partial<typeof afterRefresh> = {};

  protected readonly categories = new PagedList<CategoryRecord>((place) => this.getCategories(place));
  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { once: true, load: () => this.categories.restart() });

  protected open(category: CategoryRecord): void {
    // The pages are joined into one list before they travel as text: pages of 10 and 4 categories
    // become a single list of 14.
    const state: ProductListingState = { fromCategory: true, categories: jsonText(this.categories.pages().flat()), selectedCategory: jsonText(category) };
    void this.navigator.forward('/product-listing', state);
  }

  private async getCategories({ page }: Place) {
    // Only PageNumber moves from page to page. The spread comes last but shares no key with the
    // others, so a refresh adds fields and cannot change which page is asked for.
    const model = { PageIndex: 0, PageNumber: page, PageSize: this.values.recordPerPageCount, ...this.reset };
    const reply = await this.productService.getAllProductCategories(model);
    // A failed reply is passed on as it is, so that the list can tell a failure from a page
    // without rows.
    return reply.ok ? success({ rows: reply.data }) : reply;
  }
}
