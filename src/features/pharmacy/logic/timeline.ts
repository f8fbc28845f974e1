import type { TrackingStep } from '../data/tracking';
import { getLocalizedText } from '@/base/texts/text';
import { ORDER_STATUS_TYPE, statusKey } from '../orders/logic/orderStatus';
import { isExpress, isFlash } from './deliveryMethod';

interface Placed {
  formattedDate?: string;
  formattedTime?: string;
}

/** The steps of a delivery as they are drawn. One that has only been ordered has reached its first. */
export function timelineOf(steps: readonly TrackingStep[], { formattedDate, formattedTime }: Placed) {
  const isNew = !steps.some(({ status }) => status);
  const ordered = [formattedDate, formattedTime].filter(Boolean).join(' - ');
  return steps.map(({ title, status, formattedDate: reached }, index) => ({
    title,
    isReached: status || (isNew && index === 0),
    description: (isNew && index === 0 ? ordered : reached) ?? '',
    isLast: index === steps.length - 1,
  }));
}

/** The states of the last steps of every delivery, the last first, with their texts. */
const ends = [
  [ORDER_STATUS_TYPE.DELIVERED, 'OrderState.delivered'],
  [ORDER_STATUS_TYPE.OUT_FOR_DELIVERY, 'OrderState.outForDelivery'],
] as const;

/** The state for which a step stands by its title, in either language. */
const named = ({ title }: TrackingStep) =>
  ends.find(([state, text]) => statusKey(title) === state || title === getLocalizedText(text))?.[0];

/** The current state of a delivery: the last reached step, or the `known` state until there is an answer. */
export function statusNow(
  steps: readonly TrackingStep[] = [],
  known: { status?: string; deliveryTitle?: string },
) {
  const place = steps.findLastIndex(({ status }) => status);
  if (place < 0) return { type: known.status, status: known.deliveryTitle };
  // If no title is known, the position among the last steps decides.
  const byPlace = steps.some(named) ? undefined : ends[steps.length - 1 - place]?.[0];
  return { type: named(steps[place]!) ?? byPlace ?? known.status, status: steps[place]!.title };
}

/** Whether the delivery has a page of its own: it has arrived, or its rider can be followed. */
export const hasPage = (type: string | undefined, item: { deliveryMethod?: string }) =>
  type === ORDER_STATUS_TYPE.DELIVERED ||
  (type === ORDER_STATUS_TYPE.OUT_FOR_DELIVERY && (isExpress(item) || isFlash(item)));
