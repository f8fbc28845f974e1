import { bodyBands, glucoseBands, type Band } from './bands';
import type { ShownBand } from './bandsShown';

/** The part of a scale that readings usually lie on, with the bands there in the colours in which they are shown. */
const scaleOf = (start: number, end: number, bands: readonly Band[]) => (shown: readonly ShownBand[]) => ({
  start,
  bands: bands
    .map(band => ({
      end: Math.min(band.below ?? band.upTo ?? end, end),
      color: shown.find(({ status }) => status === band.status)?.color,
    }))
    .filter((band, index, all) => band.end > (all[index - 1]?.end ?? start)),
});

export const hba1cScale = scaleOf(4, 9, glucoseBands('hba1c'));
/** The scale of a body mass index. */
export const bmiScale = scaleOf(15, 42, bodyBands);
