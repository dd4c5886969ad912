import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonIcon } from '../../core/widgets/icons';
import { StatusChipComponent } from '../../core/widgets/status-chip';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { SavedAddress } from './checkout-types';
import { PostalAddressComponent } from '../../core/widgets/postal-address';

/** Saved addresses to choose one from. Whoever shows them may refuse a choice. */
@Component({
  selector: 'app-address-list',
  imports: [IonIcon, IonRadio, IonRadioGroup, LabelNamePipe, PostalAddressComponent, StatusChipComponent],
  template: `
    <ion-radio-group #group [value]="chosen()" (ionChange)="pick(group)">
      <!-- The group looks through all of its children for each one that comes in. -->
      <div>
        @for (address of addresses(); track address.Id) {
          <ion-radio justify="space-between" [value]="address.Id">
            <ion-icon [name]="icon()" aria-hidden="true" />
            <app-postal-address [address]="address" />
            @if (address.IsServiceable === false) {
              <app-status-chip>{{ 'Address.NotServiceable' | labelname }}</app-status-chip>
            }
          </ion-radio>
        }
      </div>
    </ion-radio-group>
  `,
  styles: `
    :host { display: block; }
    div { background: var(--surface); border-block: 1px solid var(--line); }
    ion-radio { display: block; padding-inline: var(--gutter); }
    ion-radio.ion-focused { outline-offset: -3px; }
    ion-radio + ion-radio::before { content: ''; position: absolute; inset: 0 0 auto var(--gutter); border-top: 1px solid var(--line); }
    @media (min-width: 700px) {
      ion-radio + ion-radio::before { inset-inline-end: var(--gutter); }
    }
    app-status-chip { margin-top: var(--s1); }
    ion-radio::part(label) { position: relative; padding-inline-start: 34px; }
    ion-icon { position: absolute; inset: 0 auto auto 0; font-size: 22px; color: var(--soft); }
    /* What is out of sight waits to be laid out, where the browser keeps the member's place meanwhile. */
    @supports (overflow-anchor: auto) and (contain-intrinsic-height: auto 140px) {
      ion-radio { content-visibility: auto; contain-intrinsic-height: auto 140px; }
    }
  `,
})
export class AddressListComponent {
  private readonly injector = inject(Injector);
  readonly addresses = input.required<SavedAddress[]>();
  readonly chosen = input<number>();
  readonly icon = input.required<string>();
  readonly choose = output<SavedAddress>();

  /** Shows the last choice again when the new one was refused. */
  protected pick(group: IonRadioGroup): void {
    const address = this.addresses().find(({ Id }) => Id === group.value);
    if (address) this.choose.emit(address);
    afterNextRender({ write: () => (group.value = this.chosen()) }, { injector: this.injector });
  }
}
