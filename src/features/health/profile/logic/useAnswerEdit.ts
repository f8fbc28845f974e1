import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { goBackOrHome } from '@/base/navigation/home';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useStableCallback } from '@/base/navigation/useStableCallback';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { activePatientId } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { postHPEntry, type HealthAnswers, type HealthProfileRecord } from '../../data/readings';
import { emitChange } from '../../logic/changes';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { isSame } from './answers';
import { readRecord, type Change } from './meanwhile';

/** One answer of the health profile, as a screen shows and changes it. */
export interface AnswerKind<Value extends object> {
  name: TextKey;
  from: (record: HealthProfileRecord) => Value;
  /** What is missing before it can be saved; nothing once it is answered. */
  missing: (value: Value) => TextKey | undefined;
  membersOf: (value: Value) => HealthAnswers;
  /** For one to which others add, too: joins a change with the record as it is now. */
  join?: (record: Value, change: Change<Value>) => { answer: Value; noted: readonly string[] };
  /** Closes the screen once the first answer is saved. */
  closesOnFirst?: true;
  /** What reports hear of it. */
  reported?: (value: Value) => Record<string, unknown>;
}

/** Shows an answer of the patient in use, and changes it once it has been read. */
export function useAnswerEdit<Value extends object>(kind: AnswerKind<Value>) {
  const userId = useSelector(activePatientId);
  const { isFocused } = useNavigation();
  const read = useQuery(userId || null, async id => kind.from(await readRecord(id)));
  useOnReturn(read.refetch);
  const [draft, setDraft] = useRestorableState<Change<Value>>(kind.name);
  const [isChecked, setIsChecked] = useState(false);
  /** What others have noted meanwhile, against the "none" of this person. */
  const [noted, setNoted] = useState<readonly string[]>([]);
  const isClosing = useRef(false);
  const known = read.data;
  const value = draft ? draft.answer : known;
  const isAnswered = known !== undefined && !kind.missing(known);
  const isChanged = !!draft && (!!draft.tried || !isSame(draft.answer, draft.began));
  // What is ticked on an open sheet belongs to the answer once that closes.
  const isSheetOpen = useIsWindowOpen();
  const isStillChanging = useStableCallback((sent: Value) => isSheetOpen || draft?.answer !== sent);

  const save = useMutation(async () => {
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

    try {
      let answer = value;
      if (kind.join) {
        // Saving replaces the whole answer, so it has to contain what was told elsewhere meanwhile.
        const record = kind.from(await readRecord(userId));
        const joined = kind.join(record, draft);
        if (joined.noted.length) {
          read.setData(record);
          setDraft({ answer: record, began: record });
          setNoted(joined.noted);
          return 'answer' as const;
        }
        answer = joined.answer;
      }
      setDraft(now => now && { ...now, tried: [...(now.tried ?? []), value] });
      const members = kind.membersOf(answer);
      read.setData(
        kind.from({ ...members, ...(await sendRequest(postHPEntry, { params: { userId, ...members } })) }),
      );
    } catch (error) {
      return entryFailed(error, place);
    }
    // What was changed while this was being saved stays, to be saved next.
    const isMore = isStillChanging(value);
    setDraft(now => (isMore && now ? { answer: now.answer, began: value } : undefined));
    read.refetch();
    successToast(getLocalizedText('HealthProfile.toastHW', { message: screenName }));
    healthProfileSubmitEvent(screenName, kind.reported?.(value));
    emitChange();
    // Somebody may have gone elsewhere before the answer came.
    if (!kind.closesOnFirst || isAnswered || isMore || !isFocused()) return;
    isClosing.current = true;
    goBackOrHome();
  });

  return {
    read,
    value,
    /** Without an answer there is nothing to show but the fields. */
    isEditing: draft !== undefined || !isAnswered,
    /** Somebody is changing an answer that they have seen, and can go back to it. */
    isOpen: draft !== undefined && isAnswered,
    isChanged,
    isSheetOpen,
    /** What is missing, once somebody has tried to save. */
    missing: isChecked && value !== undefined ? kind.missing(value) : undefined,
    noted,
    save,
    /** Whether the screen closes by itself: then it doesn't ask. */
    isClosing: () => isClosing.current,
    change(next?: Value) {
      setDraft(now => next && { ...(now ?? { began: known! }), answer: next });
      setIsChecked(false);
      setNoted([]);
    },
  };
}
