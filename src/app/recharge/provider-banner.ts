import { Component, input } from '@angular/core';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** From whom something is bought, and what, where that is known already. */
@Component({
  selector: 'app-provider-banner',
  imports: [LabelNamePipe],
  template: `
    <dl class="band">
      <div><dt>{{ 'recharge.make.payment.service.provider.name' | labelname }}</dt><dd>{{ provider() }}</dd></div>
      @if (product()) {
        <div><dt>{{ productLabel() | labelname }}</dt><dd>{{ product() }}</dd></div>
      }
    </dl>
  `,
  styles: `
    :host { display: block; }
    div { display: flex; flex-wrap: wrap; column-gap: var(--s4); padding: 5px 0; }
    dt { flex: 1 1 min-content; max-width: 100%; color: var(--soft); overflow-wrap: break-word; }
    dd { max-width: var(--beside); margin-inline-start: auto; font: var(--t-strong); text-align: end; overflow-wrap: anywhere; }
  `,
})
export class ProviderBannerComponent {
  readonly provider = input<string>();
  readonly product = input<string>();
  readonly productLabel = input('recharge.voucher.options');
}
