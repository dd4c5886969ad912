import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { SearchFieldComponent } from '../core/forms/search-field';
import { FilterFrameComponent } from '../core/report/filter-frame';
import type { MemberSearchMatch } from '../core/server/records/report-records';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { everyone } from './downline-records';
import { MyNetworkService } from './my-network-service';

/** Narrows the report to one member of the downline. */
@Component({
  selector: 'app-idwise-filter',
  imports: [FilterFrameComponent, FormField, LabelNamePipe, SearchFieldComponent],
  template: `
    <app-filter-frame [fields]="fields">
      <ng-template>
        <section class="band form">
          <app-search-field
            noMatch="app.common.norecord"
            [formField]="fields.member"
            [shortest]="4"
            [search]="network.getAutoSearchTerm"
            [nameOf]="nameOf"
            [label]="'Mynetwork.Search.Name' | labelname"
          />
        </section>
      </ng-template>
    </app-filter-frame>
  `,
})
export class IdwiseFilterPage {
  protected readonly network = inject(MyNetworkService);

  readonly filter = input(everyone);
  protected readonly fields = form(linkedSignal(this.filter));
  protected readonly nameOf = ({ Name }: MemberSearchMatch) => Name;
}
