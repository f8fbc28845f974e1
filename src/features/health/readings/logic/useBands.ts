import type { LipidKind } from '../../logic/bands';
import {
  useBodyConfig,
  useGlucoseConfig,
  useLipidConfig,
  usePressureConfig,
  type BandConfig,
} from '../../logic/readingDisplay';
import { useIsAdult } from '../../logic/useIsAdult';
import type { ReadingListKind } from './readingLists';

/**
 * Returns the bands of each kind of reading, beginning with the best or the lowest one. An HbA1c has its own bands. A
 * child only has bands for the blood sugar, because all others are for adults.
 */
export function useBands(): (kind: ReadingListKind) => readonly BandConfig[] | undefined {
  const { bpStatusReading = [] } = usePressureConfig();
  const { glStatusReading = [] } = useGlucoseConfig();
  const { lpStatusReading } = useLipidConfig();
  const { bmiStatusReading } = useBodyConfig();
  const isAdult = useIsAdult();
  return kind => {
    switch (kind) {
      case 'hba1c':
        return glStatusReading.filter(({ value }) => value);
      case 'rbs':
      case 'fbs':
      case 'ppbs':
        return glStatusReading.filter(({ value }) => !value);
      case 'height':
      case 'weight':
        return undefined;
    }
    if (!isAdult) return undefined;
    if (kind === 'pressure') return bpStatusReading;
    if (kind === 'body') return bmiStatusReading;
    return lpStatusReading?.[kind satisfies LipidKind] ?? [];
  };
}
