import { Component, computed, input } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import type { PagedList } from './paged-list';

/** Tells those who do not see it what a fresh list has brought. It has to stand there before the rows do. */
@Component({
  selector: 'app-list-news',
  host: { class: 'heard', role: 'status' },
  template: `{{ news() }}`,
})
export class ListNewsComponent {
  private readonly text = ownTexts({ 'app.list.found': 'Results: {0}' });

  readonly list = input.required<PagedList<unknown>>();
  protected readonly news = computed(() => (this.list().state() === 'loaded' ? this.text('app.list.found').replace('{0}', String(this.list().total())) : ''));
}
