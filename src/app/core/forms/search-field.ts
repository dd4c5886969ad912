import { Component, inject, input, linkedSignal, model } from '@angular/core';
import { type FormValueControl, metadata, REQUIRED, type SchemaPath, validate, type ValidationError } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { ownTexts } from '../../labels/own-texts';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { firstText, type Outcome, serverError } from '../server/reply';
import { FieldComponent } from '../widgets/field';
import { errorTexts } from './error-texts';

/** What a search field holds: its text and, until that is changed, the match that the member took. */
export interface Sought<T> {
  text: string;
  chosen?: T;
}

/** For the schema of a form: the field needs a match that was taken, or merely a text. The message is a label key. */
export function requireSought<T>(field: SchemaPath<Sought<T>>, part: keyof Sought<T>, message: string): void {
  metadata(field, REQUIRED, () => true);
  validate(field, ({ value }) => (value()[part] ? undefined : { kind: 'required', message }));
}

interface Found<T> {
  matches: readonly T[];
  /** Why there are none, in the server's own words. */
  refusal?: string;
}

/** Finds a member, a trader or a number used before by what is typed. The text and the match taken are one value: changing the text drops the match. */
@Component({
  selector: 'app-search-field',
  imports: [FieldComponent, IonInput, LabelNamePipe],
  template: `
    <app-field [label]="label()" [required]="required()" [error]="error() || problem()" [hint]="hint()">
      <ion-input
        fill="outline"
        [type]="type()"
        [attr.aria-label]="label() || placeholder()"
        [placeholder]="placeholder() || label()"
        [value]="value().text"
        (ionInput)="enter($event.detail.value ?? '', $any($event.detail.event))"
      >
        <ng-content />
      </ion-input>
    </app-field>
    <div role="status">
      @if (found(); as found) {
        @if (found.matches.length) {
          <span class="heard">{{ text('app.list.found').replace('{0}', found.matches.length.toString()) }}</span>
        } @else {
          <div class="matches"><p>{{ found.refusal ?? (noMatch() | labelname) }}</p></div>
        }
      }
    </div>
    @if (found()?.matches?.length) {
      <div class="matches">
        @for (match of found()?.matches; track $index) {
          <button type="button" (click)="take(match)">{{ (rowOf() ?? nameOf())(match) }}</button>
        }
      </div>
    }
  `,
  styles: `
    :host { display: block; }
    .matches { margin-top: var(--s2); border: 1px solid var(--line); border-radius: var(--r-control); background: var(--action-bg); overflow: hidden; }
    button, p {
      display: block;
      width: 100%;
      min-height: var(--touch);
      padding: var(--s3) 14px;
      border: 0;
      background: none;
      color: var(--action);
      text-align: start;
      overflow-wrap: anywhere;
    }
    button + button { border-top: 1px solid var(--line); }
    button:focus-visible { outline-offset: -3px; }
    p { color: var(--soft); }
  `,
})
export class SearchFieldComponent<T> implements FormValueControl<Sought<T>> {
  private readonly feedback = inject(CommonUtilityService);
  protected readonly text = ownTexts({ 'app.list.found': 'Results: {0}' });

  readonly value = model<Sought<T>>({ text: '' });
  /** Asks for what fits the text. Servers write nothing as null, too. */
  readonly search = input.required<(text: string) => Promise<Outcome<readonly T[] | null>>>();
  /** What the field shows of a match that was taken. */
  readonly nameOf = input<(match: T) => string>(String);
  /** What its row shows, where that is more. */
  readonly rowOf = input<(match: T) => string>();
  /** So many signs start a search. */
  readonly shortest = input(3);
  /** Counts them without the blanks around. */
  readonly trims = input(false);
  /** Searches while signs are taken away too; otherwise that closes the list. */
  readonly deletingSearches = input(false);
  /** Any text will do, the matches are merely offered: none is nothing to speak of. */
  readonly takesAnyText = input(false);
  /** A label key. */
  readonly noMatch = input('Common.DataTable.NoRecordFound');
  /** The server's refusals stand in place of the matches, not in a toast. */
  readonly refusalsInList = input(false);
  /** They stay until they are answered. */
  readonly refusalsInAlert = input(false);

  readonly label = input('');
  readonly placeholder = input('');
  readonly type = input<'text' | 'tel'>('text');
  readonly required = input(false);
  readonly hint = input('');
  readonly error = input('');
  readonly errors = input<readonly ValidationError[]>([]);
  readonly touched = input(false);
  protected readonly problem = errorTexts(this);

  private typed?: Sought<T>;
  /** Goes as soon as the field holds anything but what was typed last: a match that was taken, or what the screen puts there. */
  protected readonly found = linkedSignal<Sought<T>, Found<T> | undefined>({
    source: this.value,
    computation: (value, before) => (value === this.typed ? before?.value : undefined),
  });

  async enter(text: string, event?: InputEvent): Promise<void> {
    const typed = (this.typed = { text });
    this.value.set(typed);
    if (!this.isWorthASearch(text, !!event?.inputType?.startsWith('delete'))) {
      if (!text || !this.takesAnyText()) this.found.set(undefined);
      return;
    }
    const reply = await this.search()(text);
    if (this.value() !== typed) return;
    if (reply.ok) this.show(reply.data ?? []);
    else if (this.refusalsInList() && reply.refused && reply.text !== serverError) this.show([], reply.text);
    else if (this.refusalsInAlert()) this.feedback.showFailure(reply);
    else this.feedback.showErrorToast(reply.text);
  }

  protected take(match: T): void {
    this.value.set({ text: firstText(this.nameOf()(match)), chosen: match });
  }

  private isWorthASearch(text: string, isDeleting: boolean): boolean {
    return (this.trims() ? text.trim() : text).length >= this.shortest() && (!isDeleting || this.deletingSearches());
  }

  private show(matches: readonly T[], refusal?: string): void {
    if (matches.length || !this.takesAnyText() || this.found()) this.found.set({ matches, refusal });
  }
}
