import type { TextKey } from '@/base/texts/text';
import { statusKey } from './orderStatus';

/** A courier has picked up the order at the pharmacy. Any other pick-up is the one of a return. */
export const pickedUpByCourier = /^pickup_?(started|completed)/;

/** "Undelivered" doesn't mean delivered, and "attempted" means that the courier has found nobody. */
export const notDelivered = /fail|attempted|(un|not)_?delivered/;

/** The texts for states that the service reports without a readable name. The first match applies. */
const textsOfStates: [RegExp, TextKey][] = [
  [/reject/, 'OrderState.notReturned'],
  [/cancel/, 'OrderState.cancelled'],
  [/outofstock/, 'OrderState.missing'],
  [notDelivered, 'OrderState.notDelivered'],
  [/^(returned|returnreceived|refunded)$/, 'OrderState.returned'],
  [pickedUpByCourier, 'OrderState.shipped'],
  [/return|^rto|pickup|picked/, 'OrderState.returning'],
  [/^pending(_?payment)?$/, 'VisitStatus.unpaid'],
  [/delivered/, 'OrderState.delivered'],
  [/outfordelivery/, 'OrderState.outForDelivery'],
  [/shipped|dispatch|destination|^assign/, 'OrderState.shipped'],
  [/packed|readypick/, 'OrderState.packed'],
  [/open|new|submitted|received|success/, 'OrderState.received'],
  [/processing|worker|upload/, 'OrderState.processing'],
];

/** The text for a state, or undefined for an unknown one. */
export const stateText = (status?: string) =>
  textsOfStates.find(([state]) => state.test(statusKey(status)))?.[1];

const statesInReview = ['VisitStatus.unpaid', 'OrderState.received', 'OrderState.processing'];

/** Whether pharmacists may still be reading the prescription of an order with this status. */
export const isInReview = (status?: string) => !status || statesInReview.includes(stateText(status) ?? '');
