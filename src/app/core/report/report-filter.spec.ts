/*
 * Tests what `ReportFilter` keeps and hands on from one opening of its dialog to the next, with
 * `Dialogs` replaced in both tests. The first renders a real `FilterFrameComponent`, so that a
 * typed value travels from the form through `keepChoices` into the model. The second returns
 * finished answers and looks at the inputs each opening receives.
 */
import { Component, createComponent, EnvironmentInjector, type Injector, input, linkedSignal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { Dialogs } from '../dialogs/dialogs';
import { LabelService } from '../../labels/label-service';
import { FilterFrameComponent } from './filter-frame';
import { ReportFilter } from './report-filter';

const blank = { payout: '' };

@Component({ imports: [FilterFrameComponent], template: `<app-filter-frame [fields]="fields"><ng-template /></app-filter-frame>` })
class PayoutFilter {
  readonly filter = input(blank);
  /**
   * The form writes to the linked signal, so the model changes through `keepChoices` or not at
   * all.
   */
  readonly fields = form(linkedSignal(this.filter));
}

describe('report filter', () => {
  it.each([[true, '7'], [undefined, '']] as const)('keeps choices: %s; so a dialog that is merely closed leaves "%s"', async (keepsChoices, payout) => {
    const open = async (dialog: Promise<Type<PayoutFilter>>, _: object, { injector }: { injector: Injector }) => {
      // The injector from `ReportFilter` becomes the element injector, where the frame looks for
      // `keepChoices`. Without `keepsChoices` it finds none and the payout stays empty.
      const { instance, changeDetectorRef } = createComponent(await dialog, { environmentInjector: TestBed.inject(EnvironmentInjector), elementInjector: injector });
      instance.fields.payout().value.set('7');
      // Sets off the frame's effect, which passes on the 7. `open` then ends without data, as when
      // a dialog is merely closed, so `changed` is not called.
      changeDetectorRef.detectChanges();
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: Dialogs, useValue: { open } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true } },
      ],
    });
    const changed = vi.fn();
    const filter = TestBed.runInInjectionContext(() => new ReportFilter({ blank, dialog: async () => PayoutFilter, keepsChoices, changed }));
    await filter.open();
    expect([filter.model().payout, changed.mock.calls.length]).toEqual([payout, 0]);
  });

  it.each(['isFilterApply', 'isFilterClear'] as const)('offers what came with a reply, also after %s', async (ending) => {
    // With `isFilterClear` the flag for Apply stays false from the blank model, so the 7 is thrown
    // away and the model is blank again.
    const open = vi.fn(async (_: unknown, { filter }: { filter: typeof blank }) => ({ ...filter, payout: '7', [ending]: true }));
    TestBed.configureTestingModule({ providers: [{ provide: Dialogs, useValue: { open } }] });
    const options = { blank, choices: { payouts: [] as string[] }, dialog: async () => PayoutFilter, changed: vi.fn() };
    const filter = TestBed.runInInjectionContext(() => new ReportFilter(options));
    await filter.open();
    // Set between two openings, as when a reply arrives. The first opening still shows the empty
    // list, the later two both get 7 and 8, whichever way the dialog ended.
    filter.choices.set({ payouts: ['7', '8'] });
    await filter.open();
    await filter.open();
    expect(open.mock.calls.map(([, inputs]) => inputs)).toEqual([
      { filter: { ...blank, isFilterApply: false, isFilterClear: false }, choices: { payouts: [] } },
      { filter: filter.model(), choices: { payouts: ['7', '8'] } },
      { filter: filter.model(), choices: { payouts: ['7', '8'] } },
    ]);
  });
});
