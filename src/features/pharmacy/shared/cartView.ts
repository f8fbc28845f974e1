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

/** The kinds of deliveries, in the order in which the cart shows them. "oos" contains the sold out products. */
const kinds = ['rx', 'flash', 'express', 'standard', 'oos'] as const;
export type GroupKind = (typeof kinds)[number];

export interface CartGroup extends DeliveryGroup {
  kind: GroupKind;
  /** The charge for this delivery. */
  charge: number;
}

const kindOf = ({ delivery_type: type }: DeliveryGroup) =>
  kinds.find(kind => kind === type?.toLowerCase()) ?? 'standard';

/** Returns a function that gives each row of a cart an id of its own, since the service may repeat an id. */
function createKeyAssigner() {
  const usedKeys = new Set<string>();
  return (item: CartItem): CartItem => {
    const key = `${keyOf(item)}`;
    const uniqueKey = usedKeys.has(key) ? `${key} ${usedKeys.size}` : key;
    usedKeys.add(uniqueKey);
    return uniqueKey === key ? item : { ...item, item_id: uniqueKey };
  };
}

/** Older carts have other names for the fields of a charge. */
type Charge = Partial<CartCharge> & { name?: string; charge?: number };
const chargeName = ({ code, name }: Charge) => code ?? name;
const chargeValue = (charge?: Charge) => Number(charge?.value ?? charge?.charge ?? 0);

/** The stock of a product. Its deliveries can have a stock each; otherwise every row contains the whole stock. */
function stockOf(rows: readonly CartItem[]) {
  const stocks = rows.map(({ available_stock: stock }) => stock);
  const knownStocks = stocks.flatMap(stock => (stock == null ? [] : Number(stock)));
  return new Set(knownStocks).size > 1 ? knownStocks.reduce((sum, stock) => sum + stock, 0) : stocks[0];
}

/**
 * Sorts the content of a cart: its deliveries, the obstacles to an order, and the price. `prescribed` contains how many
 * packs of each product have a prescription.
 */
export function cartView(
  { delivery_groups, charges, discounts, coupon_code, totalSegmentInCart }: PharmacyCart,
  prescribed: Readonly<Record<string, number>> = {},
) {
  // The server writes null for a list without anything in it.
  const all: readonly Charge[] = charges ?? [];
  const chargesNamed = (name: string) => all.filter(entry => chargeName(entry) === name);
  // Each delivery can have a charge of its own.
  const charge = (name: string) =>
    toHundredths(chargesNamed(name).reduce((sum, entry) => sum + chargeValue(entry), 0));
  const withUniqueId = createKeyAssigner();
  const shipments = (delivery_groups ?? [])
    .filter(({ items }) => items?.length)
    .map((group): CartGroup => {
      const items = group.items.map(withUniqueId);
      const id = items[0]!.product?.shipmentGroupId;
      const ownCharge = all.find(
        entry =>
          id !== undefined && entry.shipmentGroupId === id && chargeName(entry)?.endsWith('DeliveryCharge'),
      );
      const kind = kindOf(group);
      const code = `${kind}DeliveryCharge`;
      // If another delivery of this kind has its own charge, a delivery without one is free.
      const isForAll = chargesNamed(code).every(({ shipmentGroupId }) => shipmentGroupId === undefined);
      return {
        ...group,
        items,
        kind,
        charge: ownCharge ? chargeValue(ownCharge) : isForAll ? charge(code) : 0,
      };
    });
  const groups = kinds.flatMap(kind => shipments.filter(group => group.kind === kind));
  const lines = groups.flatMap(({ items }) => items);
  const bought = new Set(lines.filter(line => !isGift(line)).map(({ sku }) => sku));
  // A gift is no obstacle: the buyer can't remove it without its product.
  const isExtra = (item: CartItem) => isGift(item) && bought.has(item.sku);
  const soldOut = groups.flatMap(({ kind, items }) =>
    items.filter(item => (kind === 'oos' || item.out_of_stock) && !isExtra(item)),
  );
  const onPrescription = groups.filter(({ kind }) => kind === 'rx').flatMap(({ items }) => items);
  const quantities = quantitiesIn(lines);
  const quantityOf = (wantedSku: string) => quantities.find(({ sku }) => sku === wantedSku)?.quantity || 1;
  return {
    groups,
    /** The deliveries in the shop's own order. */
    shipments,
    lines,
    soldOut,
    /** Products whose stock is lower than their quantity in the cart. `qty` is the stock. */
    scarce: quantities.flatMap(({ sku, quantity }) => {
      const rows = lines.filter(line => line.sku === sku && !isGift(line));
      const item = rows[0]!;
      const stock = stockOf(rows);
      return stock && stock < quantity && !soldOut.includes(item) ? [{ ...item, qty: stock }] : [];
    }),
    onPrescription,
    /** Products on prescription that aren't prescribed yet. */
    unprescribed: onPrescription.filter(
      item =>
        item.consultation_status !== true &&
        !isExtra(item) &&
        quantityOf(item.sku) > (prescribed[item.sku] ?? 0),
    ),
    /** The cart has only medicines on prescription, for which there are no coupons. */
    isRxOnly: groups.length > 0 && groups.every(({ kind }) => kind === 'rx'),
    charge,
    hasCharge: (name: string) => all.some(entry => chargeName(entry) === name),
    coupon: coupon_code || (totalSegmentInCart?.coupon_code ?? ''),
    couponDiscount: Number(discounts?.findLast(discount => discount.coupon_code)?.value ?? 0),
  };
}
export type CartView = ReturnType<typeof cartView>;

/**
 * The number of packs that the buyer gets, including free ones, but no sold out ones. If a row has no quantity, the
 * shop's own total is used.
 */
export function countPacks(cart: PharmacyCart) {
  const availableItems = cartView(cart)
    .groups.filter(({ kind }) => kind !== 'oos')
    .flatMap(({ items }) => items)
    .filter(({ out_of_stock: isSoldOut }) => !isSoldOut);
  return availableItems.some(({ qty }) => qty === undefined)
    ? cart.total_quantity
    : availableItems.reduce((sum, { qty = 0 }) => sum + qty, 0);
}

/** Removes the delivery times. If nothing is delivered to the address, they are those of another place. */
export const withoutDeliveryTime = (group: CartGroup): CartGroup => ({
  ...group,
  delivery_text: undefined,
  deliver_by: undefined,
  expected_delivery_date: undefined,
});

/** Whether a guest can see the price of this cart at the checkout. A prescription needs an account. */
export const canGuestCheckOut = (cart: PharmacyCart, allowsGuests: boolean) =>
  allowsGuests && !cartView(cart).onPrescription.length;
