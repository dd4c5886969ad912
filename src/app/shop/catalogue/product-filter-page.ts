import { Component, computed, effect, ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonRange } from '@ionic/angular/ion-range';
import { money } from '../../core/forms/money';
import { FilterFrameComponent } from '../../core/report/filter-frame';
import { Values } from '../../core/state/values';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { AppLanguageValues } from '../../labels/app-language-values';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { allPrices } from './product-filter';

/** Narrows a listing to a range of prices. It starts at its full width. */
@Component({
  selector: 'app-product-filter',
  imports: [FilterFrameComponent, FormField, IonRange, LabelNamePipe, SectionTitleComponent],
  template: `
    @let ends = fields.priceRange().value();
    <app-filter-frame titleText="Filter" [fields]="fields">
      <ng-template>
        <app-section-title>Price</app-section-title>
        <section class="band">
          <p>
            <span class="money">{{ price(ends.lower) }}</span>
            <span class="money">{{ price(ends.upper) }}</span>
          </p>
          <ion-range
            [attr.aria-label]="'Price' | labelname"
            [formField]="fields.priceRange"
            [dualKnobs]="true"
            [pin]="true"
            [pinFormatter]="shown"
            [snaps]="true"
            [ticks]="true"
            [min]="bounds().lower"
            [max]="bounds().upper"
            [step]="step()"
          />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
  styles: `
    p { display: flex; flex-wrap: wrap; justify-content: space-between; font: var(--t-strong); }
    ion-range { padding-inline: var(--s3); }
    ion-range::part(pin) { width: auto; padding-inline: var(--s2); border-radius: var(--r-control); }
  `,
})
export class ProductFilterPage {
  private readonly labels = inject(AppLanguageValues);
  private readonly values = inject(Values);
  readonly filter = input(allPrices);
  private readonly highest = computed(() => Math.trunc(this.filter().maxPrice));
  protected readonly step = computed(() => (this.highest() < 10_000 ? 500 : 1_000));
  /** Whole steps, one at least: a knob that is moved would else never come back to the highest price. */
  protected readonly bounds = computed(() => {
    const lower = Math.trunc(this.filter().minPrice);
    return { lower, upper: lower + Math.ceil((this.highest() - lower || 1) / this.step()) * this.step() };
  });
  protected readonly fields = form(linkedSignal(() => ({ ...this.filter(), priceRange: this.bounds() })));
  protected readonly shown = (price: number) => Math.min(price, this.highest());
  private readonly symbol = computed(() => this.filter().symbol ?? this.values.selectedCurrency.Symbol ?? '');
  protected readonly price = (price: number) => `${this.symbol()}\u00a0${money(this.shown(price))}`;
  private readonly range = viewChild<IonRange, ElementRef<HTMLElement>>(IonRange, { read: ElementRef });

  constructor() {
    effect((stop) => {
      const knobs = this.range()?.nativeElement.shadowRoot;
      if (!knobs) return;
      const observer = new MutationObserver(() => this.name(knobs));
      observer.observe(knobs, { subtree: true, childList: true, attributeFilter: ['aria-valuenow', 'part'] });
      stop(() => observer.disconnect());
    });
  }

  /** Ionic calls both knobs the same, and speaks of whole steps alone. */
  private name(knobs: ShadowRoot): void {
    for (const [part, name] of [['lower', 'Lowest price'], ['upper', 'Highest price']] as const) {
      const knob = knobs.querySelector(`[part~="knob-handle-${part}"]`);
      knob?.setAttribute('aria-label', this.labels.find(name) ?? name);
      knob?.setAttribute('aria-valuetext', this.price(Number(knob.ariaValueNow)));
    }
  }
}
