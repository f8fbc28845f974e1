import { vitalColours } from '@/base/theme/vitals';
import { bmiBands, glucoseBands, type Band } from './bands';
import type { BandConfig } from './readingDisplay';

/**
 * Creates a scale for the usual range of a reading. Its bands get their colours from the remote configuration, or else
 * from the app.
 */
const scaleOf = (start: number, end: number, bands: readonly Band[]) => (configs: readonly BandConfig[]) => ({
  start,
  bands: bands
    .map(band => ({
      end: Math.min(band.below ?? band.upTo ?? end, end),
      color: configs.find(({ status }) => status === band.status)?.color ?? vitalColours[band.tone],
    }))
    .filter((band, index, all) => band.end > (all[index - 1]?.end ?? start)),
});

export const hba1cScale = scaleOf(4, 9, glucoseBands('hba1c'));
/** The scale of a body mass index. */
export const bmiScale = scaleOf(15, 42, bmiBands);
