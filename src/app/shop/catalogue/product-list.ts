import { Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { Navigator } from '../../core/navigation/navigator';
import { NextPagesComponent } from '../../core/report/next-pages';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import type { ListingLevel } from './listing-level';
import { PictureTileComponent } from './picture-tile';
import { ProductGridComponent } from './product-grid';
import type { ProductSummary, SubCategory } from './product-types';
import { ShopperService } from './shopper-service';

/** What a listing shows below its header. */
@Component({
  selector: 'app-product-list',
  imports: [
    IonContent, IonRefresher, IonRefresherContent, LabelNamePipe, NextPagesComponent, NoRecordFoundComponent, PictureTileComponent,
    ProductGridComponent, SectionTitleComponent, TryAgainComponent,
  ],
  template: `
    @let list = level().products;
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refresh($event.target)"><ion-refresher-content /></ion-refresher>
      @if (list.state() === 'failed') {
        <app-try-again (again)="level().restart()" />
      } @else {
        @if (level().subCategories().length) {
          <app-section-title>{{ 'app.menu.categories' | labelname }}</app-section-title>
          <div class="strip" tabindex="0">
            @for (category of level().subCategories(); track category.Id) {
              <app-picture-tile [name]="category.Name" [picture]="category.ImageUrl" (press)="openCategory.emit(category)" />
            }
          </div>
          @if (list.count()) {
            <app-section-title>{{ level().source.title }}</app-section-title>
          }
        } @else {
          <div class="gap"></div>
        }
        @if (list.state() === 'loading') {
          <app-product-grid [places]="20" />
        } @else {
          @if (list.count()) {
            <app-product-grid [products]="level().rows()" (addToWishList)="addToWishlist($event)" (removeFromWishList)="removeFromWishlist($event)" />
          } @else {
            <no-record-found />
          }
          <app-next-pages [list]="list" />
        }
      }
    </ion-content>
  `,
  styles: `
    :host { display: contents; }
    :host([hidden]) { display: none; }
    .strip { display: flex; gap: var(--s2); overflow-x: auto; padding: 0 var(--gutter); scrollbar-width: none; }
    .gap { height: var(--s4); }
  `,
})
export class ProductListComponent {
  private readonly commonService = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly shopper = inject(ShopperService);

  readonly level = input.required<ListingLevel>();
  readonly openCategory = output<SubCategory>();

  protected refresh(refresher: HTMLIonRefresherElement): void {
    void this.level().restart();
    void refresher.complete();
  }

  protected async addToWishlist({ Id }: ProductSummary): Promise<void> {
    const { path } = this.navigator;
    const reply = await this.shopper.addToWishlist(Id);
    if (!reply) return;
    if (!reply.ok) {
      void this.commonService.showErrorToasts(reply.text);
    } else if (reply.data.signInFirst) {
      if (this.navigator.isAt(path)) void this.navigator.forward('/sign-in');
    } else {
      this.commonService.showSuccessToast('Product successfully added to wishlist');
      await this.shopper.getWishlistCount();
    }
  }

  protected async removeFromWishlist({ Id }: ProductSummary): Promise<void> {
    const reply = await this.shopper.removeFromWishlist(Id);
    if (reply?.ok) this.commonService.showSuccessToast('Product successfully remove from wishlist');
    else if (reply) this.commonService.showErrorToast(reply.text);
  }
}
