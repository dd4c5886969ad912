/*
 * Derives parcels and returns from the orders and credit notes that the ground already holds. Both
 * are found by filtering the orders, and they point to the same order and line objects instead of
 * copying them. No chance is involved: what differs follows from statuses and ids.
 */
import { part, type Ground } from '../ground.ts';
import type { Order, OrderLine } from '../orders.ts';
import { day, later, type Moment } from '../time.ts';

export interface Shipment {
  id: number;
  order: Order;
  tracking: string;
  shipped: Moment;
  /**
   * Set for parcels of completed orders; those in transit have none.
   */
  delivered?: Moment;
  lines: OrderLine[];
}

export const returnReasons = {
  21: { en: 'The product is damaged', fr: 'Le produit est endommagé' },
  22: { en: 'Not what I ordered', fr: 'Ce n’est pas ce que j’ai commandé' },
  23: { en: 'I have changed my mind', fr: 'J’ai changé d’avis' },
};

export const returnActions = {
  31: { en: 'Credit note', fr: 'Note de crédit' },
  32: { en: 'Replacement', fr: 'Remplacement' },
};

export interface Return {
  id: number;
  order: Order;
  line: OrderLine;
  quantity: number;
  reason: keyof typeof returnReasons;
  action?: keyof typeof returnActions;
  comment?: string;
  status: 'Pending' | 'Credited';
  at: Moment;
}

/** A parcel goes out after three days, a second one with what did not fit some hours later. All arrive within the week. */
function createShipments({ orders, start }: Ground): Shipment[] {
  const sent = orders.filter(({ status }) => status === 'In Transit' || status === 'Completed');
  const parcels = sent.flatMap((order) => {
    const { lines, placed, status } = order;
    // Up to two lines make one parcel; five lines make one of two and one of three.
    const packed = lines.length > 2 ? [lines.slice(0, 2), lines.slice(2)] : [lines];
    return packed.map((lines, at) => {
      const shipped = later(placed, 3 * day + at * 300);
      return { order, lines, shipped, delivered: status === 'Completed' ? later(shipped, 3 * day) : undefined };
    });
  });
  // Numbers are given after the parcels that have not left by the start are dropped, so ids and
  // tracking numbers run without gaps.
  return parcels
    .filter(({ shipped }) => shipped < start)
    .map((parcel, at) => ({ ...parcel, id: 4_300 + at, tracking: `ZX ${4_409_000 + at * 7}` }));
}

/** Every credit note of the past was for a piece that came back. */
function createReturns({ orders, creditNotes }: Ground): Return[] {
  // The remark's wording is the one link between a credit note and its order. It must match the
  // text below exactly, or no returns are found.
  const remarks = new Set(creditNotes.map(({ remark }) => remark));
  return orders
    .filter(({ id }) => remarks.has(`Credit note for order ${id}`))
    .map((order, at) => ({
      id: 610 + at,
      order,
      line: order.lines[0],
      quantity: 1,
      reason: order.id % 3 ? 21 : 22,
      action: 31,
      comment: order.id % 2 ? undefined : 'The box was open when it came.',
      status: 'Credited',
      at: later(order.placed, 9 * day),
    }));
}

export const orders = part((ground) => ({ shipments: createShipments(ground), returns: createReturns(ground) }));
