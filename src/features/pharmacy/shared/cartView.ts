import { toHundredths } from '@/base/analytics/items/item';
import {
  isGift,
  keyOf,
  quantitiesIn,
  type CartCharge,
  type CartItem,
  type DeliveryGroup,
  type PharmacyCart,
} from '../data/pharmacyCart';

/** The kinds of deliveries in the order of the page. "oos" is for sold out products. */
const kinds = ['rx', 'flash', 'express', 'standard', 'oos'] as const;
export type GroupKind = (typeof kinds)[number];

export interface CartGroup extends DeliveryGroup {
  kind: GroupKind;
  /** The charge for this delivery. */
  charge: number;
}

const kindOf = ({ delivery_type: told }: DeliveryGroup) =>
  kinds.find(kind => kind === told?.toLowerCase()) ?? 'standard';

/** Gives the rows of a cart an id each, where the service has the same for several. */
function toldApart() {
  const known = new Set<string>();
  return (item: CartItem): CartItem => {
    const key = `${keyOf(item)}`;
    const own = known.has(key) ? `${key} ${known.size}` : key;
    known.add(own);
    return own === key ? item : { ...item, item_id: own };
  };
}

/** Older carts name a charge and its amount otherwise. */
type Charge = Partial<CartCharge> & { name?: string; charge?: number };
const nameOf = ({ code, name }: Charge) => code ?? name;
const valueOf = (found?: Charge) => Number(found?.value ?? found?.charge ?? 0);

/** How many there are of a product. Its deliveries can each have a stock of their own; otherwise all rows name the whole. */
function stockOf(rows: readonly CartItem[]) {
  const stocks = rows.map(({ available_stock: stock }) => stock);
  const known = stocks.flatMap(stock => (stock == null ? [] : Number(stock)));
  return new Set(known).size > 1 ? known.reduce((sum, stock) => sum + stock, 0) : stocks[0];
}

/**
 * Sorts the content of a cart: its deliveries, what prevents an order, and the price. `prescribed` says for how many packs of
 * each product there is a prescription.
 */
export function cartView(
  { delivery_groups, charges, discounts, coupon_code }: PharmacyCart,
  prescribed: Readonly<Record<string, number>> = {},
) {
  // The server writes null for a list without anything in it.
  const all: readonly Charge[] = charges ?? [];
  const called = (wanted: string) => all.filter(known => nameOf(known) === wanted);
  // Each delivery can have a charge of its own.
  const charge = (wanted: string) =>
    toHundredths(called(wanted).reduce((sum, known) => sum + valueOf(known), 0));
  const apart = toldApart();
  const known = (delivery_groups ?? [])
    .filter(({ items }) => items?.length)
    .map((group): CartGroup => {
      const items = group.items.map(apart);
      const id = items[0]!.product?.shipmentGroupId;
      const own = all.find(
        known =>
          id !== undefined && known.shipmentGroupId === id && nameOf(known)?.endsWith('DeliveryCharge'),
      );
      const kind = kindOf(group);
      const code = `${kind}DeliveryCharge`;
      // Where others of the kind have theirs, a delivery without one is free.
      const isForAll = called(code).every(({ shipmentGroupId }) => shipmentGroupId === undefined);
      return { ...group, items, kind, charge: own ? valueOf(own) : isForAll ? charge(code) : 0 };
    });
  const groups = kinds.flatMap(kind => known.filter(group => group.kind === kind));
  const lines = groups.flatMap(({ items }) => items);
  const bought = new Set(lines.filter(line => !isGift(line)).map(({ sku }) => sku));
  // A gift stops nobody: it can't be removed without what it comes with.
  const isExtra = (item: CartItem) => isGift(item) && bought.has(item.sku);
  const soldOut = groups.flatMap(({ kind, items }) =>
    items.filter(item => (kind === 'oos' || item.out_of_stock) && !isExtra(item)),
  );
  const onPrescription = groups.filter(({ kind }) => kind === 'rx').flatMap(({ items }) => items);
  const quantities = quantitiesIn(lines);
  const countOf = (wanted: string) => quantities.find(({ sku }) => sku === wanted)?.quantity || 1;
  return {
    groups,
    /** The deliveries in the shop's own order. */
    shipments: known,
    lines,
    soldOut,
    /** Products whose stock is lower than their quantity in the cart. `qty` is the stock. */
    scarce: quantities.flatMap(({ sku, quantity }) => {
      const rows = lines.filter(line => line.sku === sku && !isGift(line));
      const item = rows[0]!;
      const left = stockOf(rows);
      return left && left < quantity && !soldOut.includes(item) ? [{ ...item, qty: left }] : [];
    }),
    onPrescription,
    /** Products on prescription that aren't prescribed yet. */
    unprescribed: onPrescription.filter(
      item =>
        item.consultation_status !== true &&
        !isExtra(item) &&
        countOf(item.sku) > (prescribed[item.sku] ?? 0),
    ),
    /** The cart has only medicines on prescription, for which there are no coupons. */
    isRxOnly: groups.length > 0 && groups.every(({ kind }) => kind === 'rx'),
    charge,
    hasCharge: (wanted: string) => all.some(known => nameOf(known) === wanted),
    coupon: coupon_code ?? '',
    couponDiscount: Number(discounts?.findLast(discount => discount.coupon_code)?.value ?? 0),
  };
}
export type CartView = ReturnType<typeof cartView>;

/**
 * For how many packs one pays, with the free ones that come along. What has sold out isn't among them. Where a row doesn't
 * say how many it holds, the shop's own number counts.
 */
export function packsDue(cart: PharmacyCart) {
  const due = cartView(cart)
    .groups.filter(({ kind }) => kind !== 'oos')
    .flatMap(({ items }) => items)
    .filter(({ out_of_stock: isGone }) => !isGone);
  return due.some(({ qty }) => qty === undefined)
    ? cart.total_quantity
    : due.reduce((sum, { qty = 0 }) => sum + qty, 0);
}

/** Where nothing is delivered, what the shop says of the time is about another place. */
export const withoutPromise = (group: CartGroup): CartGroup => ({
  ...group,
  delivery_text: undefined,
  deliver_by: undefined,
  expected_delivery_date: undefined,
});

/** Whether a guest can see what this cart costs on the checkout. A prescription is somebody's, who signs in first. */
export const isForGuests = (cart: PharmacyCart, takesGuests: boolean) =>
  takesGuests && !cartView(cart).onPrescription.length;
