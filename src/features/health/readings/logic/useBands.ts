import type { LipidKind } from '../../logic/bands';
import {
  useBodyConfig,
  useGlucoseConfig,
  useLipidConfig,
  usePressureConfig,
  type ShownBand,
} from '../../logic/bandsShown';
import { useIsGrown } from '../../logic/useIsGrown';
import type { ListedKind } from './listed';

/**
 * The bands of each kind of reading, from the best or the lowest on. Those of an HbA1c have a range of their own. A child
 * has none but for the blood sugar: the others are those of adults.
 */
export function useBands(): (kind: ListedKind) => readonly ShownBand[] | undefined {
  const { bpStatusReading = [] } = usePressureConfig();
  const { glStatusReading = [] } = useGlucoseConfig();
  const { lpStatusReading } = useLipidConfig();
  const { bmiStatusReading } = useBodyConfig();
  const isGrown = useIsGrown();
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
    if (!isGrown) return undefined;
    if (kind === 'pressure') return bpStatusReading;
    if (kind === 'body') return bmiStatusReading;
    return lpStatusReading?.[kind satisfies LipidKind] ?? [];
  };
}
