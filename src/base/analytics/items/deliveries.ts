// The cart of the pharmacy comes in groups, each delivered by itself.

const groupsOf = (cart?: any): readonly any[] => cart?.delivery_groups ?? [];

/** All lines of a cart, each with the promise of its group. */
export const linesOf = (cart?: any): any[] =>
  groupsOf(cart).flatMap(group =>
    (group?.items ?? []).map((line: any) => ({
      ...line,
      deliverBy: group.deliver_by_V2 || group.deliver_by,
    })),
  );

/** How many units of a cart come by a way of delivery, which the answers write in capitals or not. */
const quantityBy = (cart: any, way: string): number =>
  groupsOf(cart).find(group => group?.delivery_type?.toLowerCase() === way)?.item_quantity || 0;

export function deliveriesOf(cart?: any) {
  const express = quantityBy(cart, 'express');
  const standard = quantityBy(cart, 'standard');
  return {
    total_express_quantity: express,
    total_standard_quantity: standard,
    delivery_type: express && standard ? 'mixed' : standard ? 'standard' : express ? 'express' : '',
  };
}

type Charge = 'expressDeliveryCharge' | 'standardDeliveryCharge';

/** What a cart charges for a way of delivery. Some answers hold it as `charge`, others as `value`. */
export const chargeOf = (cart: any, code: Charge, field: 'charge' | 'value'): number =>
  cart?.charges?.find((charge: any) => charge?.code === code)?.[field] || 0;
