import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { NextPagesComponent } from '../../core/report/next-pages';
import { PagedList } from '../../core/report/paged-list';
import { IonIcon } from '../../core/widgets/icons';
import { StatusChipComponent } from '../../core/widgets/status-chip';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { SavedAddress } from './checkout-types';
import { PostalAddressComponent } from '../../core/widgets/postal-address';

/** Saved addresses to choose one from. Whoever shows them may refuse a choice. */
@Component({
  selector: 'app-address-list',
  imports: [IonIcon, IonItem, IonRadio, IonRadioGroup, LabelNamePipe, NextPagesComponent, PostalAddressComponent, StatusChipComponent],
  template: `
    <ion-radio-group #group [value]="chosen()" (ionChange)="pick(group)">
      <!-- The group looks through all of its children for each one that comes in. -->
      <div>
        @for (address of list.drawn().flat(); track address.Id) {
          <ion-item>
            <ion-radio justify="space-between" [value]="address.Id">
              <ion-icon [name]="icon()" aria-hidden="true" />
              <app-postal-address [address]="address" />
              @if (address.IsServiceable === false) {
                <app-status-chip>{{ 'Address.NotServiceable' | labelname }}</app-status-chip>
              }
            </ion-radio>
          </ion-item>
        }
      </div>
    </ion-radio-group>
    <app-next-pages [list]="list" />
  `,
  styles: `
    :host { display: block; }
    app-status-chip { margin-top: var(--s1); }
    ion-radio::part(label) { position: relative; padding-inline-start: 34px; }
    ion-icon { position: absolute; inset: 0 auto auto 0; font-size: 22px; color: var(--soft); }
  `,
})
export class AddressListComponent {
  private readonly injector = inject(Injector);
  readonly addresses = input.required<SavedAddress[]>();
  readonly list = PagedList.of(this.addresses);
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
