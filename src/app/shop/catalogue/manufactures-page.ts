/*
 * Shows the manufacturers as picture tiles, and a tap opens the listing of that manufacturer's
 * products. The screen's entry restarts the paged list, which asks the server and hands its rows
 * to the report.
 */
import { Component, inject } from '@angular/core';
import { Navigator } from '../../core/navigation/navigator';
import { PagedList } from '../../core/report/paged-list';
import { ReportComponent, ReportRow } from '../../core/report/report';
import { screenEntry } from '../../core/screen/screen-entry';
import { success } from '../../core/server/reply';
import { jsonText } from '../../core/state/json-text';
import { Values } from '../../core/state/values';
import { AppHeaderComponent } from '../../core/widgets/app-header';
import { LabelGroup } from '../../labels/label-group';
import { OrderService } from './order-service';
import { PictureTileComponent } from './picture-tile';
import type { ManufacturerRecord, ProductListingState } from './product-types';

/** All manufacturers. Each leads to its products. */
@Component({
  selector: 'app-manufactures',
  imports: [AppHeaderComponent, PictureTileComponent, ReportComponent, ReportRow],
  template: `
    <app-app-header titleText="Manufacturers.List" [toShowTitle]="entry.labelled()" [backButton]="true" [toShowCartButton]="true" [badgeCount]="values.count" />
    <app-report [counts]="false" [tiles]="true">
      <app-picture-tile *reportRow="let maker of manufacturers" [isLarge]="true" [name]="maker.Name" [picture]="maker.PictureUrl" (press)="open(maker)" />
    </app-report>
  `,
})
export class ManufacturesPage {
  private readonly navigator = inject(Navigator);
  private readonly orderService = inject(OrderService);
  protected readonly values = inject(Values);

  /**
   * The page number that the list offers is ignored, since one request brings all manufacturers.
   */
  protected readonly manufacturers = new PagedList<ManufacturerRecord>(() => this.getManufacturer());
  /**
   * Hands the promise of the restart back to the entry, which can so tell when loading is over.
   */
  protected readonly entry = screenEntry([LabelGroup.Ecommerce], { once: true, load: () => this.manufacturers.restart() });

  protected open(manufacturer: ManufacturerRecord): void {
    // The listing recognises a manufacturer by the key `fromManufature` and takes id and title
    // from the JSON text.
    const state: ProductListingState = { fromManufature: true, manufacturer: jsonText(manufacturer) };
    void this.navigator.forward('/product-listing', state);
  }

  private async getManufacturer() {
    const reply = await this.orderService.getManufacturer();
    // `more: false` ends the list after this single page; otherwise going on would fetch the same
    // rows again. A failed reply passes through unchanged, so the list receives the failure itself
    // and not an empty page.
    return reply.ok ? success({ rows: reply.data, more: false }) : reply;
  }
}
