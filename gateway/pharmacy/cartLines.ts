import type { Cart, DeliveryKind } from '../records.ts';
import type { VisitorCall } from '../routers.ts';
import { getProductBySku } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { getCouponValue } from './coupons.ts';
import { roundToCents, sum } from './money.ts';
import { productItem } from './records.ts';
import { isExpress, isFlash } from './zones.ts';

/** The price of each kind of delivery, and the value from which it is free. */
export const deliveryPrices: Record<DeliveryKind, { code: string; price: number; freeFrom: number }> = {
  RX: { code: 'rxDeliveryCharge', price: 0, freeFrom: 0 },
  FLASH: { code: 'flashDeliveryCharge', price: 15, freeFrom: 150 },
  EXPRESS: { code: 'expressDeliveryCharge', price: 10, freeFrom: 100 },
  STANDARD: { code: 'standardDeliveryCharge', price: 8, freeFrom: 50 },
};
export const deliveryKinds = Object.keys(deliveryPrices) as DeliveryKind[];

/** Cash payments have this fee, and are possible up to this total. */
export const cashPayment = { fee: 10, maxTotal: 1500 };

function toPricedLine(call: VisitorCall, cart: Cart, product: Product, quantity: number, isMerged: boolean) {
  const item = productItem(call, product, cart.id);
  const { price: listPrice, specialPrice = listPrice, tierPrices = [] } = item;
  const tier = tierPrices.findLast(candidate => quantity >= candidate.quantity);
  const fastestKind = isFlash(call, product) ? 'FLASH' : isExpress(call, product) ? 'EXPRESS' : 'STANDARD';
  const kind: DeliveryKind = product.needsPrescription ? 'RX' : isMerged ? 'STANDARD' : fastestKind;
  const price = tier ? roundToCents(tier.price / tier.quantity) : specialPrice;
  return {
    id: product.sku,
    product,
    item,
    quantity,
    listPrice,
    price,
    kind,
    isAvailable: item.inStock,
    isFree: false,
  };
}
export type PricedLine = ReturnType<typeof toPricedLine>;

/**
 * Splits a line that doesn't fit on one ride: into what arrives now, what arrives later, what isn't in stock, and the free
 * pack.
 */
function splitLine(line: PricedLine): PricedLine[] {
  const { product, item, quantity, kind } = line;
  if (!product.maxPerRide) return [line];
  const available = Math.min(quantity, item.availableStock);
  const firstRide = kind === 'STANDARD' ? available : Math.min(available, product.maxPerRide);
  const rows: Partial<PricedLine>[] = [
    { quantity: firstRide },
    { quantity: available - firstRide, kind: 'STANDARD' },
    { quantity: quantity - available, isAvailable: false },
    { quantity: 1, isAvailable: item.availableStock > quantity, isFree: true, price: 0, listPrice: 0 },
  ];
  return rows
    .map((row, index) => ({ ...line, ...row, id: index ? `${line.id}-${index + 1}` : line.id }))
    .filter(row => row.quantity > 0);
}

const totalOf = (lines: PricedLine[], amount: 'price' | 'listPrice' = 'price') =>
  sum(lines.map(line => line[amount] * line.quantity));

/** The present price of a cart: its lines, discounts and deliveries. Products that aren't in stock don't count. */
export function priceCart(call: VisitorCall, cart: Cart, isMerged = false) {
  const lines = Object.entries(cart.lines).flatMap(([sku, quantity]) =>
    splitLine(toPricedLine(call, cart, getProductBySku(sku)!, quantity, isMerged)),
  );
  const availableLines = lines.filter(({ isAvailable }) => isAvailable);
  const goodsTotal = totalOf(availableLines);
  // Coupons don't apply to prescription medicines.
  const discountable = totalOf(availableLines.filter(({ kind }) => kind !== 'RX'));
  const coupon = getCouponValue(call, cart, discountable);
  const charges = deliveryKinds.flatMap((kind, index) => {
    const value = totalOf(availableLines.filter(line => line.kind === kind));
    const { code, price, freeFrom } = deliveryPrices[kind];
    if (!availableLines.some(line => line.kind === kind)) return [];
    return [{ code, value: value < freeFrom ? price : 0, shipmentGroupId: index + 1 }];
  });
  return {
    lines,
    listTotal: totalOf(availableLines, 'listPrice'),
    goodsTotal,
    discountable,
    coupon,
    charges,
    total: roundToCents(goodsTotal - coupon + sum(charges.map(({ value }) => value))),
  };
}
export type CartPrice = ReturnType<typeof priceCart>;
