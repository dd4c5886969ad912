import { Component, computed, input } from '@angular/core';
import { RechargeStatus } from '../core/state/enums';
import { PictureDirective } from '../core/widgets/picture';
import { RecordCardComponent, type RecordRow } from '../core/widgets/record-card';
import { StatusChipComponent, type Tone } from '../core/widgets/status-chip';
import { lines } from './lines';
import type { RechargeHistoryRecord } from './recharge-types';

/** A purchase with another status shows none. */
const tones: Partial<Record<RechargeStatus, Tone>> = {
  [RechargeStatus.Pending]: 'wait',
  [RechargeStatus.Processing]: 'busy',
  [RechargeStatus.Success]: 'good',
  [RechargeStatus.Cancelled]: 'off',
  [RechargeStatus.PaymentReject]: 'bad',
  [RechargeStatus.ApiReject]: 'bad',
};

/** An earlier purchase of any kind. What can be done with it is placed inside the tag. */
@Component({
  selector: 'app-purchase-card',
  imports: [PictureDirective, RecordCardComponent, StatusChipComponent],
  template: `
    <app-record-card [record]="record()" [rows]="rows()">
      <div head>
        @if (told()) {
          <div>
            <p>{{ title() }}</p>
            <p class="bought">{{ subtitle() }}</p>
          </div>
        } @else {
          <img [appPicture]="record().ImageUrl" instead="assets/default-image.svg" width="44" height="44" alt="" />
          <div>
            <p>{{ record().CategoryName }}</p>
            <p class="bought">{{ record().ProductName }}</p>
            <p class="bought">{{ record().ReferenceAccountNumber }}</p>
          </div>
        }
      </div>
      <div end>
        <p class="money">{{ record().AmountString }}</p>
        @if (tone(); as tone) {
          <app-status-chip [tone]="tone">{{ record().OrderStatus }}</app-status-chip>
        }
      </div>
      <div class="last">
        <time>{{ record().CreatedOnUtcString }}</time>
        <ng-content />
      </div>
    </app-record-card>
  `,
  styles: `
    [head] { display: flex; gap: var(--s3); }
    img { flex: none; border-radius: var(--r-tag); background: var(--picture); object-fit: contain; }
    .bought { font: var(--t-small); color: var(--soft); }
    .bought:empty { display: none; }
    [end] { flex: none; max-width: max(45%, 7rem); text-align: end; }
    .last { display: flex; flex-wrap: wrap; align-items: center; column-gap: var(--s6); }
    time { margin-inline-end: auto; font: var(--t-small); color: var(--soft); }
  `,
})
export class PurchaseCardComponent {
  readonly record = input.required<RechargeHistoryRecord>();
  /** What there is to tell of it, in place of a phone's picture, number and points. */
  readonly told = input<readonly RecordRow<RechargeHistoryRecord>[]>();
  readonly title = input<string | null>();
  readonly subtitle = input<string | null>();
  protected readonly tone = computed(() => tones[this.record().OrderStatusId as RechargeStatus]);
  protected readonly rows = computed<readonly RecordRow<RechargeHistoryRecord>[]>(() => this.told() ??
    lines(
      ['recharge.successful.transaction.id', this.record().RechargeReferenceId || undefined],
      ['Admin.Catalog.Products.Fields.PV', this.record().TotalPVPoints || undefined],
    ),
  );
}
