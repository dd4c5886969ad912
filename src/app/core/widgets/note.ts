/*
 * Sets a bold word and a colon before the projected remark.
 */
import { Component, computed, inject, input } from '@angular/core';
import { LabelService } from '../../labels/label-service';

/** A remark next to what it is about. */
@Component({
  selector: 'app-note',
  template: `<b>{{ shownWord() }}:</b>&ngsp;<ng-content />`,
  styles: `
    :host { display: block; font: var(--t-small); color: var(--soft); }
    b { color: var(--bad); }
  `,
})
export class NoteComponent {
  private readonly labels = inject(LabelService);
  readonly word = input('');
  /**
   * Takes the first that is not empty: the word from the parent, the translated label, then the
   * English "Note".
   */
  protected readonly shownWord = computed(() => this.word() || this.labels.getLanguageResoureString('Admin.Note.Note') || 'Note');
}
