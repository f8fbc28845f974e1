import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { dateFormatInParam, dateFormatWithOffset, dateTimeHHmmss } from '@/base/helpers/dates';
import { useKept } from '@/base/navigation/useKept';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { saysNothing, type ApiError } from '@/server/network/send';
import { reasonOf, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { postHPEntry, type HealthProfileViewAll, type Reading } from '../../data/readings';
import { holdsBack } from '../../logic/doubts';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { typedNumber } from '../../logic/readingInput';
import { changeReadings } from './changeReadings';
import { useIsGrown } from '../../logic/useIsGrown';
import { parseCustomDateTime } from './periods';
import type { Vital } from './vital';

const notLater = (moment: Date) => (moment > new Date() ? new Date() : moment);

/** The time that is sent with a reading. Its kind says how exact that is. */
function timeOf({ time }: Vital, takenAt: Date) {
  const times = { chosen: ` ${dateTimeHHmmss(takenAt)}`, now: '', none: ' 00:00' };
  const moment = parseCustomDateTime(dateFormatInParam(takenAt) + times[time], time !== 'none');
  return dateFormatWithOffset(notLater(moment));
}

/** A new reading of the patient in use, taken now unless somebody says otherwise. */
export function useEntry(vital: Vital, onSaved: () => void) {
  const userId = useSelector(patientInUse);
  const [texts, setTexts] = useKept<Record<string, string>>(`new ${vital.title}`, {});
  const [takenAt, setMoment] = useKept(`time of new ${vital.title}`, () => new Date());
  const [isChecked, setIsChecked] = useState(false);
  const [fault, setFault] = useState<string>();
  /** The times of the reading that was sent, until it is known to be saved. */
  const sent = useRef<{ takenAt: Date; timestamp: string }>(undefined);
  // A failed try may have been saved all the same. The page below then reads again, so that nobody enters it twice.
  useEffect(() => () => void (sent.current && emitAction()), []);
  const isGrown = useIsGrown();
  const numbers = Object.fromEntries(vital.fields.map(({ name }) => [name, Number(texts[name])]));
  const empty = vital.fields.find(({ name }) => !numbers[name]);
  const doubt = empty ? undefined : vital.doubtAbout?.(numbers, isGrown);

  /** `isSure` says that the person has confirmed a doubtful number. */
  const save = useAct(async (isSure: boolean) => {
    setIsChecked(true);
    setFault(undefined);
    const name = getLocalizedText(vital.title);
    const place = { kind: 'details', screenName: name } as const;
    if (empty) {
      const error = getLocalizedText(empty.error, { message: getLocalizedText(empty.label) });
      return entryRefused(error, place, vital.reported({}));
    }
    // A doubtful number is shown to the person, but not reported.
    if (holdsBack(doubt, isSure)) return;
    // A repeated try keeps its time, by which a reading is found that was saved already.
    const isAgain = sent.current?.takenAt === takenAt;
    if (!isAgain) sent.current = { takenAt, timestamp: timeOf(vital, takenAt) };
    const { timestamp } = sent.current!;
    const reading = { ...numbers, timestamp };
    const isIt = (other: Reading) =>
      Date.parse(other.timestamp) === Date.parse(timestamp) &&
      vital.valueOf(other) === vital.valueOf(reading);
    const find = (all: HealthProfileViewAll) => vital.listOf(all).find(isIt);
    const typed = Object.entries(numbers).map(([of, number]) => [of, String(number)]);
    const entered = vital.isSentAsText ? { ...Object.fromEntries(typed), timestamp } : reading;
    const post = () =>
      ask(postHPEntry, { params: { userId, ...vital.membersOf(entered) } }) as Promise<HealthProfileViewAll>;
    let saved: Reading | undefined;
    try {
      saved = find(await changeReadings(userId, post, all => !!find(all), isAgain));
    } catch (error) {
      setFault(saysNothing(error as ApiError) ? getLocalizedText('HealthProfile.notSaved') : reasonOf(error));
      return entryFailed(error, place);
    }
    sent.current = undefined;
    healthProfileSubmitEvent(name, vital.reported(saved ?? {}));
    successToast(getLocalizedText('HealthProfile.toastHW', { message: name }));
    emitAction();
    emitBanner();
    emitFeed();
    onSaved();
  });

  return {
    texts,
    takenAt,
    /** Nothing has been measured later than now. */
    setTakenAt: (moment: Date) => setMoment(notLater(moment)),
    save,
    /** Why the last try has failed. The sheet says so itself, since it covers toasts. */
    fault,
    /** Whether the number is missing, once somebody has tried to save. */
    isMissing: ({ name }: Vital['fields'][number]) => isChecked && !numbers[name],
    doubt: isChecked ? doubt : undefined,
    /** Ignores a keystroke that makes no number. */
    type({ name, takes }: Vital['fields'][number], text: string) {
      if (takes(text)) setTexts(before => ({ ...before, [name]: typedNumber(text) }));
    },
  };
}
