import type { ReportedProduct } from './product';

// The cart of the pharmacy consists of groups, and each group is delivered separately.

interface Group {
  delivery_type?: string;
  item_quantity?: number;
  deliver_by?: string;
  deliver_by_V2?: string;
  items?: readonly ReportedProduct[];
}

interface Charge {
  code?: string;
  charge?: number;
  value?: number;
}

export interface ReportedCart {
  delivery_groups?: readonly (Group | null)[];
  charges?: readonly (Charge | null)[];
  total?: number | string;
  sub_total?: number | string;
  total_quantity?: number;
  currency?: string;
  coupon_code?: string;
  loyalty_points_earned?: number | string;
}
type Cart = ReportedCart | null | undefined;

const groupsOf = (cart: Cart) => (cart?.delivery_groups ?? []).filter(group => group !== null);

/** All lines of a cart, with the delivery time of their group. */
export const linesOf = (cart: Cart): ReportedProduct[] =>
  groupsOf(cart).flatMap(group =>
    (group.items ?? []).map(line => ({
      ...line,
      deliverBy: group.deliver_by_V2 || group.deliver_by,
    })),
  );

/** How many units of a cart have this delivery type, which some answers write in capitals. */
const quantityBy = (cart: Cart, deliveryType: string) =>
  groupsOf(cart).find(group => group.delivery_type?.toLowerCase() === deliveryType)?.item_quantity || 0;

export function deliveryFields(cart: Cart) {
  const express = quantityBy(cart, 'express');
  const standard = quantityBy(cart, 'standard');
  return {
    total_express_quantity: express,
    total_standard_quantity: standard,
    delivery_type: express && standard ? 'mixed' : standard ? 'standard' : express ? 'express' : '',
  };
}

/** The charge for a type of delivery. Some answers contain it as `charge`, others as `value`. */
export const chargeOf = (
  cart: Cart,
  code: 'expressDeliveryCharge' | 'standardDeliveryCharge',
  field: 'charge' | 'value',
) => cart?.charges?.find(charge => charge?.code === code)?.[field] || 0;
