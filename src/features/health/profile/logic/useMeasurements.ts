import { dateFormatWithOffset } from '@/base/helpers/dates';
import { serverNow } from '@/server/network/clock';
import type { BodyReading, HealthProfileViewAll } from '../../data/readings';
import { useCorrectable } from '../../logic/useCorrectable';

type Measured = Pick<BodyReading, 'height' | 'weight' | 'timestamp'>;
export type MeasureKind = 'height' | 'weight';

const body = {
  listOf: ({ bodyMeasurement = [] }: HealthProfileViewAll) => bodyMeasurement,
  valueOf: ({ height, weight }: Partial<Measured>) => `${height ?? ''} ${weight ?? ''}`,
  membersOf: (...bodyMeasurement: Measured[]) => ({ bodyMeasurement }),
};

/** Saves heights and weights, each of them once. A corrected number replaces the mistyped one in the record. */
export function useMeasurements(post: (members: { bodyMeasurement: Measured[] }) => Promise<void>) {
  const save = useCorrectable<Measured>(body);
  return (userId: string, kind: MeasureKind, numbers: Omit<Measured, 'timestamp'>) =>
    save({
      userId,
      typed: body.valueOf(numbers),
      make: () => ({ ...numbers, timestamp: dateFormatWithOffset(serverNow()) }),
      post: reading => post(body.membersOf(reading)),
      corrects: before => !!before[kind] && before[kind] !== numbers[kind],
    });
}
