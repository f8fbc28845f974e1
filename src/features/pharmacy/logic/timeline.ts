import { getLocalizedText } from '@/base/texts/text';
import type { TrackingStep } from '../data/tracking';
import { ORDER_STATUS_TYPE, statusKey } from '../orders/logic/orderStatus';
import { isExpress, isFlash } from './deliveryMethod';

interface OrderTime {
  formattedDate?: string;
  formattedTime?: string;
}

/** The steps of a delivery, ready to be drawn. A new order has always reached its first step. */
export function timelineOf(steps: readonly TrackingStep[], { formattedDate, formattedTime }: OrderTime) {
  const isNew = !steps.some(({ status }) => status);
  const orderTime = [formattedDate, formattedTime].filter(Boolean).join(' - ');
  return steps.map(({ title, status, formattedDate: reachedAt }, index) => ({
    title,
    isReached: status || (isNew && index === 0),
    description: (isNew && index === 0 ? orderTime : reachedAt) ?? '',
    isLast: index === steps.length - 1,
  }));
}

/** The states of the last two steps of every delivery, the last one first, with their texts. */
const lastStates = [
  [ORDER_STATUS_TYPE.DELIVERED, 'OrderState.delivered'],
  [ORDER_STATUS_TYPE.OUT_FOR_DELIVERY, 'OrderState.outForDelivery'],
] as const;

/** The state that the title of a step means, in either language. */
const stateOfStep = ({ title }: TrackingStep) =>
  lastStates.find(([state, text]) => statusKey(title) === state || title === getLocalizedText(text))?.[0];

/** The current state of a delivery: its last reached step, or `fallback` as long as no step is reached. */
export function getCurrentStatus(
  steps: readonly TrackingStep[] = [],
  fallback: { status?: string; deliveryTitle?: string },
) {
  const index = steps.findLastIndex(({ status }) => status);
  if (index < 0) return { type: fallback.status, status: fallback.deliveryTitle };
  // If no title is recognized, the position among the last steps decides.
  const stateByPosition = steps.some(stateOfStep) ? undefined : lastStates[steps.length - 1 - index]?.[0];
  return {
    type: stateOfStep(steps[index]!) ?? stateByPosition ?? fallback.status,
    status: steps[index]!.title,
  };
}

/** Whether the delivery has its own page: it has arrived, or its rider can be tracked. */
export const hasTrackingPage = (type: string | undefined, item: { deliveryMethod?: string }) =>
  type === ORDER_STATUS_TYPE.DELIVERED ||
  (type === ORDER_STATUS_TYPE.OUT_FOR_DELIVERY && (isExpress(item) || isFlash(item)));
