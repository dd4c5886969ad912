import { Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { ListNewsComponent } from '../../core/report/list-news';
import { NextPagesComponent } from '../../core/report/next-pages';
import { NoRecordFoundComponent } from '../../core/widgets/no-record-found';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TryAgainComponent } from '../../core/widgets/try-again';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { Hearts } from './hearts';
import type { ListingLevel } from './listing-level';
import { PictureTileComponent } from './picture-tile';
import { ProductGridComponent } from './product-grid';
import type { SubCategory } from './product-types';

/** What a listing shows below its header. */
@Component({
  selector: 'app-product-list',
  imports: [
    IonContent, IonRefresher, IonRefresherContent, LabelNamePipe, ListNewsComponent, NextPagesComponent, NoRecordFoundComponent,
    PictureTileComponent, ProductGridComponent, SectionTitleComponent, TryAgainComponent,
  ],
  template: `
    @let list = level().products;
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refresh($event.target)"><ion-refresher-content /></ion-refresher>
      <app-list-news [list]="list" />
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
            <app-product-grid [products]="level().rows()" (addToWishList)="hearts.fill($event.Id)" (removeFromWishList)="hearts.empty($event.Id)" />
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
    .gap { height: var(--s4); }
  `,
})
export class ProductListComponent {
  protected readonly hearts = inject(Hearts);

  readonly level = input.required<ListingLevel>();
  readonly openCategory = output<SubCategory>();

  protected refresh(refresher: HTMLIonRefresherElement): void {
    void this.level().restart();
    void refresher.complete();
  }
}
