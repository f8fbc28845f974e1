import { useRef } from 'react';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import {
  deleteHPEntry,
  getHPViewAllData,
  type HealthProfileEntry,
  type HealthProfileViewAll,
  type Reading,
} from '../data/readings';
import { emitHealthProfileChange } from './healthProfileChanges';
import { SAVE_TIMEOUT_MS, sendOnce } from './sendOnce';

/** How to find readings of one kind in the health profile. */
interface ReadingKind {
  selectReadings: (all: HealthProfileViewAll) => readonly Reading[];
  /** All measured values of a reading, to compare it with others. */
  valueOf(reading: Reading): string;
  /** The entry that is sent to delete these readings. */
  toEntry(...readings: readonly Reading[]): Partial<HealthProfileEntry>;
}

interface SaveOptions<ReadingType extends Reading> {
  userId: string;
  /** Everything that the user has entered. The same input again is a retry. */
  typed: string;
  /** Creates the reading with its time. Not called for a retry, which sends the first reading again. */
  create: () => ReadingType;
  /** Called with the reading immediately, before it's sent. */
  onStart?: (reading: ReadingType) => void;
  /** Sends the reading. Returns the changes in the health profile if the service sends them. */
  post: (reading: ReadingType) => Promise<HealthProfileViewAll | void>;
  /** Whether this reading corrects an earlier one. By default it corrects all earlier ones. */
  corrects?: (earlier: ReadingType) => boolean;
}

/** Some services remove the milliseconds. */
const secondOf = ({ timestamp }: Reading) => Math.floor(Date.parse(timestamp) / 1000);

/**
 * Saves readings that the user may still correct. Each reading is saved only once. A corrected reading replaces the
 * earlier ones, even if the responses to those got lost.
 */
export function useCorrectableReadings<ReadingType extends Reading>({
  selectReadings,
  valueOf,
  toEntry,
}: ReadingKind) {
  /** The readings that the server may have saved from here, the latest first. */
  const sent = useRef<readonly { typed: string; reading: ReadingType }[]>([]);

  const isSame = (reading: Reading) => (other: Reading) =>
    secondOf(reading) === secondOf(other) && valueOf(reading) === valueOf(other);

  const forget = (readings: readonly ReadingType[]) =>
    void (sent.current = sent.current.filter(({ reading }) => !readings.includes(reading)));

  async function readAll(userId: string) {
    const request = { params: { userId }, showLoader: false, timeoutMs: SAVE_TIMEOUT_MS };
    return selectReadings(await sendRequest(getHPViewAllData, request));
  }

  async function deleteReadings(userId: string, readings: readonly Reading[]) {
    // Never delete what the hospital has measured.
    const enteredReadings = (await readAll(userId)).filter(({ syncStatus }) => !syncStatus);
    const matches = readings.map(reading => enteredReadings.find(isSame(reading))).filter(match => !!match);
    if (!matches.length) return;
    // The service expects the readings exactly as it has sent them.
    const params = { userId, ...toEntry(...matches) } as never;
    await sendRequest(deleteHPEntry, { params, showLoader: false, timeoutMs: SAVE_TIMEOUT_MS });
    emitHealthProfileChange();
  }

  return async function save({
    userId,
    typed,
    create,
    onStart,
    post,
    corrects = () => true,
  }: SaveOptions<ReadingType>) {
    // A retry keeps the original time, because that identifies a reading which was saved already.
    const reading = sent.current.find(entry => entry.typed === typed)?.reading ?? create();
    onStart?.(reading);
    const isThisReading = isSame(reading);
    const isRetry = sent.current.some(entry => isThisReading(entry.reading));
    if (!isRetry) sent.current = [{ typed, reading }, ...sent.current];
    let isRefused = false;
    async function send() {
      try {
        return selectReadings((await post(reading)) ?? {}).find(isThisReading) ?? reading;
      } catch (error) {
        isRefused = !isTransientError(error as ApiError);
        throw error;
      }
    }
    let saved: Reading;
    try {
      saved = await sendOnce(send, async () => (await readAll(userId)).find(isThisReading), isRetry);
    } catch (error) {
      // Without a response, the reading may be saved. If it was refused, it isn't, and the next attempt gets a new
      // time.
      if (isRefused) forget([reading]);
      throw error;
    }
    const correctedReadings = sent.current
      .map(entry => entry.reading)
      .filter(earlierReading => !isThisReading(earlierReading) && corrects(earlierReading));
    // If this fails, the user can still delete them in the list of all readings.
    if (correctedReadings.length)
      await deleteReadings(userId, correctedReadings).then(
        () => forget(correctedReadings),
        () => {},
      );
    return saved;
  };
}
