import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { capitalizeName } from '@/base/helpers/capitals';
import { dateFormatInParam, dateFormatWithOffset } from '@/base/helpers/dates';
import { getPatientAge } from '@/base/helpers/patientAge';
import { usePeriodicValue } from '@/base/navigation/usePeriodicValue';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { familyMemberById, activePatientId, activeProfile } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { serverNow } from '@/server/network/clock';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { informationToast, getErrorText, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { postHPEntry, type HealthProfileViewAll, type Reading } from '../../data/readings';
import { showEntryError, reportInvalidEntry } from '../../logic/entryErrors';
import { emitAction, emitHealthProfileChange } from '../../logic/healthProfileChanges';
import { normalizeNumber } from '../../logic/readingInput';
import { useCorrectableReadings } from '../../logic/useCorrectableReadings';
import { getReadingTime, type SelectedTime } from './getReadingTime';
import type { Vital } from './vitalTypes';

const MINUTE_MS = 60_000;

interface NewReadingOptions {
  onSaved: () => void;
  /**
   * The meaning of a dangerous reading, and what to do. The sheet shows it while the reading is being saved. Afterwards a
   * message repeats it, because users of a screen reader wouldn't notice it on the page.
   */
  getWarning: (reading: Reading) => string | undefined;
}

/** Enters a new reading for the active patient. Its time is that of saving, unless the user chooses another one. */
export function useNewReading(vital: Vital, { onSaved, getWarning }: NewReadingOptions) {
  const userId = useSelector(activePatientId);
  const [texts, setTexts] = useRestorableState<Record<string, string>>(`new ${vital.title}`, {});
  const [chosenTime, setChosenTime] = useRestorableState<SelectedTime>(`time of new ${vital.title}`, {});
  const now = usePeriodicValue(serverNow, MINUTE_MS);
  const [isChecked, setIsChecked] = useState(false);
  const [errorText, setErrorText] = useState<string>();
  /** The reading of the last attempt to save, and the input for it. */
  const [attempt, setAttempt] = useState<{ typed: string; reading: Reading }>();
  const saveReading = useCorrectableReadings(vital);
  const age = getPatientAge(useSelector(activeProfile)?.birthDate);
  const numbers = Object.fromEntries(vital.fields.map(({ name }) => [name, Number(texts[name])]));
  const emptyField = vital.fields.find(({ name }) => !numbers[name]);
  const typo = emptyField ? undefined : vital.findTypo?.(texts, age);
  const typed = JSON.stringify([numbers, chosenTime]);

  const latestInput = useRef(typed);
  useEffect(() => void (latestInput.current = typed), [typed]);
  const isOpen = useRef(true);
  /** The last attempt has failed, but the reading may have been saved anyway. */
  const isUncertain = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
      // The page below reads the data again, so that the user doesn't enter the reading twice.
      if (isUncertain.current) emitAction();
    };
  }, []);

  /** `isConfirmed` means that the user has confirmed an unusual number. Returns the name of a field with an error. */
  const save = useMutation(async ({ isConfirmed }: { isConfirmed: boolean }) => {
    setIsChecked(true);
    setErrorText(undefined);
    const name = getLocalizedText(vital.title);
    const context = { kind: 'details', screenName: name } as const;
    if (emptyField) {
      const error = getLocalizedText(emptyField.error, { message: getLocalizedText(emptyField.label) });
      reportInvalidEntry(error, context, vital.toAnalytics({}));
      return emptyField.name;
    }
    // The user sees that a number may be mistyped, but this isn't reported.
    if (typo && !isConfirmed) return vital.fields.at(-1)!.name;
    const textEntries = Object.entries(numbers).map(([field, number]) => [field, String(number)]);
    const textValues = vital.isSentAsText ? Object.fromEntries(textEntries) : {};
    let saved: Reading;
    try {
      saved = await saveReading({
        userId,
        typed,
        create: () => ({
          ...numbers,
          timestamp: dateFormatWithOffset(getReadingTime(chosenTime, serverNow(), vital.time === 'none')),
        }),
        onStart: reading => setAttempt({ typed, reading }),
        post: reading =>
          sendRequest(postHPEntry, {
            params: { userId, ...vital.toEntry({ ...reading, ...textValues }) },
          }) as Promise<HealthProfileViewAll>,
      });
      isUncertain.current = false;
    } catch (error) {
      isUncertain.current = true;
      if (!isOpen.current) emitAction();
      setErrorText(
        isTransientError(error as ApiError)
          ? getLocalizedText('HealthProfile.notSaved')
          : getErrorText(error),
      );
      showEntryError(error, context);
      return undefined;
    }
    healthProfileSubmitEvent(name, vital.toAnalytics(saved));
    emitHealthProfileChange();
    // If the user has corrected the reading in the meantime, the correction isn't saved yet. The next "add" replaces
    // this one.
    if (latestInput.current !== typed) return undefined;
    // By now, the page may show another family member.
    const state = store.getState();
    const patient = userId !== activePatientId(state) && familyMemberById(userId)(state)?.name?.[0]?.text;
    const message = getLocalizedText('HealthProfile.toastHW', {
      message: joinLabels(name, patient && capitalizeName(patient)),
    });
    const warning = getWarning(saved);
    // A warning about a danger must not look like a success.
    if (warning) informationToast(`${message}. ${warning}`);
    else successToast(message);
    if (isOpen.current) onSaved();
    return undefined;
  });

  return {
    texts,
    isBegun: Object.values(texts).some(text => text),
    now: new Date(now),
    takenAt: getReadingTime(chosenTime, now),
    /** Today is the default. If the user chooses today but no time, the reading still gets the time of saving. */
    chooseDay(day: Date) {
      const isToday = dateFormatInParam(day) === dateFormatInParam(now);
      setChosenTime(({ time }) => (isToday && !time ? {} : { day: day.getTime(), time }));
    },
    /** The time belongs to the day that the sheet shows. */
    chooseTime: (time: Date) => setChosenTime({ day: time.getTime(), time: time.getTime() }),
    save,
    /** Why the last attempt has failed. The sheet shows this text itself, because it covers toasts. */
    errorText,
    /** What to do about a dangerous reading, even if it can't be saved. Disappears when the user corrects the reading. */
    warning: attempt?.typed === typed ? getWarning(attempt.reading) : undefined,
    /** Whether the field is still empty after an attempt to save. */
    isMissing: ({ name }: Vital['fields'][number]) => isChecked && !numbers[name],
    typo: isChecked ? typo : undefined,
    /** Ignores input that isn't a number. */
    enterText({ name, accepts }: Vital['fields'][number], text: string) {
      if (accepts(text)) setTexts(previous => ({ ...previous, [name]: normalizeNumber(text) }));
    },
  };
}
