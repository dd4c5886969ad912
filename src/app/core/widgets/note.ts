import { Component, inject, input } from '@angular/core';
import { LabelService } from '../../labels/label-service';

/** A remark next to what it is about. */
@Component({
  selector: 'app-note',
  template: `<b>{{ word() }}:</b>&ngsp;<ng-content />`,
  styles: `
    :host { display: block; font: var(--t-small); color: var(--soft); }
    b { color: var(--bad); }
  `,
})
export class NoteComponent {
  readonly word = input(inject(LabelService).getLanguageResoureString('Admin.Note.Note') || 'Note');
}
