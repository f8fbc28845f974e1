import type { TextKey } from '@/base/texts/text';

interface Band {
  /** It ends below this one. */
  end: number;
  text: TextKey;
  tone: 'good' | 'fair' | 'poor';
}

/** The scale on which a body mass index is shown, as adults read it. */
export const scaleStart = 15;
export const bands: readonly Band[] = [
  { end: 18.5, text: 'HealthSummary.low', tone: 'fair' },
  { end: 25, text: 'HealthSummary.healthy', tone: 'good' },
  { end: 30, text: 'HealthSummary.high', tone: 'fair' },
  { end: 40, text: 'HealthSummary.veryHigh', tone: 'poor' },
];
const scaleEnd = bands.at(-1)!.end;

export const bandOf = (index: number) => bands.find(({ end }) => index < end) ?? bands.at(-1)!;

/** How far along the scale an index stands, from 0 to 1. */
export const placeOf = (index: number) =>
  Math.min(1, Math.max(0, (index - scaleStart) / (scaleEnd - scaleStart)));
