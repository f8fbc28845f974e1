import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useStableCallback } from '@/base/navigation/useStableCallback';
import { activePatientId } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { sendRequest } from '@/server/network/sendRequest';
import { successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { postHPEntry, type HealthAnswers, type HealthProfileRecord } from '../../data/readings';
import { showEntryError, reportInvalidEntry } from '../../logic/entryErrors';
import { emitHealthProfileChange } from '../../logic/healthProfileChanges';
import { isSame } from './answers';
import { readRecord, type PendingChange } from './mergeChoice';

/** Describes one answer of the health profile for the screen that shows and changes it. */
export interface AnswerConfig<Value extends object> {
  name: TextKey;
  from: (record: HealthProfileRecord) => Value;
  /** Returns the error text if something is missing. */
  missing: (value: Value) => TextKey | undefined;
  toEntry: (value: Value) => HealthAnswers;
  /** For answers to which others can add entries: merges a change with the current health profile. */
  merge?: (
    record: Value,
    change: PendingChange<Value>,
  ) => { answer: Value; addedMeanwhile: readonly string[] };
  /** Closes the screen after the first answer was saved. */
  closesOnFirst?: true;
  /** What analytics learns about the answer. */
  toAnalytics?: (value: Value) => Record<string, unknown>;
}

/** Shows an answer of the active patient, and lets the user change it as soon as it's loaded. */
export function useAnswerEdit<Value extends object>(config: AnswerConfig<Value>) {
  const userId = useSelector(activePatientId);
  const { isFocused } = useNavigation();
  const query = useQuery(userId || null, async id => config.from(await readRecord(id)));
  useOnReturn(query.refetch);
  const [draft, setDraft] = useRestorableState<PendingChange<Value>>(config.name);
  const [isChecked, setIsChecked] = useState(false);
  /** The entries that others have added in the meantime, although the user has chosen "none". */
  const [addedMeanwhile, setAddedMeanwhile] = useState<readonly string[]>([]);
  const isClosing = useRef(false);
  const savedValue = query.data;
  const value = draft ? draft.answer : savedValue;
  const isAnswered = savedValue !== undefined && !config.missing(savedValue);
  const isChanged = !!draft && (!!draft.tried || !isSame(draft.answer, draft.began));
  // What the user selects on an open sheet belongs to the answer only after the sheet is closed.
  const isSheetOpen = useIsWindowOpen();
  const isStillChanging = useStableCallback((sentValue: Value) => isSheetOpen || draft?.answer !== sentValue);

  const save = useMutation(async () => {
    if (value === undefined) return;
    const screenName = getLocalizedText(config.name);
    const context = { kind: 'details', screenName } as const;
    const missing = config.missing(value);
    if (missing) {
      setIsChecked(true);
      reportInvalidEntry(getLocalizedText(missing), context);
      return 'answer' as const;
    }
    if (!isChanged) return setDraft(undefined);

    try {
      let answer = value;
      if (config.merge) {
        // Saving replaces the whole answer, so it has to include what others have added in the meantime.
        const record = config.from(await readRecord(userId));
        const merged = config.merge(record, draft);
        if (merged.addedMeanwhile.length) {
          query.setData(record);
          setDraft({ answer: record, began: record });
          setAddedMeanwhile(merged.addedMeanwhile);
          return 'answer' as const;
        }
        answer = merged.answer;
      }
      setDraft(current => current && { ...current, tried: [...(current.tried ?? []), value] });
      const entry = config.toEntry(answer);
      query.setData(
        config.from({ ...entry, ...(await sendRequest(postHPEntry, { params: { userId, ...entry } })) }),
      );
    } catch (error) {
      return showEntryError(error, context);
    }
    // Changes that the user has made during saving stay, so that they can be saved next.
    const hasNewChanges = isStillChanging(value);
    setDraft(current => (hasNewChanges && current ? { answer: current.answer, began: value } : undefined));
    query.refetch();
    successToast(getLocalizedText('HealthProfile.toastHW', { message: screenName }));
    healthProfileSubmitEvent(screenName, config.toAnalytics?.(value));
    emitHealthProfileChange();
    // The user may have left the screen before the response arrived.
    if (!config.closesOnFirst || isAnswered || hasNewChanges || !isFocused()) return;
    isClosing.current = true;
    goBackOrHome();
  });

  return {
    query,
    value,
    /** Without an answer, the screen shows the input fields. */
    isEditing: draft !== undefined || !isAnswered,
    /** The user is changing an existing answer, and can go back to it. */
    canReturnToAnswer: draft !== undefined && isAnswered,
    isChanged,
    isSheetOpen,
    /** What is missing, after an attempt to save. */
    missing: isChecked && value !== undefined ? config.missing(value) : undefined,
    addedMeanwhile,
    save,
    /** Whether the screen is closing by itself. Then it doesn't ask for a confirmation. */
    isClosing: () => isClosing.current,
    change(next?: Value) {
      setDraft(current => next && { ...(current ?? { began: savedValue! }), answer: next });
      setIsChecked(false);
      setAddedMeanwhile([]);
    },
  };
}
