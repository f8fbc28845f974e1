import { toHundredths } from '@/base/analytics/items/item';
import {
  isGift,
  quantitiesIn,
  type CartCharge,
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
  kinds.find(kind => kind === told.toLowerCase()) ?? 'standard';

/** Older carts name a charge and its amount otherwise. */
type Charge = Partial<CartCharge> & { name?: string; charge?: number };
const nameOf = ({ code, name }: Charge) => code ?? name;
const valueOf = (found?: Charge) => Number(found?.value ?? found?.charge ?? 0);

/**
 * Sorts the content of a cart: its deliveries, what prevents an order, and the price. `beingPaid` are the products of orders
 * whose payment isn't over yet.
 */
export function cartView(
  { delivery_groups, charges, discounts, coupon_code }: PharmacyCart,
  beingPaid: readonly string[] = [],
) {
  // The server writes null for a list without anything in it.
  const all: readonly Charge[] = charges ?? [];
  const called = (wanted: string) => all.filter(known => nameOf(known) === wanted);
  // Each delivery can have a charge of its own.
  const charge = (wanted: string) =>
    toHundredths(called(wanted).reduce((sum, known) => sum + valueOf(known), 0));
  const known = (delivery_groups ?? [])
    .filter(({ items }) => items?.length)
    .map((group): CartGroup => {
      const id = group.items[0]!.product?.shipmentGroupId;
      const own = all.find(
        known =>
          id !== undefined && known.shipmentGroupId === id && nameOf(known)?.endsWith('DeliveryCharge'),
      );
      const kind = kindOf(group);
      const code = `${kind}DeliveryCharge`;
      // Where others of the kind have theirs, a delivery without one is free.
      const isForAll = called(code).every(({ shipmentGroupId }) => shipmentGroupId === undefined);
      return { ...group, kind, charge: own ? valueOf(own) : isForAll ? charge(code) : 0 };
    });
  const groups = kinds.flatMap(kind => known.filter(group => group.kind === kind));
  const lines = groups.flatMap(({ items }) => items);
  const soldOut = groups.flatMap(({ kind, items }) =>
    items.filter(item => kind === 'oos' || item.out_of_stock),
  );
  const onPrescription = groups.filter(({ kind }) => kind === 'rx').flatMap(({ items }) => items);
  return {
    groups,
    lines,
    soldOut,
    /** Products whose stock is lower than their quantity in the cart. `qty` is the stock. */
    scarce: quantitiesIn(lines).flatMap(({ sku, quantity }) => {
      const item = lines.find(line => line.sku === sku && !isGift(line))!;
      const left = item.available_stock;
      return left && left < quantity && !soldOut.includes(item) ? [{ ...item, qty: left }] : [];
    }),
    onPrescription,
    /** Products on prescription that aren't prescribed yet. With an order its prescription goes along. */
    unprescribed: onPrescription.filter(
      item => item.consultation_status !== true && !beingPaid.includes(item.sku),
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
