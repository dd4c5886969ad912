import { Component } from '@angular/core';

/** Heading between two bands, with room for a link marked `end`. */
@Component({
  selector: 'app-section-title',
  template: `<h2><ng-content /></h2><ng-content select="[end]" />`,
  styles: `
    :host { display: flex; align-items: end; justify-content: space-between; gap: var(--s3); padding: var(--s6) var(--gutter) var(--s2); }
    h2 { min-width: 0; font: var(--t-head); overflow-wrap: anywhere; }
  `,
})
export class SectionTitleComponent {}
