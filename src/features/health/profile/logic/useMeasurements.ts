import { dateFormatWithOffset } from '@/base/helpers/dates';
import { serverNow } from '@/server/network/clock';
import type { BodyReading, HealthProfileViewAll } from '../../data/readings';
import { useCorrectableReadings } from '../../logic/useCorrectableReadings';

type Measurement = Pick<BodyReading, 'height' | 'weight' | 'timestamp'>;
export type MeasurementKind = 'height' | 'weight';

const bodyMeasurements = {
  selectReadings: ({ bodyMeasurement = [] }: HealthProfileViewAll) => bodyMeasurement,
  // If only one of them was measured, services send null or 0 for the other.
  valueOf: ({ height, weight }: Partial<Measurement>) => `${height || ''} ${weight || ''}`,
  toEntry: (...bodyMeasurement: Measurement[]) => ({ bodyMeasurement }),
};

/** Saves heights and weights, each only once. A corrected number replaces the mistyped one in the health profile. */
export function useMeasurements(post: (members: { bodyMeasurement: Measurement[] }) => Promise<void>) {
  const save = useCorrectableReadings<Measurement>(bodyMeasurements);
  return (userId: string, kind: MeasurementKind, numbers: Omit<Measurement, 'timestamp'>) =>
    save({
      userId,
      typed: bodyMeasurements.valueOf(numbers),
      create: () => ({ ...numbers, timestamp: dateFormatWithOffset(serverNow()) }),
      post: reading => post(bodyMeasurements.toEntry(reading)),
      corrects: earlier => !!earlier[kind] && earlier[kind] !== numbers[kind],
    });
}
