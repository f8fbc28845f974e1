import { useRef } from 'react';
import { dateFormatWithOffset } from '@/base/helpers/dates';
import { ask } from '@/server/network/wrapper';
import { getOnboardingSync } from '../../data/firstQuestions';
import { deleteHPEntry, getHPViewAllData, type BodyReading } from '../../data/readings';
import { emitAction } from '../../logic/changes';
import { SAVING_MS, sendOnce } from '../../logic/sendOnce';

type Measured = Pick<BodyReading, 'height' | 'weight' | 'timestamp'>;
export type MeasureKind = 'height' | 'weight';

const isSameNumbers = (one: Omit<Measured, 'timestamp'>, other?: Omit<Measured, 'timestamp'>) =>
  !!other && one.height === other.height && one.weight === other.weight;

/** Deletes readings that were just entered. The server wants them exactly as `getHPViewAllData` gives them. */
async function takeBack(userId: string, entered: readonly Measured[]) {
  const quietly = { showLoader: false, patience: SAVING_MS };
  const { bodyMeasurement = [] } = await ask(getHPViewAllData, { params: { userId }, ...quietly });
  const shown = bodyMeasurement.filter(({ timestamp, height = null, weight = null }) =>
    entered.some(
      one => Date.parse(one.timestamp) === Date.parse(timestamp) && isSameNumbers(one, { height, weight }),
    ),
  );
  await ask(deleteHPEntry, { params: { userId, bodyMeasurement: shown }, ...quietly });
  emitAction();
}

/** Saves heights and weights, each of them once. A corrected number replaces the mistyped one in the record. */
export function useMeasurements(save: (members: { bodyMeasurement: Measured[] }) => Promise<unknown>) {
  /** What was sent, the last one first. */
  const sent = useRef<readonly Measured[]>([]);

  return async function measure(userId: string, kind: MeasureKind, numbers: Omit<Measured, 'timestamp'>) {
    const [last] = sent.current;
    const isAgain = isSameNumbers(numbers, last);
    // A repeated try keeps its time, so that the reading isn't saved twice.
    const reading = isAgain ? last! : { ...numbers, timestamp: dateFormatWithOffset(new Date()) };
    if (!isAgain) sent.current = [reading, ...sent.current];
    const look = async () => {
      const now = await ask(getOnboardingSync, { params: { userId }, patience: SAVING_MS });
      return now[kind] === numbers[kind] || undefined;
    };
    await sendOnce(() => save({ bodyMeasurement: [reading] }).then(() => true), look, isAgain);

    const isMistyped = (one: Measured) => !!one[kind] && one[kind] !== numbers[kind];
    const mistyped = sent.current.filter(isMistyped);
    sent.current = sent.current.filter(one => !isMistyped(one));
    // If this fails, the person can still delete it in the list of all readings.
    if (mistyped.length) await takeBack(userId, mistyped).catch(() => {});
  };
}
