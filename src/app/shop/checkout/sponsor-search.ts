import { Component, inject, input, output, signal } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { serverError } from '../../core/server/reply';
import { FieldComponent } from '../../core/widgets/field';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { SponsorMatch } from '../catalogue/cart-types';
import { OrderService } from '../catalogue/order-service';

const shortestTerm = 4;

/** Finds the member who has sent a guest to the shop. The choice lasts until the field is emptied. */
@Component({
  selector: 'app-sponsor-search',
  imports: [FieldComponent, IonInput, IonItem, IonList, LabelNamePipe, SectionTitleComponent],
  template: `
    <app-section-title>Sponsor Information</app-section-title>
    <section class="band">
      <app-field
        [label]="'Sponsor Id' | labelname"
        [required]="true"
        [error]="missing() ? ('account.fields.mjd_introducer.required' | labelname) : (noMatch() | labelname)"
      >
        <ion-input fill="outline" [placeholder]="'Sponser id' | labelname" [value]="term()" (ionInput)="search($event.detail.value ?? '')" />
      </app-field>
    </section>
    @if (matches().length) {
      <ion-list>
        @for (match of matches(); track match.MJD_MemID) {
          <ion-item button [detail]="false" (click)="take(match)">{{ match.label }}</ion-item>
        }
      </ion-list>
    }
  `,
})
export class SponsorSearchComponent {
  private readonly commonService = inject(CommonUtilityService);
  private readonly orderService = inject(OrderService);
  protected readonly term = signal('');
  protected readonly matches = signal<SponsorMatch[]>([]);
  /** Why there are none: a label key, or the server's own words. */
  protected readonly noMatch = signal('');

  readonly missing = input(false);
  readonly choose = output<number | string>();

  protected async search(term: string): Promise<void> {
    this.term.set(term);
    if (!term) {
      this.choose.emit('');
      return this.show([]);
    }
    if (term.length < shortestTerm) return;
    const reply = await this.orderService.getSponserId(term);
    if (term !== this.term()) return;
    if (reply.ok) this.show(reply.data, reply.data.length ? '' : 'app.common.norecord');
    else if (reply.refused && reply.text !== serverError) this.show([], reply.text);
    else this.commonService.showErrorToast(reply.text || serverError);
  }

  protected take({ label, MJD_MemID }: SponsorMatch): void {
    this.term.set(label);
    this.show([]);
    this.choose.emit(MJD_MemID);
  }

  private show(matches: SponsorMatch[], noMatch = ''): void {
    this.matches.set(matches);
    this.noMatch.set(noMatch);
  }
}
