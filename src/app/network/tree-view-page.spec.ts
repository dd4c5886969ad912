/*
 * Runs the tree page with its real tree logic against a faked server, dialog, navigator and
 * orientation lock. Each test opens one kind of tree, walks through it with taps, searches and
 * buttons, and then compares the requests sent and what is on the screen. The helpers settle after
 * each step, because a tap made while an answer is pending behaves differently from one made after
 * it. The same tables serve the three kinds of tree, so the rows show where their rules part.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { type Orientation, OrientationLock } from '../core/device/orientation-lock';
import { Dialogs } from '../core/dialogs/dialogs';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { fakeNavigator } from '../core/navigation/navigator-fake';
import { enterScreen } from '../core/screen/enter-screen';
import { type Answer, BaseApiProvider } from '../core/server/base-api-provider';
import { StringEncryption } from '../core/server/cipher';
import { EventService } from '../core/state/event-service';
import { Values } from '../core/state/values';
import { LabelService } from '../labels/label-service';
import type { TreeFilterResult } from './generation-tree-filter-page';
import type { TreeNode } from './tree-records';
import { TreeViewPage } from './tree-view-page';
import type { trees } from './trees';

/**
 * Builds a reply part the way the page expects it, encrypted JSON. An encrypted null is therefore
 * something other than an empty string, and the failure table below tries both.
 */
const secret = (value: unknown) => StringEncryption(JSON.stringify(value));
/**
 * What the search dialog hands back when a member is chosen; id 9 gives the number VM9.
 */
const sought = (id: number): TreeFilterResult => ({ member: { Name: 'Sought', MJD_MemID: id, MJD_MemNo: `VM${id}` } });

describe('a tree', () => {
  const getApiCall = vi.fn<BaseApiProvider['getApiCall']>();
  const feedback = { showErrorToast: vi.fn(), showFailure: vi.fn() };
  const root = vi.fn<(path: string) => Promise<boolean>>();
  const turn = vi.fn<(orientation: Orientation) => boolean>();
  const openDialog = vi.fn<() => Promise<TreeFilterResult | undefined>>();

  /** A tree whose top is the member asked for, with seven directs. */
  const answer = async (_: string, action: string, pairs: [string, unknown][] = []): Promise<Answer> => {
    // The first pair carries the member asked for, so "Member 5" at the top proves which answer is
    // shown. With three directs to a page, seven make pages that start at 0, 3 and 6, and the last
    // has no "next".
    const member = { MemId: pairs[0][1], MemName: `Member ${pairs[0][1]}`, MemStatus: 1, MemNo: 'VM', directCount: 7 };
    // The binary reply is the bare list of places, while the generation replies wrap it in Table.
    const places = action === 'BinaryTreeView' ? [member] : { Table: [member] };
    // One of the five codes is a number among strings; the legend is expected to show three
    // entries for them.
    const icons = { PaidIconUrl: 'paid.svg', TreeViewStatus: ['0', '1', '4', '6', 3] };
    return { ok: true, body: { e: '', r: secret(places), c: secret(icons), r1: secret({ Table: [] }) } };
  };

  beforeEach(() => {
    // The reset also takes away the implementations, so the default answer and the successful turn
    // have to be set again. Without the true, the page would not swap the direction of its turn
    // button.
    vi.resetAllMocks();
    getApiCall.mockImplementation(answer);
    turn.mockReturnValue(true);
  });

  async function open(tree: keyof typeof trees) {
    TestBed.configureTestingModule({
      providers: [
        { provide: ActivatedRoute, useValue: { snapshot: { data: { tree } } } },
        { provide: BaseApiProvider, useValue: { getApiCall } },
        { provide: CommonUtilityService, useValue: feedback },
        { provide: Dialogs, useValue: { open: openDialog } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, fetchMissing: async () => undefined, getLanguageResoureString: () => '' } },
        fakeNavigator({ root }),
        { provide: OrientationLock, useValue: { turn } },
      ],
    });
    // Set before the page is created, since the first request of the binary tree already carries
    // this id: the 12 in the expected requests.
    const values = Object.assign(TestBed.inject(Values), { memId: '12' });
    const fixture = TestBed.createComponent(TreeViewPage);
    const element = fixture.nativeElement as HTMLElement;
    const events = TestBed.inject(EventService);
    // Mirrors the choice the page makes on entering. Publishing here stands for a tap on a place.
    const channel = tree === 'binary' ? events.getBinaryTreeOfMember : events.getTreeOfMember;
    enterScreen(fixture);
    await fixture.whenStable();
    // A button that is not on the screen is passed over silently, so a wrong step shows up as a
    // missing request and not as an exception.
    const press = (label: string) => element.querySelector<HTMLElement>(`[aria-label="${label}"]`)?.click();
    // Found by position: search has to be the last header button but one, and turn the last.
    const [search, turnScreen] = [...element.querySelectorAll<HTMLElement>('app-app-header ion-button')].slice(-2);
    const seek = (result: TreeFilterResult) => {
      // The result is queued before the click, because the page opens the dialog during it. An
      // empty object is a Clear; undefined would be a dismissed dialog, which the page ignores.
      openDialog.mockResolvedValueOnce(result);
      search.click();
    };
    const steps: Record<string, () => void> = {
      up: () => press('Up'),
      next: () => press('Next members'),
      previous: () => press('Previous members'),
      clear: () => seek({}),
      turn: () => turnScreen.click(),
      leave: () => fixture.componentInstance.ionViewWillLeave(),
      enter: () => enterScreen(fixture),
    };
    const settle = async () => {
      // The timer lets the promise chains of a request run to their end before the page is awaited
      // for drawing.
      await new Promise((settled) => setTimeout(settled));
      await fixture.whenStable();
    };
    /** A number is tapped, "?7" sought. */
    const go = async (...way: (string | number)[]) => {
      for (const step of way) {
        if (typeof step === 'number') channel.publish({ MemId: step });
        else if (step.startsWith('?')) seek(sought(Number(step.slice(1))));
        else steps[step]();
        await settle();
      }
    };
    const tap = async (node: TreeNode) => {
      channel.publish(node);
      await settle();
    };
    // The class names in screen order, such as "up next"; an empty string means that no button is
    // offered.
    const buttons = () => [...element.querySelectorAll('.steps button')].map((button) => button.className).join(' ');
    return { values, element, settle, go, tap, buttons };
  }

  // Writes each request as its values joined by slashes. "0/3/1" is member 0, three directs
  // skipped, pictures wanted; the binary tree sends the id alone.
  const asked = () => getApiCall.mock.calls.map(([, , pairs = []]) => pairs.map(([, value]) => value).join('/')).join(' ');

  // In the binary tree a Clear is not added to the way back: after 12, 5 and Clear, "up" asks for
  // 12 and not for 5. The generation tree returns through the members entered, so 5, 6, a search
  // for 9 and "up" lead to 5. The placement tree asks for 5 again without pictures (5/0/0), but
  // with them for the new top 12.
  it.each<[tree: keyof typeof trees, way: (string | number)[], asked: string, buttons: string]>([
    ['binary', [5, 6, 'up', 'up'], '12 5 6 5 12', ''],
    ['binary', [5, '?9', 6, 'up'], '12 5 9 6 9', 'up'],
    ['binary', [5, 'clear', 'up'], '12 5 12 12', ''],
    ['binary', [5, 'leave', 'enter'], '12 5 12', 'up'],
    ['generation', [5, 6, 'up', 'up'], '0/0/1 5/0/1 6/0/1 5/0/1 0/0/1', 'next'],
    ['generation', [5, 6, '?9', 'up'], '0/0/1 5/0/1 6/0/1 9/0/1 5/0/1', 'up next'],
    ['generation', [5, 5, 'up', 'clear'], '0/0/1 5/0/1 5/0/1 5/0/1 0/0/1', 'up next'],
    ['generation', ['next', 'next', 'previous', 5], '0/0/1 0/3/1 0/6/1 0/3/1 5/0/1', 'up next'],
    ['generation', ['next', 'next', 'leave', 'enter'], '0/0/1 0/3/1 0/6/1 0/6/1', 'previous'],
    ['placement', [5, 'leave', 'enter', 'clear'], '0/0/1 5/0/1 5/0/0 12/0/1', ''],
  ])('%s: the way %j asks for %s', async (tree, way, requests, buttons) => {
    const page = await open(tree);
    await page.go(...way);
    expect(asked()).toBe(requests);
    expect(page.buttons()).toBe(buttons);
  });

  // The repeated request shows that a failure moves nothing: "next" asks for 3 twice and not for 3
  // and then 6, and "up" does not use up a step of the way back.
  it.each<[tree: keyof typeof trees, way: (string | number)[], failing: string, again: string, then: string]>([
    ['generation', [], 'next', 'next', '0/3/1 0/3/1'],
    ['generation', [5, 6], 'up', 'up', '5/0/1 5/0/1'],
    ['binary', [5, 6], 'up', 'up', '5 5'],
  ])('%s after %j: a failed "%s" leaves the old tree with its buttons', async (tree, way, failing, again, requests) => {
    const page = await open(tree);
    await page.go(...way);
    const [before, buttons] = [page.element.querySelector('.tree')?.textContent, page.buttons()];
    // Clearing drops only the recorded calls. The default answer stays and serves the second
    // attempt after the one queued failure.
    getApiCall.mockClear().mockResolvedValueOnce({ ok: false, status: 500, body: undefined });
    await page.go(failing);
    expect(feedback.showErrorToast).toHaveBeenCalledExactlyOnceWith('Server Error!');
    expect([page.element.querySelector('.tree')?.textContent, page.buttons()]).toEqual([before, buttons]);
    await page.go(again);
    expect(asked()).toBe(requests);
  });

  it('an answer that comes after the next tap, or after the member has left, changes nothing', async () => {
    const page = await open('generation');
    const answers: (() => void)[] = [];
    // Requests now hang until the test releases them, which lets it choose the order in which the
    // answers arrive.
    getApiCall.mockImplementation((...[controller, action, pairs]) => new Promise((resolve) => answers.push(() => resolve(answer(controller, action, pairs)))));
    // The second 5 comes while the first is still on its way and sends no request of its own,
    // unlike in the table above, where 5 had already arrived.
    await page.go(5, 5, 6);
    // The answer for 6 arrives first and the outdated one for 5 last; the later arrival must not
    // replace Member 6.
    answers.reverse().forEach((send) => send());
    await page.settle();
    expect(asked()).toBe('0/0/1 5/0/1 6/0/1');
    expect(page.element.querySelector('.first')?.textContent).toContain('Member 6');
    // Emptied in place, because the faked request keeps pushing into this same array.
    answers.length = 0;
    await page.go(7, 'leave');
    answers.forEach((send) => send());
    await page.settle();
    expect(page.element.querySelector('.first')?.textContent).toContain('Member 6');
  });

  // When the request itself succeeds but brings no tree, the binary tree reports by toast and the
  // other two by alert. A message in e is shown as it is; missing or null places give the general
  // server error.
  it.each<[tree: keyof typeof trees, body: object, toast: string | undefined, alert: string | undefined]>([
    ['binary', { e: 'Not now', r: null }, 'Not now', undefined],
    ['binary', { e: '', r: '' }, 'Server Error!', undefined],
    ['binary', { e: '', r: secret(null), c: secret({}) }, 'Server Error!', undefined],
    ['generation', { e: 'Not now', r: '' }, undefined, 'Not now'],
    ['placement', { e: 'Not now', r: secret({}) }, undefined, 'Not now'],
    ['placement', { e: '', r: '' }, undefined, 'Server Error!'],
  ])('%s tells why %j brings no tree, and tries again', async (tree, body, toast, alert) => {
    // Queued before the page opens, as entering it sends the first request. The retry then gets
    // the default answer with its single place.
    getApiCall.mockResolvedValueOnce({ ok: true, body });
    const { element, settle } = await open(tree);
    expect([feedback.showErrorToast.mock.lastCall?.[0], feedback.showFailure.mock.lastCall?.[0].text]).toEqual([toast, alert]);
    element.querySelector<HTMLElement>('app-try-again ion-button')?.click();
    await settle();
    expect(element.querySelectorAll('app-tree-element')).toHaveLength(1);
    expect(element.querySelectorAll('.key li')).toHaveLength(3);
  });

  // The order must match the expected lists below and the keys of the old values, since they are
  // compared by position.
  const handedOver = (values: Values) => [
    values.registrationSponserId, values.registrationAdjustedToMemId, values.registrationAdjustedToMemNo, values.registrationAdjustedToMemName, values.registrationMemPosition,
  ];
  const below = { IsAvailable: true, AdjustedToId: 30, AdjustedToMemNo: 'VM3', AdjustedToName: 'Three', MemPosition: 'L' };

  // Plan 3 is closed in the binary tree only. A place with a member above it hands over that
  // member and leaves the sponsor empty; with the text "null" as AdjustedToId the sponsor 40 is
  // used instead. With neither, the place is refused.
  it.each<[tree: keyof typeof trees, node: TreeNode, handedOver: string[] | undefined]>([
    ['binary', below, ['', '30', 'VM3', 'Three', 'L']],
    ['binary', { ...below, PlanType: '2' }, ['', '30', 'VM3', 'Three', 'L']],
    ['binary', { ...below, PlanType: '3' }, undefined],
    ['generation', { ...below, PlanType: '3', SponsorId: 40 }, ['', '30', 'VM3', 'Three', 'L']],
    ['generation', { ...below, AdjustedToId: 'null', SponsorId: 40 }, ['40', '', '', '', 'L']],
    ['placement', { IsAvailable: true, MemPosition: 'R' }, undefined],
  ])('%s: the free place %j', async (tree, node, place) => {
    const page = await open(tree);
    // Leftovers of an earlier registration: an accepted place must overwrite all five, with empty
    // strings too, and a refused one must leave them alone.
    const old = { registrationSponserId: 'old', registrationAdjustedToMemId: 'old', registrationAdjustedToMemNo: 'old', registrationAdjustedToMemName: 'old', registrationMemPosition: 'old' };
    Object.assign(page.values, old);
    await page.tap(node);
    expect(handedOver(page.values)).toEqual(place ?? Object.values(old));
    expect(root.mock.calls).toEqual(place ? [['/sign-up', { isPlaced: true }]] : []);
    expect(feedback.showFailure).toHaveBeenCalledTimes(place ? 0 : 1);
  });

  it('a place that is missing hides neither those beside it nor those below them', async () => {
    const member = (name: string) => ({ MemId: name, MemName: name, MemStatus: 1, MemNo: 'VM' });
    // Far right is place 6, the second below place 2 (2 * 2 + 2). Two lists are expected, places 1
    // and 2 below the top and 5 and 6 below Right; the missing place 1 has none.
    const places = [member('Top'), null, member('Right'), null, null, null, member('Far right')];
    getApiCall.mockResolvedValueOnce({ ok: true, body: { e: '', r: secret(places), c: secret({ PaidIconUrl: 'paid.svg' }) } });
    const { element } = await open('binary');
    expect([...element.querySelectorAll('.tree .name')].map(({ textContent }) => textContent)).toEqual(['Top', 'Right', 'Far right']);
    expect(element.querySelectorAll('.tree ul')).toHaveLength(2);
  });

  it('a place that nobody can take does nothing', async () => {
    const page = await open('binary');
    await page.tap({ MemId: null, IsAvailable: false });
    // The one request is the first load; the tap adds no request, no navigation and no message.
    expect([getApiCall.mock.calls.length, root.mock.calls.length, feedback.showFailure.mock.calls.length]).toEqual([1, 0, 0]);
  });

  // Binary and placement turn on entering, then the button gives portrait and landscape, and
  // leaving gives portrait. The generation tree does not turn on entering, so its first press
  // gives landscape.
  it.each<[keyof typeof trees, Orientation[]]>([
    ['binary', ['landscape', 'portrait', 'landscape', 'portrait']],
    ['generation', ['landscape', 'portrait', 'portrait']],
    ['placement', ['landscape', 'portrait', 'landscape', 'portrait']],
  ])('%s turns the phone, and leaves it upright', async (tree, turns) => {
    const page = await open(tree);
    await page.go('turn', 'turn', 'leave');
    expect(turn.mock.calls.flat()).toEqual(turns);
  });
});
