/*
 * Tests when `screenEntry` starts, what its signals say on the way, and how it ends after missing
 * texts, refusals, unreadable replies and a newer entry. Label and feedback services are mocked,
 * while `soundLoad` really runs. Tests call `enter()` themselves where they have to wait for its
 * end; only the table of beginnings sends Ionic's event.
 */
import { Component, ErrorHandler, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LabelGroup } from '../../labels/label-group';
import { LabelService } from '../../labels/label-service';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, success } from '../server/reply';
import { enterScreen } from './enter-screen';
import { screenEntry, type EntryOptions } from './screen-entry';

@Component({ template: '' })
class Screen {}

describe('screen entry', () => {
  const groups = [LabelGroup.EWalletCommon, LabelGroup.FundTransfer];
  const fetchLanguageGroupWise = vi.fn<(group: LabelGroup) => Promise<boolean>>();
  const showErrorToast = vi.fn();
  // `screenEntry` injects the `ElementRef` of its screen, which only a component's injector can
  // give, so it runs in that of a freshly built one.
  const build = <T>(options?: EntryOptions<T>) => {
    const screen = TestBed.createComponent(Screen);
    return { screen, entry: runInInjectionContext(screen.componentRef.injector, () => screenEntry(groups, options)) };
  };
  const open = <T>(options?: EntryOptions<T>) => build(options).entry;

  beforeEach(() => {
    fetchLanguageGroupWise.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: LabelService, useValue: { fetchLanguageGroupWise } },
        { provide: CommonUtilityService, useValue: { showErrorToast } },
      ],
    });
  });

  it('asks for all texts at once and loads, although some cannot be had', async () => {
    fetchLanguageGroupWise.mockResolvedValueOnce(false);
    const seen: unknown[] = [];
    // Looks at the signals from inside the load, when texts are settled but nothing is ready.
    // `flat()` lists every argument of the label calls, so each group must have been asked for
    // once, with nothing else passed.
    const entry = open({ load: () => void seen.push(fetchLanguageGroupWise.mock.calls.flat(), entry.labelled(), entry.ready()) });
    await entry.enter();
    expect(seen).toEqual([groups, true, false]);
    expect(entry.ready()).toBe(true);
  });

  it.each<[string, EntryOptions['when'], number]>([
    ['each time the screen comes up', undefined, 2],
    ['not without what it was opened with', () => undefined, 0],
    ['only when told', 'told', 0],
  ])('begins %s', async (_, when, times) => {
    const load = vi.fn();
    const { screen, entry } = build({ load, when });
    for (let time = 0; time < 2; time++) {
      enterScreen(screen);
      // The listener does not hand out the promise of `enter()`. Without this pause the second
      // event would abort the first entry before its load, and the count would be 1 in place of 2.
      await new Promise((settled) => setTimeout(settled));
    }
    expect(load).toHaveBeenCalledTimes(times);
    // A direct call passes by `when`, so it adds one load even in the rows that expect 0.
    await entry.enter();
    expect(load).toHaveBeenCalledTimes(times + 1);
  });

  it('stops at missing texts where they are needed', async () => {
    fetchLanguageGroupWise.mockResolvedValueOnce(false);
    const load = vi.fn();
    const entry = open({ load, needsLabels: true });
    await entry.enter();
    expect([load.mock.calls.length, entry.ready(), entry.failed()]).toEqual([0, false, true]);
  });

  // With `once`, the second and third calls return at once. Without it, the second aborts the
  // first while that still waits for its texts, so only the second and the third get to load.
  it.each([
    [true, 1],
    [false, 2],
  ])('once %s: three entries, two of them at the same time, load %i times', async (once, times) => {
    const load = vi.fn();
    const entry = open({ load, once });
    await Promise.all([entry.enter(), entry.enter()]);
    await entry.enter();
    expect(load).toHaveBeenCalledTimes(times);
  });

  it('tells a failure, and the next entry tries again although only one counts', async () => {
    // The failed first entry leaves `failed` set, which lets the second past `once`; the third
    // finds a success and returns, so two loads are made in all.
    const load = vi.fn().mockResolvedValueOnce(failure('Closed')).mockResolvedValue(success('Open'));
    const entry = open<string>({ load, once: true });
    await entry.enter();
    expect([entry.failed(), entry.ready(), entry.data(), showErrorToast.mock.lastCall]).toEqual([true, false, undefined, ['Closed']]);
    await entry.enter();
    await entry.enter();
    expect([entry.failed(), entry.ready(), entry.data(), load.mock.calls.length]).toEqual([false, true, 'Open', 2]);
  });

  it('counts null in place of a record as a failed load', async () => {
    const entry = open({ load: async () => success(null) });
    await entry.enter();
    expect([entry.failed(), entry.ready(), showErrorToast.mock.lastCall]).toEqual([true, false, ['Server Error!']]);
  });

  it('counts a reply that the screen cannot read as a failed load, and reports the fault', async () => {
    const handleError = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    // The cast hides the null from the compiler, so `map` throws inside the load, as it would with
    // a malformed reply.
    const entry = open({ load: async () => success((JSON.parse('{"List":null}') as { List: string[] }).List.map(String)) });
    await entry.enter();
    expect([entry.failed(), entry.ready(), showErrorToast.mock.lastCall]).toEqual([true, false, ['Server Error!']]);
    expect(handleError).toHaveBeenCalledOnce();
  });

  it('tells a load that a newer entry has taken over', async () => {
    const runs: AbortSignal[] = [];
    const replies: (() => void)[] = [];
    const entry = open({ load: (run) => new Promise<void>((resolve) => (runs.push(run), replies.push(resolve))) });
    const older = entry.enter();
    // Texts come before the load, so the older run has to reach it first; aborted earlier, it
    // would never have loaded.
    await vi.waitFor(() => expect(runs).toHaveLength(1));
    void entry.enter();
    replies[0]();
    await older;
    // `ready` stays false for two reasons: the older run stops at its aborted signal, and the
    // newer one's load is never answered.
    expect([runs[0].aborted, entry.ready()]).toEqual([true, false]);
  });
});
