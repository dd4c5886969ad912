/*
 * Runs the shopper service against a stubbed fetch and checks the customer id, the wishlist and
 * their stored copies after each answer. Replies are queued and used up in the order of the
 * requests, so a test has to queue them in the order it expects to be asked. Requests for the
 * wishlist count are answered apart from that queue. Several tests leave a call pending on
 * purpose, to see what a second call or a change of customer does to it.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '../../core/device/local-storage-service';
import { localstorageKeys as keys } from '../../core/server/app-constants';
import { LoginEnded, StoredSession, type LoginReply } from '../../core/state/stored-session';
import { Values } from '../../core/state/values';
import { ShopperService } from './shopper-service';

describe('the shopper', () => {
  const send = vi.fn<typeof fetch>();
  const answer = (body: unknown, status = 200) => send.mockResolvedValueOnce(new Response(JSON.stringify(body), { status }));
  let shopper: ShopperService;
  let values: Values;

  beforeEach(() => {
    localStorage.clear();
    // A reset also drops replies that an earlier test queued but did not use.
    send.mockReset();
    const count = () => Promise.resolve(new Response(String(values.usersWishList.length)));
    // Each change of the wishlist asks for the new count without waiting for it. Were those
    // requests to reach the spy, they would use up queued replies and show up among its calls.
    vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) => (/WishlistCount/.test(request[0] as string) ? count() : send(...request)));
    shopper = TestBed.inject(ShopperService);
    values = TestBed.inject(Values);
  });
  afterEach(() => vi.unstubAllGlobals());

  const stored = (key: typeof keys.customerId | typeof keys.usersWishList) => TestBed.inject(LocalStorageService).getStoredJson(key);

  // Only positive whole numbers are taken over, as text or as a number. An empty text becomes 0
  // and "guest" becomes NaN, so both leave the id at 5.
  it.each([
    ['90001', 90001],
    [90002, 90002],
    [0, 5],
    [-1, 5],
    [7.5, 5],
    ['', 5],
    ['guest', 5],
  ])('with the customer id %j is %i', async (received, id) => {
    values.customerId = 5;
    answer({ shoppingCart: [{ customerId: received }] });
    await shopper.addToCart(7);
    // With a rejected id nothing is written to storage either, hence undefined beside the 5.
    expect([values.customerId, stored(keys.customerId)]).toEqual([id, id === 5 ? undefined : id]);
  });

  // A guest takes the id found in the added line. A member stays 77 although the line says 90001.
  it.each([
    [false, 90001],
    [true, 77],
  ])('signed in: %s, wishes as customer %i from then on', async (isLoggedIn, customerId) => {
    const line = { productId: '7', customerId: 90001 };
    if (isLoggedIn) TestBed.inject(StoredSession).keep({ CustomerId: 77, Token: 'mine' } as LoginReply);
    answer({ shoppingCart: [line] });
    const first = shopper.addToWishlist(7);
    // The first call marks product 7 as changing before it waits for anything, so the second one
    // returns undefined and sends no request.
    expect(await shopper.addToWishlist(7)).toBeUndefined();
    await first;
    expect(values.customerId).toBe(customerId);
    expect(stored(keys.usersWishList)).toEqual([line]);
    expect(shopper.isProductInWishlist(7)).toBe(true);

    answer(null);
    await shopper.removeFromWishlist(7);
    expect(send.mock.lastCall?.[0]).toMatch(new RegExp(`UpdateWishlist\\?productId=7&customerId=${customerId}$`));
    expect([values.usersWishList, stored(keys.usersWishList)]).toEqual([[], []]);
  });

  // Wishes are not checked for duplicates when noted, and a line may name its product as ProductId
  // or productId, as a number or as text. One successful removal must therefore drop both lines of
  // product 7 and announce it only once.
  it('a product that came onto the wishlist twice has one heart to empty, and the others keep theirs', async () => {
    const gone = vi.fn();
    shopper.wishRemoved.subscribe(gone);
    for (const line of [{ ProductId: 7 }, { productId: '7' }, { ProductId: 8 }]) shopper.noteWish(line);
    // A refused removal leaves the list as it was, so the heart stays full.
    answer({ errors: { Error: ['It is reserved for you'] } }, 400);
    expect(await shopper.removeFromWishlist(7)).toMatchObject({ text: 'It is reserved for you' });
    expect(shopper.isProductInWishlist(7)).toBe(true);
    answer(true);
    await shopper.removeFromWishlist(7);
    expect([values.usersWishList, stored(keys.usersWishList)]).toEqual([[{ ProductId: 8 }], [{ ProductId: 8 }]]);
    expect(gone.mock.calls).toEqual([[7]]);
    // The count is fetched in the background after the removal, so the test has to wait for it;
    // one remaining wish makes it 1.
    await vi.waitFor(() => expect(values.wishlistCount).toBe(1));
  });

  it('what a member has wished for, or was about to, is nothing to the next one', async () => {
    const session = TestBed.inject(StoredSession);
    session.keep({ CustomerId: 77, Token: 'first' } as LoginReply);
    answer({ shoppingCart: [{ productId: 7 }] });
    await shopper.addToWishlist(7);
    await vi.waitFor(() => expect(values.wishlistCount).toBe(1));
    // This reply never comes, which keeps the wish for product 8 under way while the session
    // changes hands.
    send.mockReturnValueOnce(new Promise(() => undefined));
    const wishing = shopper.addToWishlist(8);
    session.startAnew();
    session.removeAtLogOut();
    session.keep({ CustomerId: 78, Token: 'second' } as LoginReply);
    await expect(wishing).rejects.toBeInstanceOf(LoginEnded);
    expect([shopper.isProductInWishlist(7), stored(keys.usersWishList)]).toEqual([false, undefined]);
    answer({ shoppingCart: [{ productId: 8 }] });
    // The wish that was cut off must also release product 8. If it stayed marked as changing, this
    // call would return undefined.
    expect(await shopper.addToWishlist(8)).toMatchObject({ ok: true });
  });

  it('who signs in before the answer comes stays that member', async () => {
    values.customerId = 90001;
    answer({ shoppingCart: [{ customerId: 90001 }] });
    const adding = shopper.addToCart(7);
    // The request has already left as 90001. When its answer arrives the customer is no longer the
    // one who asked, so the id in it is ignored.
    values.customerId = 77;
    await adding;
    expect(values.customerId).toBe(77);
  });

  // Without an id the additions go out one after another. The first fails and brings no id, so the
  // second still asks as 0; its answer brings 90001, and the third asks as that customer.
  it('as a new guest has one cart, whatever is added at once', async () => {
    answer(null, 500);
    answer({ shoppingCart: [{ productId: 8, customerId: 90001 }] });
    answer({ shoppingCart: [{ customerId: 90001 }] });
    await Promise.all([shopper.addToWishlist(7), shopper.addToWishlist(8), shopper.addToCart(9)]);
    const askers = send.mock.calls.map(([, request]) => JSON.parse(request?.body as string).shoppingCart.customerId);
    expect(askers).toEqual([0, 0, 90001]);
  });

  // A disabled wishlist or cart counts as success with signInFirst, even when an Error stands
  // beside it. Otherwise the Error texts win over those under Product, and several are joined by
  // line breaks.
  it.each([
    [{ Product: 'Wishlist is disabled' }, { ok: true, data: { signInFirst: true } }],
    [{ Product: ['Shopping cart is disabled'], Error: ['No'] }, { ok: true, data: { signInFirst: true } }],
    [{ Product: ['Sold out'], Error: ['No', 'Never'] }, { ok: false, text: 'No\nNever' }],
    [{ Product: ['Sold out'] }, { ok: false, text: 'Sold out' }],
    [{ server_error: ['Out of order'] }, { ok: false, text: 'Out of order' }],
  ])('refused with %j', async (errors, outcome) => {
    answer({ errors }, 400);
    expect(await shopper.addToWishlist(7)).toMatchObject(outcome);
    // The list stays empty for signInFirst too: that outcome is ok but brings no line to note.
    expect(values.usersWishList).toEqual([]);
  });
});
