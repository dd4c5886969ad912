import { Component, computed, input } from '@angular/core';
import { SlidesComponent } from '../core/widgets/slides';
import { LabelNamePipe } from '../labels/label-name-pipe';
import type { Figure } from './tree-records';

type Line = [label: string, field: string];

/** Two figures side by side. A slide shows while one of them is there; `both` of its lines then, or only that one. */
export interface SummarySlide {
  lines: [Line, Line];
  always?: true;
  both?: true;
}

/** A slide whose labels are its fields. */
export const pair = (first: string, second: string): SummarySlide => ({ lines: [[first, first], [second, second]] });

/** The figures of a whole downline, over the list of its members. */
@Component({
  selector: 'app-downline-summary',
  imports: [LabelNamePipe, SlidesComponent],
  template: `
    <app-slides [autoplay]="true">
      @for (slide of shown(); track $index) {
        <section #slide>
          <dl>
            @for (line of slide; track line.label) {
              <div><dt>{{ line.label | labelname }}</dt><dd>{{ line.value }}</dd></div>
            }
          </dl>
          <img alt="" src="assets/downline.svg" width="56" height="56" />
        </section>
      }
    </app-slides>
  `,
  styles: `
    :host { display: block; padding-block: var(--s4); }
    section { display: flex; align-items: center; gap: var(--s4); padding: var(--s3) var(--s4); border: 1px solid var(--line); border-radius: var(--r-card); background: var(--surface); }
    dl { flex: 1; min-width: 0; }
    img { flex: none; }
    /* Where room is short the figure goes below its label. */
    div { display: flex; flex-wrap: wrap; align-items: baseline; gap: 0 var(--s4); padding-block: 5px; }
    dt { flex: 1 1 min-content; max-width: 100%; font: var(--t-small); color: var(--soft); overflow-wrap: break-word; }
    dd { margin-inline-start: auto; font: var(--t-strong); }
  `,
})
export class DownlineSummaryComponent {
  readonly summary = input.required<Partial<Record<string, Figure | null>>>();
  readonly slides = input.required<readonly SummarySlide[]>();
  protected readonly shown = computed(() => {
    const summary = this.summary();
    return this.slides().flatMap(({ lines, always, both }) => {
      const figures = lines.map(([label, field]) => ({ label, value: summary[field] ?? undefined }));
      const there = figures.filter(({ value }) => value !== undefined);
      if (always) return [figures];
      return there.length ? [both ? figures : there] : [];
    });
  });
}
