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

/** The bands of each kind of reading, from the best or the lowest on. Those of an HbA1c have a range of their own. */
export function useBands(): (kind: ListedKind) => readonly ShownBand[] | undefined {
  const { bpStatusReading } = usePressureConfig();
  const { glStatusReading } = useGlucoseConfig();
  const { lpStatusReading } = useLipidConfig();
  const { bmiStatusReading } = useBodyConfig();
  const isGrown = useIsGrown();
  return kind => {
    switch (kind) {
      case 'pressure':
        return bpStatusReading;
      case 'hba1c':
        return glStatusReading?.filter(({ value }) => value);
      case 'rbs':
      case 'fbs':
      case 'ppbs':
        return glStatusReading?.filter(({ value }) => !value);
      case 'height':
      case 'weight':
        return undefined;
      case 'body':
        return isGrown ? bmiStatusReading : undefined;
      default:
        return lpStatusReading?.[kind satisfies LipidKind];
    }
  };
}
