import { Component, inject, input } from '@angular/core';
import { Values } from '../state/values';

/** Stands where a list would be when there is nothing in it. */
@Component({
  selector: 'no-record-found',
  template: `
    <img [src]="imagePath()" alt="" />
    <p>{{ text() }}</p>
  `,
  styles: `
    :host { display: block; width: 70%; margin: 48px auto; text-align: center; }
    img { width: 100%; max-width: 200px; }
    p { margin-top: var(--s4); color: var(--soft); text-wrap: balance; }
  `,
})
export class NoRecordFoundComponent {
  readonly text = input(inject(Values).noRecordText);
  readonly imagePath = input('assets/empty-content.svg');
}
