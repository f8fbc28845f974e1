import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { capitalizeName } from '@/base/helpers/capitals';
import { dateFormatInParam, dateFormatWithOffset } from '@/base/helpers/dates';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { familyMemberById, activePatientId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { informationToast, getErrorText, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { postHPEntry, type HealthProfileViewAll, type Reading } from '../../data/readings';
import { emitAction, emitChange } from '../../logic/changes';
import { holdsBack } from '../../logic/doubts';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { typedNumber } from '../../logic/readingInput';
import { useCorrectable } from '../../logic/useCorrectable';
import { useIsGrown } from '../../logic/useIsGrown';
import { takenAt, type Chosen } from './takenAt';
import type { Vital } from './vital';

const MINUTE_MS = 60_000;

interface Told {
  onSaved: () => void;
  /** What a dangerous reading means, and what to do. Who only hears the page wouldn't notice it there. */
  warningAbout: (reading: Reading) => string | undefined;
}

/** A new reading of the patient in use, taken at the moment of "add" unless somebody says otherwise. */
export function useEntry(vital: Vital, { onSaved, warningAbout }: Told) {
  const userId = useSelector(activePatientId);
  const [texts, setTexts] = useRestorableState<Record<string, string>>(`new ${vital.title}`, {});
  const [chosen, setChosen] = useRestorableState<Chosen>(`time of new ${vital.title}`, {});
  const now = usePeriodicValue(serverNow, MINUTE_MS);
  const [isChecked, setIsChecked] = useState(false);
  const [fault, setFault] = useState<string>();
  const saveOnce = useCorrectable(vital);
  const isGrown = useIsGrown();
  const numbers = Object.fromEntries(vital.fields.map(({ name }) => [name, Number(texts[name])]));
  const empty = vital.fields.find(({ name }) => !numbers[name]);
  const doubt = empty ? undefined : vital.doubtAbout?.(numbers, isGrown);
  const typed = JSON.stringify([numbers, chosen]);

  const latest = useRef(typed);
  useEffect(() => void (latest.current = typed), [typed]);
  const isOpen = useRef(true);
  /** The last try has failed, and may have been saved all the same. */
  const isUnsure = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      // The page below then reads again, so that nobody enters it twice.
      if (isUnsure.current) emitAction();
    };
  }, []);

  /** `isSure` says that the person has confirmed a doubtful number. Gives the field that is wrong. */
  const save = useMutation(async (isSure: boolean) => {
    setIsChecked(true);
    setFault(undefined);
    const name = getLocalizedText(vital.title);
    const place = { kind: 'details', screenName: name } as const;
    if (empty) {
      const error = getLocalizedText(empty.error, { message: getLocalizedText(empty.label) });
      entryRefused(error, place, vital.reported({}));
      return empty.name;
    }
    // A doubtful number is shown to the person, but not reported.
    if (holdsBack(doubt, isSure)) return vital.fields.at(-1)!.name;
    const asText = Object.entries(numbers).map(([of, number]) => [of, String(number)]);
    const sent = vital.isSentAsText ? Object.fromEntries(asText) : {};
    let saved: Reading;
    try {
      saved = await saveOnce({
        userId,
        typed,
        make: () => ({
          ...numbers,
          timestamp: dateFormatWithOffset(takenAt(chosen, serverNow(), vital.time === 'none')),
        }),
        post: reading =>
          sendRequest(postHPEntry, {
            params: { userId, ...vital.membersOf({ ...reading, ...sent }) },
          }) as Promise<HealthProfileViewAll>,
      });
      isUnsure.current = false;
    } catch (error) {
      isUnsure.current = true;
      if (!isOpen.current) emitAction();
      setFault(
        isTransientError(error as ApiError)
          ? getLocalizedText('HealthProfile.notSaved')
          : getErrorText(error),
      );
      entryFailed(error, place);
      return undefined;
    }
    healthProfileSubmitEvent(name, vital.reported(saved));
    emitChange();
    // What was corrected while it was being saved isn't saved yet: the next "add" puts it in the place of this one.
    if (latest.current !== typed) return undefined;
    // By now the page may be about somebody else of the family.
    const state = store.getState();
    const patient = userId !== activePatientId(state) && familyMemberById(userId)(state)?.name?.[0]?.text;
    const message = getLocalizedText('HealthProfile.toastHW', {
      message: joinLabels(name, patient && capitalizeName(patient)),
    });
    const warning = warningAbout(saved);
    // A danger isn't told in the colour of a success.
    if (warning) informationToast(`${message}. ${warning}`);
    else successToast(message);
    if (isOpen.current) onSaved();
    return undefined;
  });

  return {
    texts,
    isBegun: Object.values(texts).some(text => text),
    now: new Date(now),
    takenAt: takenAt(chosen, now),
    /** Today is what nobody has to choose: left open, it goes on with the clock. */
    chooseDay(day: Date) {
      const isToday = dateFormatInParam(day) === dateFormatInParam(now);
      setChosen(({ time }) => (isToday && !time ? {} : { day: day.getTime(), time }));
    },
    /** It belongs to the day that the sheet shows. */
    chooseTime: (time: Date) => setChosen({ day: time.getTime(), time: time.getTime() }),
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
