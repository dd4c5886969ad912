/*
 * Checks what the shop's services put on the wire and how they read the answer to an order. A
 * stubbed fetch takes the place of the server; the tests either compare the address and body it
 * received or feed it a reply and look at the outcome. Encrypted members are compared with values
 * encrypted here, which works only as long as equal input gives equal output.
 */
import { TestBed } from '@angular/core/testing';
import { StringEncryption as text } from '../../core/server/cipher';
import { Values } from '../../core/state/values';
import type { ConfirmRecord } from './cart-types';
import { OrderService } from './order-service';
import { ProductService } from './product-service';

const json = (value: unknown) => text(JSON.stringify(value));
const range = { PriceRangeFilter: '1-100000' };
const line = { productId: 7, shoppingCartTypeId: 1, quantity: '1', customerId: 0, forceredirection: false };

describe('requests of the shop', () => {
  // One spy serves all the tests and is not reset between them, which is why the helper below
  // looks at the last call and not at the first.
  const send = vi.fn<typeof fetch>();
  beforeEach(() => vi.stubGlobal('fetch', send));
  afterEach(() => vi.unstubAllGlobals());

  // Gives back what follows "api//" in the address together with the parsed body. A request
  // without a body yields undefined there, as the reviews case expects.
  async function request(call: (orders: OrderService, products: ProductService) => Promise<unknown>, customerId: number) {
    // The body of a Response can be read only once, so each request gets a new one.
    send.mockResolvedValue(new Response('{}'));
    TestBed.inject(Values).customerId = customerId;
    await call(TestBed.inject(OrderService), TestBed.inject(ProductService));
    const [url, { body }] = send.mock.lastCall as [string, RequestInit];
    return [url.split('api//')[1], body && JSON.parse(body as string)];
  }

  // In the case with attributes, EnteredQuantity: undefined disappears when the selection is
  // turned into JSON, so only ProductId is expected under "s".
  it.each<[what: string, call: Parameters<typeof request>[0], address: string, body?: unknown]>([
    ['reviews', (orders) => orders.getReviewbyId(57), 'GetProductsReviews/57'],
    ['a first addition', (orders) => orders.addtocart(7, '1'), 'ShoppingCartItems/AddProductToCartCatalog', { shoppingCart: line }],
    [
      'an addition with attributes',
      (orders) => orders.addtocartWithAttribute(7, [{ ProductId: 7, EnteredQuantity: undefined }]),
      'ShoppingCartItems/AddProductToCartDetails',
      { c: text('1'), cid: 0, r: text('7'), s: json([{ ProductId: 7 }]) },
    ],
  ])('%s', async (_, call, address, body) => expect(await request(call, 0)).toEqual([address, body]));

  // The last column tells a plain refusal from an order that may exist all the same. The same
  // "Sold out" is final with status 400 but unsure with 500, and a 200 that has neither a
  // completed order nor an error is unsure too.
  it.each([
    [400, { errors: { Error: ['Sold out'] } }, 'Sold out', undefined],
    [200, { checkoutCompletedModels: [], e: 'Sold out' }, 'Sold out', undefined],
    [500, { errors: { Error: ['Sold out'] } }, 'Sold out.', true],
    [504, 'upstream request timeout', 'No clear answer came back.', true],
    [200, { checkoutCompletedModels: [] }, 'No clear answer came back.', true],
  ])('an order that is answered with %i %j reads "%s"; it may have been placed: %j', async (status, body, text, unsure) => {
    send.mockResolvedValue(new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }));
    const outcome = await TestBed.inject(OrderService).chekoutMyOrder({} as ConfirmRecord);
    // A success would give true here and fail the comparison, since each row expects a text and a
    // flag.
    expect(outcome.ok || [outcome.text, outcome.unsure]).toEqual([text, unsure]);
  });

  // Both kinds of request get 12, 2 and customer 81. For a category, 12 and 2 stay plain numbers
  // and only the filter and the customer are encrypted; for a manufacturer or a vendor each member
  // is encrypted, even the 0.
  it('name a category and a page in clear, a manufacturer and a vendor never', async () => {
    const category = { s: json(range), a: 12, c: 2, r: text('81') };
    const seller = { s: json(range), o: json(2), c: json(81), a: json(12), i: json(0) };
    expect(await request((_, products) => products.getProductByCategories(12, 2, range), 81)).toEqual(['Products/GetProductsByCategories', category]);
    expect(await request((_, products) => products.GetProductByManufacturer(range, 12, 2, 0), 81)).toEqual(['Home/GetProductByManufacturer', seller]);
    expect(await request((_, products) => products.getProductByVendorId(range, 12, 2, 0), 81)).toEqual(['home/GetProductsByVendor', seller]);
  });
});
