import { vitalColours } from '@/base/theme/vitals';
import { bodyBands, glucoseBands, type Band } from '../../logic/bands';
import type { ShownBand } from '../../logic/bandsShown';

/** The part of a scale that readings usually lie on, with the bands there. */
const scaleOf = (
  start: number,
  end: number,
  bands: readonly Band[],
  colourOf: (band: Band) => string | undefined,
) => ({
  start,
  bands: bands
    .map(band => ({ end: Math.min(band.below ?? band.upTo ?? end, end), color: colourOf(band) }))
    .filter((band, index, all) => band.end > (all[index - 1]?.end ?? start)),
});

export const hba1cScale = (shown: readonly ShownBand[]) =>
  scaleOf(4, 9, glucoseBands('hba1c'), ({ status }) => shown.find(band => band.status === status)?.color);

/** Of a body mass index. */
export const bodyScale = scaleOf(15, 42, bodyBands, ({ tone }) => vitalColours[tone]);
