import { Component } from '@angular/core';

/** Heading between two bands, with room for a link marked `end`. */
@Component({
  selector: 'app-section-title',
  template: `
    <h2><ng-content /></h2>
    <div><ng-content select="[end]" /></div>
  `,
  styles: `
    :host { display: flex; align-items: baseline; justify-content: space-between; gap: var(--s3); padding: var(--s6) var(--gutter) var(--s2); }
    h2 { min-width: 0; font: var(--t-head); overflow-wrap: anywhere; }
    div { margin-block: -12px; }
  `,
})
export class SectionTitleComponent {}
