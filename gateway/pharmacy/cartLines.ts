import type { VisitorCall } from '../doors.ts';
import type { Cart, DeliveryKind } from '../records.ts';
import { wareCalled } from '../seed/pharmacy/catalogue.ts';
import type { Ware } from '../seed/pharmacy/ware.ts';
import { couponValue } from './coupons.ts';
import { cents, sum } from './money.ts';
import { productItem } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

/** What each kind of delivery costs, and from which value on it is free. */
export const delivery: Record<DeliveryKind, { code: string; price: number; freeFrom: number }> = {
  RX: { code: 'rxDeliveryCharge', price: 0, freeFrom: 0 },
  FLASH: { code: 'flashDeliveryCharge', price: 15, freeFrom: 150 },
  EXPRESS: { code: 'expressDeliveryCharge', price: 10, freeFrom: 100 },
  STANDARD: { code: 'standardDeliveryCharge', price: 8, freeFrom: 50 },
};
export const kinds = Object.keys(delivery) as DeliveryKind[];

/** Paying in cash costs this fee, and is possible up to this total. */
export const cash = { fee: 10, most: 1500 };

function lineOf(call: VisitorCall, cart: Cart, ware: Ware, quantity: number, isMerged: boolean) {
  const item = productItem(call, ware, cart.id);
  const { price: listPrice, specialPrice = listPrice, tierPrices = [] } = item;
  const tier = tierPrices.findLast(known => quantity >= known.quantity);
  const soonest = isFlash(call, ware) ? 'FLASH' : isExpress(call, ware) ? 'EXPRESS' : 'STANDARD';
  const kind: DeliveryKind = ware.needsPrescription ? 'RX' : isMerged ? 'STANDARD' : soonest;
  const price = tier ? cents(tier.price / tier.quantity) : specialPrice;
  return { id: ware.sku, ware, item, quantity, listPrice, price, kind, isThere: item.inStock, isFree: false };
}
export type PricedLine = ReturnType<typeof lineOf>;

/**
 * What doesn't fit on one ride stands in several rows: what comes now, what comes later, what nobody has, and the one
 * that is free.
 */
function rowsOf(line: PricedLine): PricedLine[] {
  const { ware, item, quantity, kind } = line;
  if (!ware.perRide) return [line];
  const there = Math.min(quantity, item.availableStock);
  const now = kind === 'STANDARD' ? there : Math.min(there, ware.perRide);
  const rows: Partial<PricedLine>[] = [
    { quantity: now },
    { quantity: there - now, kind: 'STANDARD' },
    { quantity: quantity - there, isThere: false },
    { quantity: 1, isThere: item.availableStock > quantity, isFree: true, price: 0, listPrice: 0 },
  ];
  return rows
    .map((row, place) => ({ ...line, ...row, id: place ? `${line.id}-${place + 1}` : line.id }))
    .filter(row => row.quantity > 0);
}

const valueOf = (lines: PricedLine[], amount: 'price' | 'listPrice' = 'price') =>
  sum(lines.map(line => line[amount] * line.quantity));

/** What the cart costs now: its lines, the discounts and the delivery. What can't be had doesn't count. */
export function priced(call: VisitorCall, cart: Cart, isMerged = false) {
  const lines = Object.entries(cart.lines).flatMap(([sku, quantity]) =>
    rowsOf(lineOf(call, cart, wareCalled(sku)!, quantity, isMerged)),
  );
  const there = lines.filter(({ isThere }) => isThere);
  const goods = valueOf(there);
  // Coupons aren't for medicines on prescription.
  const reducible = valueOf(there.filter(({ kind }) => kind !== 'RX'));
  const coupon = couponValue(call, cart, reducible);
  const charges = kinds.flatMap((kind, place) => {
    const value = valueOf(there.filter(line => line.kind === kind));
    const { code, price, freeFrom } = delivery[kind];
    if (!there.some(line => line.kind === kind)) return [];
    return [{ code, value: value < freeFrom ? price : 0, shipmentGroupId: place + 1 }];
  });
  return {
    lines,
    listed: valueOf(there, 'listPrice'),
    goods,
    reducible,
    coupon,
    charges,
    total: cents(goods - coupon + sum(charges.map(({ value }) => value))),
  };
}
export type Priced = ReturnType<typeof priced>;
