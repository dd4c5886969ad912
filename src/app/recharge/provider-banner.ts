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
    div { display: grid; grid-template-columns: minmax(0, 1fr) fit-content(64%); column-gap: var(--s4); padding: 5px 0; }
    dt { color: var(--soft); overflow-wrap: break-word; }
    dd { font: var(--t-strong); text-align: end; overflow-wrap: anywhere; }
  `,
})
export class ProviderBannerComponent {
  readonly provider = input<string>();
  readonly product = input<string>();
  readonly productLabel = input('recharge.voucher.options');
}
