import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { goBackOrHome } from '@/base/navigation/home';
import { useKept } from '@/base/navigation/useKept';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import {
  getPatientWiseHPOnboardingData,
  postHPEntry,
  type HealthAnswers,
  type HealthProfileRecord,
} from '../../data/readings';
import { emitBanner, emitChange } from '../../logic/changes';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { isSame } from './answers';

/** One answer of the health profile, as a screen shows and changes it. */
export interface AnswerKind<Value> {
  name: TextKey;
  from: (record: HealthProfileRecord) => Value;
  /** What is missing before it can be saved; nothing once it is answered. */
  missing: (value: Value) => TextKey | undefined;
  membersOf: (value: Value) => HealthAnswers;
  /** Closes the screen after the first answer, without waiting until it is saved. */
  closesOnFirst?: true;
  /** What reports hear of it. */
  reported?: (value: Value) => Record<string, unknown>;
}

/** Shows an answer of the patient in use, and changes it once it has been read. */
export function useAnswerEdit<Value>(kind: AnswerKind<Value>) {
  const userId = useSelector(patientInUse);
  const read = useRead(userId ? { userId, filterValues: [] } : null, async params =>
    kind.from(await ask(getPatientWiseHPOnboardingData, { params })),
  );
  // Saving replaces the whole answer, so it has to contain what was told elsewhere meanwhile.
  useOnReturn(read.readAgain);
  /** The answer as somebody is changing it. */
  const [draft, setDraft] = useKept<Value>(kind.name);
  const [isChecked, setIsChecked] = useState(false);
  /** The last try had no answer: the server may have it or not. */
  const [isUnsure, setIsUnsure] = useState(false);
  const isClosing = useRef(false);
  const known = read.data;
  const value = draft ?? known;
  const isAnswered = known !== undefined && !kind.missing(known);
  const isChanged = draft !== undefined && (isUnsure || !isSame(draft, known));

  const save = useAct(async () => {
    if (value === undefined) return;
    const screenName = getLocalizedText(kind.name);
    const place = { kind: 'details', screenName } as const;
    const missing = kind.missing(value);
    if (missing) {
      setIsChecked(true);
      entryRefused(getLocalizedText(missing), place);
      return 'answer' as const;
    }
    if (!isChanged) return setDraft(undefined);

    const members = kind.membersOf(value);
    const answer = ask(postHPEntry, { params: { userId, ...members } });
    const isLeft = !!kind.closesOnFirst && !isAnswered;
    if (isLeft) {
      isClosing.current = true;
      emitBanner();
      goBackOrHome();
    }
    try {
      read.show(kind.from({ ...members, ...(await answer) }));
    } catch (error) {
      setIsUnsure(true);
      return entryFailed(error, place);
    }
    setIsUnsure(false);
    // What was changed while this was being saved stays, to be saved next.
    setDraft(now => (now === value ? undefined : now));
    read.readAgain();
    successToast(getLocalizedText('HealthProfile.toastHW', { message: screenName }));
    healthProfileSubmitEvent(screenName, kind.reported?.(value));
    emitChange();
  });

  return {
    read,
    value,
    /** Without an answer there is nothing to show but the fields. */
    isEditing: draft !== undefined || !isAnswered,
    /** Somebody is changing an answer that they have seen, and can go back to it. */
    isOpen: draft !== undefined && isAnswered,
    isChanged,
    /** What is missing, once somebody has tried to save. */
    missing: isChecked && value !== undefined ? kind.missing(value) : undefined,
    save,
    /** Whether the screen closes by itself: then it doesn't ask. */
    isClosing: () => isClosing.current,
    change(next?: Value) {
      setDraft(next);
      setIsChecked(false);
    },
  };
}
