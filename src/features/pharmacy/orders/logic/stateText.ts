import type { TextKey } from '@/base/texts/text';
import { statusKey } from './orderStatus';

/** The courier has fetched it from the pharmacy. Any other pick-up is of something that goes back. */
export const withCourier = /^pickup_?(started|completed)/;

/** Texts for states that come without one for people. The first match decides. */
const names: [RegExp, TextKey][] = [
  [/reject/, 'OrderState.notReturned'],
  [/cancel/, 'OrderState.cancelled'],
  [/outofstock/, 'OrderState.missing'],
  [/fail/, 'OrderState.notDelivered'],
  [/^(returned|returnreceived|refunded)$/, 'OrderState.returned'],
  [withCourier, 'OrderState.shipped'],
  [/return|^rto|pickup|picked/, 'OrderState.returning'],
  [/pending/, 'VisitStatus.unpaid'],
  [/delivered|success/, 'OrderState.delivered'],
  [/outfordelivery/, 'OrderState.outForDelivery'],
  [/shipped|dispatch|destination|^assign|attempted/, 'OrderState.shipped'],
  [/packed|readypick/, 'OrderState.packed'],
  [/open|new|received/, 'OrderState.received'],
  [/processing|worker|upload/, 'OrderState.processing'],
];

/** The text for a state; undefined for an unknown one. */
export const stateText = (status?: string) => names.find(([state]) => state.test(statusKey(status)))?.[1];
