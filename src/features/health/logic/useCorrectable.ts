import { useRef } from 'react';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import {
  deleteHPEntry,
  getHPViewAllData,
  type HealthProfileEntry,
  type HealthProfileViewAll,
  type Reading,
} from '../data/readings';
import { emitChange } from './changes';
import { SAVING_MS, sendOnce } from './sendOnce';

/** How readings of a kind are found in the record. */
interface Kind {
  listOf: (all: HealthProfileViewAll) => readonly Reading[];
  /** All that was measured. */
  valueOf(reading: Reading): string;
  /** What is taken away for these readings. */
  membersOf(...readings: readonly Reading[]): Partial<HealthProfileEntry>;
}

interface Entered<One extends Reading> {
  userId: string;
  /** All that the person has entered. The same again is a repeated try. */
  typed: string;
  /** The reading, with the time that it has now. */
  make: () => One;
  /** Gives what has changed in the record, if the service says so. */
  post: (reading: One) => Promise<HealthProfileViewAll | void>;
  /** Which of the readings before it this one corrects: all of them unless it says otherwise. */
  corrects?: (before: One) => boolean;
}

/** Some services keep no milliseconds. */
const secondOf = ({ timestamp }: Reading) => Math.floor(Date.parse(timestamp) / 1000);

/**
 * Saves readings that somebody may still correct: each arrives once, and a corrected one takes the place of those before
 * it, whether their answers came or not.
 */
export function useCorrectable<One extends Reading>({ listOf, valueOf, membersOf }: Kind) {
  /** What the record may have of this, the last one first. */
  const sent = useRef<readonly { typed: string; reading: One }[]>([]);

  const isSame = (one: Reading) => (other: Reading) =>
    secondOf(one) === secondOf(other) && valueOf(one) === valueOf(other);

  const forget = (readings: readonly One[]) =>
    void (sent.current = sent.current.filter(({ reading }) => !readings.includes(reading)));

  async function readAll(userId: string) {
    const asked = { params: { userId }, showLoader: false, timeoutMs: SAVING_MS };
    return listOf(await sendRequest(getHPViewAllData, asked));
  }

  async function takeBack(userId: string, wrong: readonly Reading[]) {
    // What the hospital has measured is never ours to take away.
    const own = (await readAll(userId)).filter(({ syncStatus }) => !syncStatus);
    const there = wrong.map(one => own.find(isSame(one))).filter(one => !!one);
    if (!there.length) return;
    // The service wants them exactly as it gives them.
    const params = { userId, ...membersOf(...there) } as never;
    await sendRequest(deleteHPEntry, { params, showLoader: false, timeoutMs: SAVING_MS });
    emitChange();
  }

  return async function save({ userId, typed, make, post, corrects = () => true }: Entered<One>) {
    // A repeated try keeps its time, by which it is found if it was saved already.
    const reading = sent.current.find(one => one.typed === typed)?.reading ?? make();
    const isIt = isSame(reading);
    const isAgain = sent.current.some(one => isIt(one.reading));
    if (!isAgain) sent.current = [{ typed, reading }, ...sent.current];
    let isRefused = false;
    async function send() {
      try {
        return listOf((await post(reading)) ?? {}).find(isIt) ?? reading;
      } catch (error) {
        isRefused = !isTransientError(error as ApiError);
        throw error;
      }
    }
    let saved: Reading;
    try {
      saved = await sendOnce(send, async () => (await readAll(userId)).find(isIt), isAgain);
    } catch (error) {
      // Without an answer it may be in the record. A refused one isn't, and the next try has a time of its own.
      if (isRefused) forget([reading]);
      throw error;
    }
    const wrong = sent.current.map(one => one.reading).filter(one => !isIt(one) && corrects(one));
    // If this fails, the person can still delete them in the list of all readings.
    if (wrong.length)
      await takeBack(userId, wrong).then(
        () => forget(wrong),
        () => {},
      );
    return saved;
  };
}
