import type { ReportedProduct } from './product';

// The cart of the pharmacy comes in groups, each delivered by itself.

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

/** All lines of a cart, each with the promise of its group. */
export const linesOf = (cart: Cart): ReportedProduct[] =>
  groupsOf(cart).flatMap(group =>
    (group.items ?? []).map(line => ({
      ...line,
      deliverBy: group.deliver_by_V2 || group.deliver_by,
    })),
  );

/** How many units of a cart come by a way of delivery, which the answers write in capitals or not. */
const quantityBy = (cart: Cart, way: string) =>
  groupsOf(cart).find(group => group.delivery_type?.toLowerCase() === way)?.item_quantity || 0;

export function deliveriesOf(cart: Cart) {
  const express = quantityBy(cart, 'express');
  const standard = quantityBy(cart, 'standard');
  return {
    total_express_quantity: express,
    total_standard_quantity: standard,
    delivery_type: express && standard ? 'mixed' : standard ? 'standard' : express ? 'express' : '',
  };
}

/** What a cart charges for a way of delivery. Some answers hold it as `charge`, others as `value`. */
export const chargeOf = (
  cart: Cart,
  code: 'expressDeliveryCharge' | 'standardDeliveryCharge',
  field: 'charge' | 'value',
) => cart?.charges?.find(charge => charge?.code === code)?.[field] || 0;
