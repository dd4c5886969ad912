/*
 * Checks how LabelService asks for, keeps and retries label texts, and how the pipe and ownTexts
 * read them. The real services run against a stubbed fetch, whose reply each test sets through
 * answer, while asked records the questions for the Setting group. Calling start again plays a
 * restart of the app: the services are new, but localStorage keeps what the earlier run stored.
 */
import { TestBed } from '@angular/core/testing';
import { Values } from '../core/state/values';
import { setting } from './keys/setting';
import { LabelGroup } from './label-group';
import { LabelNamePipe } from './label-name-pipe';
import { LabelService } from './label-service';
import { ownTexts } from './own-texts';

describe('labels', () => {
  const asked: { LanguageId: number | null; LabelNames: string[] }[] = [];
  let answer: () => Promise<Response>;
  let labels: LabelService;
  let values: Values;
  // Builds a new Response for each call, because a body can be read only once.
  const reply = (...entries: [string, string][]) =>
    Promise.resolve(new Response(JSON.stringify({ LanguageLabels: entries.map(([key, value]) => ({ key, value })) })));

  const start = (version = 4) => {
    TestBed.resetTestingModule();
    labels = TestBed.inject(LabelService);
    values = TestBed.inject(Values);
    values.currentLanguageVersion = version;
    labels.restore();
    // Only a first start gets language 1; after a restart the language that restore has read
    // stays.
    values.selectedLanguageId ??= 1;
  };

  beforeEach(() => {
    localStorage.clear();
    asked.length = 0;
    answer = () => reply(['Common.OK', 'Fine']);
    vi.stubGlobal('fetch', (_: string, request: RequestInit) => {
      const question = JSON.parse(request.body as string);
      // The first success also sets off requests for the shared groups. They get an empty list,
      // which counts as an answer, and stay out of asked, so the counts below concern Setting
      // alone.
      if (!question.LabelNames.includes(setting[0])) return reply();
      asked.push(question);
      return answer();
    });
    start();
  });
  afterEach(() => vi.unstubAllGlobals());

  it('asks once for a group, also across a restart, until the version or the language changes', async () => {
    // Every key gets a text, or the restart would find keys without one and ask for those, raising
    // the count.
    answer = () => reply(...setting.map((key): [string, string] => [key, 'Fine']));
    for (const version of [4, 4, 5]) {
      start(version);
      expect(await labels.fetchLanguageGroupWise(LabelGroup.Setting)).toBe(true);
    }
    // The first start asks, the second finds the stored texts, and version 5 makes them outdated:
    // two requests.
    expect(asked).toHaveLength(2);
    values.selectedLanguageId = 2;
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    expect(asked.map(({ LanguageId }) => LanguageId)).toEqual([1, 1, 2]);
  });

  it('asks once a start for what only a newer app wants to know', async () => {
    // Leaves out the first key, as if the stored texts came from an app that did not know it yet.
    answer = () => reply(...setting.slice(1).map((key): [string, string] => [key, 'Fine']));
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    start();
    answer = () => reply([setting[0], 'New']);
    // The first visit asks for the one key without a text; the second finds the group already
    // marked as whole.
    for (let visit = 0; visit < 2; visit++) await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    // The fetch does not wait for the request for new keys, so the text may arrive after it has
    // resolved.
    await vi.waitFor(() => expect(labels.getLanguageResoureString(setting[0])).toBe('New'));
    start();
    expect(labels.getLanguageResoureString(setting[0])).toBe('New');
    expect(asked.map(({ LabelNames }) => LabelNames)).toEqual([setting, [setting[0]]]);
  });

  it('finds texts in any letter case, the first one given, and falls back to the key or to nothing', async () => {
    answer = () => reply(['Common.OK', 'Fine'], ['common.ok', 'Later'], ['Empty', '']);
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    // The pipe injects its labels in a field initialiser, which works only in an injection
    // context.
    const pipe = TestBed.runInInjectionContext(() => new LabelNamePipe());
    expect(['COMMON.ok', 'empty', 'Unknown.Key'].map((key) => pipe.transform(key))).toEqual(['Fine', '', 'Unknown.Key']);
    expect(labels.getLanguageResoureString('Unknown.Key')).toBe('');
  });

  it('takes a key that comes back in place of its text for no text', async () => {
    answer = () => reply(['payment.lost', 'payment.lost'], ['payment.open', 'Offen']);
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    const text = TestBed.runInInjectionContext(() => ownTexts({ 'payment.lost': 'Lost', 'payment.open': 'Open' }));
    expect([text('payment.lost'), text('payment.open')]).toEqual(['Lost', 'Offen']);
  });

  it('drops a reply in a language that is no longer chosen and asks again', async () => {
    answer = () => {
      // Switches the language while the request for language 1 is under way, so its reply no
      // longer fits when it arrives.
      values.selectedLanguageId = 2;
      return reply(['Common.OK', asked.length === 1 ? 'Fine' : 'Bien']);
    };
    const fetched = labels.fetchLanguageGroupWise(LabelGroup.Setting);
    expect(await fetched).toBe(true);
    expect(asked.map(({ LanguageId }) => LanguageId)).toEqual([1, 2]);
    expect(labels.getLanguageResoureString('common.ok')).toBe('Bien');
  });

  it('goes on showing the old texts until the new ones are here', async () => {
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    values.selectedLanguageId = 2;
    answer = () => {
      // Runs after the stored lists were emptied for language 2 but before its reply, the moment
      // when a screen could lose its texts.
      expect(labels.getLanguageResoureString('Common.OK')).toBe('Fine');
      return reply(['common.ok', 'Bien']);
    };
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    expect(labels.getLanguageResoureString('Common.OK')).toBe('Bien');
  });

  it.each([
    ['not json', false],
    ['{"LanguageLabels":null}', false],
    ['{"LanguageLabels":[null,{"key":5}]}', true],
  ])('survives the reply %s; without labels it counts as failed', async (text, counts) => {
    answer = () => Promise.resolve(new Response(text));
    expect(await labels.fetchLanguageGroupWise(LabelGroup.Setting)).toBe(counts);
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    // An accepted reply marks the group as fetched, so the second call asks nothing; after a
    // failed one it asks again.
    expect(asked).toHaveLength(counts ? 1 : 2);
  });

  it('asks again by itself for what did not come, or when the member tries again', async () => {
    vi.useFakeTimers();
    answer = () => Promise.reject(new TypeError('no line'));
    await labels.fetchLanguageGroupWise(LabelGroup.Setting);
    await vi.advanceTimersByTimeAsync(3000);
    labels.fetchMissing();
    await vi.advanceTimersByTimeAsync(0);
    // One request from the fetch, one from the timer after 3 seconds, one from fetchMissing by
    // hand.
    expect(asked).toHaveLength(3);
    answer = () => reply(['Common.OK', 'Fine']);
    // The timer's run doubled the pause from 3 to 6 seconds; the try by hand cleared the running
    // timer and its failure set a new one with that pause.
    await vi.advanceTimersByTimeAsync(6000);
    expect(labels.getLanguageResoureString('Common.OK')).toBe('Fine');
    await vi.advanceTimersByTimeAsync(60_000);
    // The fourth request succeeded, so no timer is left to ask again within the next minute.
    expect(asked).toHaveLength(4);
    vi.useRealTimers();
  });

  it('starts afresh from stored lists that cannot be read', () => {
    // Cut-off JSON. restore needs both the labels and the group names, so one unreadable list
    // empties both.
    localStorage.setItem(values.appIdToUse + '_languageLabels', '[{"key":');
    start();
    expect(labels.hasLabels()).toBe(false);
    expect(localStorage.getItem(values.appIdToUse + '_languageLabels')).toBe('[]');
  });
});
