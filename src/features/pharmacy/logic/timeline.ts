import type { TrackingStep } from '../data/tracking';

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
