import type { TextKey } from '@/base/texts/text';

/** How long ago something was measured, in the largest unit that is full. Without a reminder there is nothing to say. */
export function sinceReading(days = -1): { key: TextKey; count: number } | undefined {
  if (days < 0) return undefined;
  if (days < 7) return { key: 'HealthProfile.days', count: days };
  if (days < 30) return { key: 'HealthProfile.weeks', count: Math.min(3, Math.floor(days / 7)) };
  return { key: 'HealthProfile.months', count: Math.floor(days / 30) };
}
