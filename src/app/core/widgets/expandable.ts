import { Component, input } from '@angular/core';

/** Shows what is placed inside it, or nothing; a closed one cannot be reached with the keyboard either. */
@Component({
  selector: 'app-expandable',
  host: { '[hidden]': '!expanded()' },
  template: `<ng-content />`,
  styles: `
    :host { display: block; }
    :host([hidden]) { display: none; }
  `,
})
export class ExpandableComponent {
  readonly expanded = input(false);
}
