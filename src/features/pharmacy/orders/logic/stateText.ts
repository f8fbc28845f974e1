import type { TextKey } from '@/base/texts/text';
import { statusKey } from './orderStatus';

/** How a state is called that the service names in its own words alone. The first that is found in it decides. */
const names: [RegExp, TextKey][] = [
  [/reject/, 'OrderState.notReturned'],
  [/cancel/, 'OrderState.cancelled'],
  [/outofstock/, 'OrderState.missing'],
  [/fail/, 'OrderState.notDelivered'],
  [/^(returned|returnreceived|refunded)$/, 'OrderState.returned'],
  [/return|^rto|pickup_?|picked/, 'OrderState.returning'],
  [/pending/, 'OrderState.pending'],
  [/delivered|success/, 'OrderState.delivered'],
  [/outfordelivery/, 'OrderState.outForDelivery'],
  [/shipped|dispatch|destination|^assign|attempted/, 'OrderState.shipped'],
  [/packed|readypick/, 'OrderState.packed'],
  [/open|new|received/, 'OrderState.received'],
  [/processing|worker|upload/, 'OrderState.processing'],
];

/** The text for a state; undefined for one that nobody knows here. */
export const stateText = (status?: string) => names.find(([state]) => state.test(statusKey(status)))?.[1];
