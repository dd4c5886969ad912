import { Component } from '@angular/core';

/** Heading between two bands, with room for a link marked `end`. */
@Component({
  selector: 'app-section-title',
  template: `
    <h2><ng-content /></h2>
    <div><ng-content select="[end]" /></div>
  `,
  styles: `
    :host { display: flex; flex-wrap: wrap; align-items: baseline; column-gap: var(--s3); padding: var(--s6) var(--gutter) var(--s2); }
    h2 { flex: 1 1 min-content; max-width: 100%; font: var(--t-head); overflow-wrap: break-word; }
    div { margin-block: -12px; margin-inline-start: auto; }
  `,
})
export class SectionTitleComponent {}
