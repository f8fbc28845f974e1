import { randomUUID } from 'node:crypto';
import type { VisitorCall } from '../doors.ts';
import type { Cart } from '../records.ts';
import { refuse } from '../refusals.ts';
import { wares, type Ware } from '../seed/pharmacy/catalogue.ts';
import { couponValue } from './coupons.ts';
import { isExpress, productItem } from './records.ts';

const MOST = 10;

const unknownCart = () => refuse(404, { en: 'There is no such cart.', ar: 'لا توجد سلة بهذا الرقم.' });

const ownerIn = ({ account, guestId }: VisitorCall) => account?.id ?? `guest ${guestId}`;

/** Everybody has one cart in a market. It begins when something is put into it. */
export function cartOf(call: VisitorCall) {
  const owner = `${call.country} ${ownerIn(call)}`;
  const known = Object.values(call.state.carts).find(cart => cart.owner === owner);
  if (known) return known;
  const cart: Cart = { id: randomUUID(), owner, lines: {} };
  call.state.carts[cart.id] = cart;
  return cart;
}

/** The cart that an address names, which has to be one's own. */
export function cartCalled(call: VisitorCall, id?: string) {
  const cart = cartOf(call);
  if (id && cart.id !== id) throw unknownCart();
  return cart;
}

const wareOf = (sku: string) => wares.find(ware => ware.sku === sku);

export const mostOf = (call: VisitorCall, ware: Ware) =>
  Math.min(MOST, productItem(call, ware).availableStock);

/** Adds what can be had, and names the rest. */
export function add(call: VisitorCall, cart: Cart, lines: { sku: string; quantity: number }[]) {
  return lines.flatMap(({ sku, quantity }) => {
    const ware = wareOf(sku);
    const wanted = (cart.lines[sku] ?? 0) + quantity;
    if (!ware || !(quantity > 0) || wanted > mostOf(call, ware)) return [sku];
    cart.lines[sku] = wanted;
    return [];
  });
}

const cents = (amount: number) => Math.round(amount * 100) / 100;

function lineOf(call: VisitorCall, ware: Ware, qty: number, isPrescribed: boolean) {
  const item = productItem(call, ware);
  const { price, specialPrice = price, tierPrices = [] } = item;
  const tier = tierPrices.findLast(({ quantity }) => qty >= quantity);
  return {
    sku: item.sku,
    item_id: item.sku,
    qty,
    name: item.name,
    image_url: item.small_image,
    base_price: price,
    sale_price: cents(specialPrice * (1 - (tier?.discountPercentage ?? 0) / 100)),
    offer_badge: item.badgeDetails.offerBadge ?? 0,
    low_stock: item.lowStock,
    available_stock: item.availableStock,
    out_of_stock: !item.inStock,
    is_bundled: ware.isBundled,
    product_label: ware.needsPrescription ? 'RX' : '',
    consultation_status: ware.needsPrescription ? isPrescribed : undefined,
    is_show_consultation: ware.isPrescribedByVideo,
    brand_details: { brandId: item.brandDetails.brandId },
    product: item,
  };
}

const groupOf = (call: VisitorCall, ware: Ware) =>
  ware.needsPrescription ? 'RX' : isExpress(call, ware) ? 'EXPRESS' : 'STANDARD';

/** As the cart service answers: what comes together, and what it costs. */
export function cartRecord(call: VisitorCall, cart: Cart, failed: string[] = []) {
  const lines = Object.entries(cart.lines).map(([sku, qty]) => {
    const ware = wareOf(sku)!;
    return { group: groupOf(call, ware), item: lineOf(call, ware, qty, !!cart.prescribed?.includes(sku)) };
  });
  const sum = (amount: 'base_price' | 'sale_price') =>
    cents(lines.reduce((total, { item }) => total + item[amount] * item.qty, 0));
  return {
    status: 200,
    body: {
      cart_id: cart.id,
      total_quantity: lines.reduce((total, { item }) => total + item.qty, 0),
      currency: call.country === 'SA' ? 'SAR' : 'AED',
      sub_total: sum('base_price'),
      total_discount: cents(sum('base_price') - sum('sale_price')),
      total: cents(sum('sale_price') - couponValue(cart.coupon, sum('sale_price'))),
      coupon_code: cart.coupon,
      payment_mode: cart.paymentMode,
      delivery_groups: ['RX', 'EXPRESS', 'STANDARD']
        .map(delivery_type => ({
          delivery_type,
          items: lines.filter(({ group }) => group === delivery_type).map(({ item }) => item),
        }))
        .filter(({ items }) => items.length),
      failed_skus: failed.length ? failed : undefined,
    },
  };
}
