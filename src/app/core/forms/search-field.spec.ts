/*
 * Tests the search field inside a small form whose searches stay open until the test answers them.
 * The helpers type, answer and tap, and each returns the entries then on show, so a test can let
 * answers arrive late or out of order. The cases cover taking a member, outdated answers, failed
 * searches and fields that accept free text.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form, FormField } from '@angular/forms/signals';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, type Outcome, success } from '../server/reply';
import { requireSought, SearchFieldComponent, type Sought } from './search-field';

interface Member {
  Name: string;
  Id: number;
}

/**
 * Without `chosen` nobody has been taken yet, whatever the text says.
 */
const blank = { member: { text: '' } as Sought<Member> };
const [amara, bello] = [{ Name: 'Amara', Id: 1 }, { Name: 'Bello', Id: 2 }];

@Component({
  imports: [FormField, SearchFieldComponent],
  template: `<app-search-field [formField]="fields.member" [search]="search" [nameOf]="nameOf" [takesAnyText]="takesAnyText()" />`,
})
class Transfer {
  readonly takesAnyText = signal(false);
  /**
   * The form is valid only once a member has been taken; until then the field carries the error
   * "Who?".
   */
  readonly fields = form(signal(blank), (path) => requireSought(path.member, 'chosen', 'Who?'));
  /**
   * Holds the resolve function of each search under its text, which also records what was searched
   * for.
   */
  readonly answers = new Map<string, (reply: Outcome<Member[]>) => void>();
  readonly search = (text: string) => new Promise<Outcome<Member[]>>((answer) => this.answers.set(text, answer));
  readonly nameOf = ({ Name }: Member) => Name;
}

describe('a field that finds a member', () => {
  const showErrorToast = vi.fn();
  const open = () => {
    TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: { showErrorToast } }] });
    const fixture = TestBed.createComponent(Transfer);
    const screen = fixture.componentInstance;
    const element: HTMLElement = fixture.nativeElement;
    // The timeout lets pending promises run before the screen is awaited. The result is the text
    // of each entry under the field, be it a member or a message.
    const settled = async () => {
      await new Promise((next) => setTimeout(next));
      await fixture.whenStable();
      return [...element.querySelectorAll('.matches > *')].map(({ textContent }) => textContent?.trim());
    };
    fixture.detectChanges();
    return {
      screen,
      settled,
      // Imitates the event of `ion-input`, with the native event inside it, since the kind of
      // input tells typing from deleting.
      type: (value: string, inputType = 'insertText') => {
        const event = new CustomEvent('ionInput', { detail: { value, event: { inputType } } });
        element.querySelector('ion-input')?.dispatchEvent(event);
        return settled();
      },
      // Does nothing for a text that was never searched for.
      answer: (text: string, reply: Outcome<Member[]>) => {
        screen.answers.get(text)?.(reply);
        return settled();
      },
      tap: (at: number) => {
        element.querySelectorAll<HTMLElement>('.matches button')[at].click();
        return settled();
      },
    };
  };

  it('holds the one who was taken until the text changes, and asks for one again', async () => {
    const { screen, type, answer, tap } = open();
    await type('Be');
    await type('Bel');
    expect(await answer('Bel', success([amara, bello]))).toEqual(['Amara', 'Bello']);
    expect(await tap(1)).toEqual([]);
    // Taking an entry writes its name as the text and keeps the whole record beside it.
    expect(screen.fields().value()).toEqual({ member: { text: 'Bello', chosen: bello } });
    expect(screen.fields().valid()).toBe(true);
    await type('Bell', 'deleteContentBackward');
    // One deleted letter is enough to drop the record, since "Bell" no longer names the member who
    // was taken.
    expect(screen.fields().value()).toEqual({ member: { text: 'Bell' } });
    expect(screen.fields.member().errors()).toMatchObject([{ message: 'Who?' }]);
    // Neither the two letters "Be" nor the text left after deleting started a search.
    expect([...screen.answers.keys()]).toEqual(['Bel']);
  });

  it('drops answers for what stands there no more, and says when there is nobody', async () => {
    const { screen, settled, type, answer } = open();
    await type('Ama');
    await type('Amar');
    expect(await answer('Amar', success([amara]))).toEqual(['Amara']);
    // The answer for "Ama" comes after that for "Amar", and the newer entries must stay.
    expect(await answer('Ama', success([bello]))).toEqual(['Amara']);
    await type('Amarx');
    expect(await answer('Amarx', success([]))).toEqual(['Common.DataTable.NoRecordFound']);
    await type('Amarxy');
    // A reset empties the text while "Amarxy" is still being searched, so its answer must not
    // bring up entries under an empty field.
    screen.fields().reset(blank);
    expect(await settled()).toEqual([]);
    expect(await answer('Amarxy', success([bello]))).toEqual([]);
  });

  it('tells a failed search', async () => {
    const { type, answer } = open();
    await type('Ama');
    await answer('Ama', failure('Server Error!'));
    expect(showErrorToast.mock.calls).toEqual([['Server Error!']]);
  });

  it('offers nothing beside a text that will do as it is', async () => {
    const { screen, type, answer } = open();
    screen.takesAnyText.set(true);
    await type('083');
    // The same empty answer gives the message about no records elsewhere; here the typed text is
    // enough, so nothing appears.
    expect(await answer('083', success([]))).toEqual([]);
  });
});
