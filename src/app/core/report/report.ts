import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, Directive, inject, input, output, TemplateRef } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NoRecordFoundComponent } from '../widgets/no-record-found';
import { RecordCountComponent } from '../widgets/record-count';
import { SkeletonListComponent } from '../widgets/skeleton-list';
import { TryAgainComponent } from '../widgets/try-again';
import { ListNewsComponent } from './list-news';
import { NextPagesComponent } from './next-pages';
import type { PagedList } from './paged-list';

/** Names the list and draws one row of it: `<app-record-card *reportRow="let order of orders" [record]="order" [rows]="rows" />`. */
@Directive({ selector: '[reportRow]' })
export class ReportRow<T> {
  readonly reportRowOf = input.required<PagedList<T>>();
  readonly template = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: ReportRow<T>, context: unknown): context is { $implicit: T } {
    return !!context;
  }
}

/** A screen's content that is a paged list. What else stands inside the tag comes above the rows. */
@Component({
  selector: 'app-report',
  imports: [
    IonContent, IonRefresher, IonRefresherContent, ListNewsComponent, NextPagesComponent, NgTemplateOutlet,
    NoRecordFoundComponent, RecordCountComponent, SkeletonListComponent, TryAgainComponent,
  ],
  template: `
    @let list = row().reportRowOf();
    <ion-content #content>
      @if (refresher()) {
        <ion-refresher slot="fixed" (ionRefresh)="refresh($event.target)"><ion-refresher-content /></ion-refresher>
      }
      <ng-content />
      <app-list-news [list]="list" />
      @switch (list.state()) {
        @case ('loading') {
          <app-skeleton-list [tiles]="tiles()" [count]="tiles() ? 12 : 10" />
        }
        @case ('failed') {
          <app-try-again (again)="list.restart()" />
        }
        @default {
          @for (page of list.drawn(); track $index) {
            <div class="page" [class.tiles]="tiles()">
              @for (entry of page; track $index) {
                <ng-container [ngTemplateOutlet]="row().template" [ngTemplateOutletContext]="{ $implicit: entry }" />
              }
            </div>
          }
          <app-next-pages [list]="list" />
          @if (list.count()) {
            <div class="end"></div>
          } @else if (prompt()) {
            <no-record-found [text]="prompt()" imagePath="assets/filter-first.svg" />
          } @else {
            <no-record-found />
          }
        }
      }
    </ion-content>
    @if (counts() && list.count()) {
      <app-record-count [recordCount]="list.count()" [totalRecordCount]="list.total()" [contentRefrence]="content" />
    }
  `,
  styles: `
    :host { display: contents; }
    /* With content-visibility, 600 rows scroll at half the frame rate. */
    .page { contain: content; }
    .tiles { display: grid; grid-template-columns: var(--two); gap: var(--s2); padding: var(--s2) var(--gutter); }
    .end { height: 72px; }
  `,
})
export class ReportComponent {
  protected readonly row = contentChild.required<ReportRow<unknown>>(ReportRow);

  /** Says what brings rows, where there are none before that. */
  readonly prompt = input('');
  /** False where pulling the list down does nothing. */
  readonly refresher = input(true);
  /** Two a row, each a box of its own. */
  readonly tiles = input(false);
  /** False where all rows come at once. */
  readonly counts = input(true);
  /** The member has pulled the list down: it starts afresh right after this. */
  readonly refreshed = output();

  protected refresh(refresher: HTMLIonRefresherElement): void {
    this.refreshed.emit();
    void this.row().reportRowOf().restart();
    void refresher.complete();
  }
}
