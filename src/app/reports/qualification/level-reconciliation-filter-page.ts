import { Component, inject, input, linkedSignal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { DeviceStore } from '../../core/device/device-store';
import { allPayouts, type PayoutOffer, requirePayout } from '../../core/forms/payout-choice';
import { PayoutFieldsComponent } from '../../core/forms/payout-fields';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import { lastLevelPayout } from './last-choice';

/** Narrows the report to a payout. The one that was applied last is proposed; Clear wants one too. */
@Component({
  selector: 'app-level-reconciliation-report-filter',
  imports: [FilterFrameComponent, PayoutFieldsComponent],
  template: `
    <app-filter-frame titleText="levelreconcilition.filter.title" clearText="admin.common.clear" [clearChecks]="true" [fields]="fields">
      <ng-template>
        <section class="band form"><app-payout-fields [fields]="fields" [offer]="choices()" [inSheet]="true" /></section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class LevelReconciliationReportFilterPage {
  private readonly store = inject(DeviceStore);

  readonly filter = input(allPayouts);
  readonly choices = input<PayoutOffer>({ PayoutNoList: [] });
  protected readonly fields = form(
    linkedSignal(() => ({ ...this.filter(), selectedPayoutNo: lastLevelPayout.find(this.store, this.choices().PayoutNoList ?? []) ?? '' })),
    (path) => requirePayout(path, () => false),
  );
}
