/*
 * Tests how `PagedList` asks for pages, joins them and renews them, with a loader whose replies
 * each test releases by hand. `load` notes the place asked for and stores the matching resolver,
 * so request 1 is `places[1]` and `replies[1]`. `answer` settles one of them and waits for the
 * list to react. A first request is already open when a test begins, which is why most tests start
 * by answering it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { failure, success, type Outcome } from '../server/reply';
import { PagedList, type Page, type Place } from './paged-list';

describe('paged list', () => {
  const places: Place[] = [];
  const replies: ((outcome: Outcome<Page<number>>) => void)[] = [];
  const showErrorToast = vi.fn();
  let list: PagedList<number>;

  const tens = (from: number, count = 10) => Array.from({ length: count }, (_, at) => from + at);
  // The default index is worked out at each call and means the newest request. An older one has to
  // be named, as in the test of late answers.
  const answer = async (outcome: Outcome<Page<number>>, request = replies.length - 1) => {
    replies[request](outcome);
    // A timer fires after the pending promise callbacks, so the list has taken the reply, and a
    // renewal has asked for its next page, before the test goes on.
    await new Promise((settled) => setTimeout(settled));
  };
  const load = (place: Place) => {
    places.push(place);
    return new Promise<Outcome<Page<number>>>((resolve) => replies.push(resolve));
  };

  beforeEach(() => {
    // Emptied in place, since `load` and `answer` hold on to these same arrays.
    places.length = replies.length = 0;
    showErrorToast.mockReset();
    TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: { showErrorToast } }] });
    list = TestBed.runInInjectionContext(() => new PagedList<number>(load));
    // Not awaited: it stays pending until the test answers request 0.
    void list.restart();
  });

  it('asks page after page until a short one comes', async () => {
    await answer(success({ rows: tens(0), total: 13 }));
    void list.next();
    // Ignored, because page 1 is still being asked for. The call after the reply asks for nothing
    // either, since 3 rows are fewer than a full page of 10. The total stays 13 although the
    // second reply names none.
    void list.next();
    await answer(success({ rows: tens(10, 3) }));
    void list.next();
    expect(places).toEqual([{ page: 0, row: 0 }, { page: 1, row: 10 }]);
    expect([list.count(), list.total(), list.hasMore()]).toEqual([13, 13, false]);
  });

  it('leaves it to the server whether more follows, where that says so', async () => {
    await answer(success({ rows: tens(0, 3), more: true }));
    void list.next();
    // Null rows count as an empty page. The first page of 3 would have ended the list by its
    // length, but `more` outweighs that.
    await answer(success({ rows: null, more: false }));
    expect([list.count(), list.total(), list.hasMore()]).toEqual([3, 3, false]);
  });

  it('draws a long list that comes whole as the member gets to it, and as far again when it is renewed', async () => {
    await answer(success({ rows: tens(0, 120), more: false }));
    // 120 rows are cut into portions of 50, 50 and 20. One is drawn, so there is more to show
    // although the server has nothing left.
    expect([list.count(), list.drawn().flat().length, list.hasMore()]).toEqual([120, 50, true]);
    // Draws the second portion without a request. The renewal keeps that reach: 119 rows become
    // 50, 50 and 19, and two portions make the 100 drawn.
    void list.next();
    void list.renew();
    await answer(success({ rows: tens(1, 119), more: false }));
    expect([list.count(), list.drawn().flat()]).toEqual([119, tens(1, 100)]);
    void list.next();
    void list.next();
    expect([list.drawn().flat().length, list.hasMore(), places.length]).toEqual([119, false, 2]);
  });

  it('follows a list that is here already, and keeps the place in it', () => {
    const rows = signal(tens(0, 50));
    const here = TestBed.runInInjectionContext(() => PagedList.of(rows));
    // Runs the effect that copies the signal's rows into the list. Portions are 20 here, so after
    // one `next` the 41 new rows show as 20 and 20, with 1 left over.
    TestBed.tick();
    expect([here.drawn().flat(), here.hasMore()]).toEqual([tens(0, 20), true]);
    void here.next();
    rows.set(tens(1, 41));
    TestBed.tick();
    expect([here.drawn().flat(), here.count(), here.hasMore()]).toEqual([tens(1, 40), 41, true]);
  });

  // The second page repeats row 9. A total that rises from 30 to 31 means rows have moved, so the
  // repeat is left out and 19 remain; with 30 unchanged it counts as a row of its own.
  it.each([
    ['once when a newer one has pushed it to the next page', 31, tens(0, 19)],
    ['twice when there are two that look alike', 30, [...tens(0), ...tens(9)]],
  ])('shows a row %s', async (_, total, shown) => {
    await answer(success({ rows: tens(0), total: 30 }));
    void list.next();
    await answer(success({ rows: tens(9), total }));
    expect([list.pages().flat(), list.hasMore()]).toEqual([shown, true]);
  });

  it('keeps what shows until the news are there, or when there are none', async () => {
    await answer(success({ rows: tens(0) }));
    void list.renew();
    // Asks for nothing while the renewal is under way, hence two places and not three.
    void list.next();
    expect([list.state(), list.count(), places.length]).toEqual(['loaded', 10, 2]);
    await answer(failure('No line'));
    expect([list.state(), list.count()]).toEqual(['loaded', 10]);
    void list.renew();
    await answer(success({ rows: tens(5, 3) }));
    expect([list.pages().flat(), list.hasMore()]).toEqual([tens(5, 3), false]);
    expect(showErrorToast.mock.calls).toEqual([['No line']]);
  });

  it('renews all pages that have come, one after the other, as far as there are rows', async () => {
    await answer(success({ rows: tens(0), total: 30 }));
    for (const page of [tens(10), tens(20)]) {
      void list.next();
      await answer(success({ rows: page }));
    }
    void list.renew();
    await answer(success({ rows: tens(100) }));
    // The first renewed page had arrived, but it is dropped with the failed second one, so old and
    // new rows never mix.
    await answer(failure('No line'));
    expect([list.pages().flat(), list.hasMore()]).toEqual([tens(0, 30), true]);
    void list.renew();
    await answer(success({ rows: tens(100), total: 14 }));
    // Three pages had come before, yet the renewal stops after two, as 4 rows are a short page.
    await answer(success({ rows: tens(110, 4), total: 14 }));
    expect([list.drawn().flat(), list.total(), list.hasMore()]).toEqual([tens(100, 14), 14, false]);
    expect(places.map(({ page }) => page)).toEqual([0, 1, 2, 0, 1, 0, 1]);
  });

  it('drops what was asked for before a fresh start', async () => {
    await answer(success({ rows: tens(0) }));
    void list.next();
    void list.restart();
    const keep = vi.fn();
    // Request 1 belongs to the run that `restart` ended: its rows are dropped and its `keep` is
    // not called. Request 2 is the fresh start.
    await answer(success({ rows: tens(500), keep: () => keep('late') }), 1);
    expect([list.count(), list.state()]).toEqual([0, 'loading']);
    await answer(success({ rows: tens(100), keep: () => keep('in time') }));
    expect([list.pages(), keep.mock.calls]).toEqual([[tens(100)], [['in time']]]);
  });

  it('says why a page failed and asks for the same one again', async () => {
    await answer(failure('No'));
    expect(list.state()).toBe('failed');
    // No page has been received yet, so this asks for page 0 again. Later page 1 is repeated in
    // the same way, and `isBroken` is lifted before its reply comes.
    void list.next();
    await answer(success({ rows: tens(0) }));
    void list.next();
    await answer(failure('Not now'));
    expect(list.isBroken()).toBe(true);
    void list.next();
    expect(list.isBroken()).toBe(false);
    expect(places.map(({ page }) => page)).toEqual([0, 0, 1, 1]);
    expect([showErrorToast.mock.calls.flat(), list.state(), list.count()]).toEqual([['No', 'Not now'], 'loaded', 10]);
  });

  it('asks for nothing once its screen is gone', async () => {
    await answer(success({ rows: tens(0) }));
    // Destroys the injector the list was created in, and with it the `DestroyRef` that `renew` and
    // `restart` look at.
    TestBed.resetTestingModule();
    void list.renew();
    void list.restart();
    expect(places.length).toBe(1);
  });
});
