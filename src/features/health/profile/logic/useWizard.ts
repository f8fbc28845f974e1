import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { getPatientAge } from '@/base/helpers/patientAge';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useStableCallback } from '@/base/navigation/useStableCallback';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { DOUBLE_PRESS_MS } from '@/components/buttons/useDoublePressFilter';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { useMutation } from '@/server/network/useMutation';
import type { LatestBodyMeasurement } from '../../data/healthOnboarding';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { showEntryError, reportInvalidEntry, type EntryContext } from '../../logic/entryErrors';
import { findTypo, type PossibleTypo } from '../../logic/typos';
import {
  allergiesOf,
  answersFromSummary,
  bloodOf,
  isAnswered,
  isSame,
  toChangedEntry,
  risksOf,
  type Answers,
} from './answers';
import { mergeChoice, readRecord } from './mergeChoice';
import { isBloodComplete, variants, type Step, type Variant } from './steps';
import { useMeasurements, type MeasurementKind } from './useMeasurements';
import { useWizardEntries } from './useWizardEntries';

/** The answer can't be saved as it is. The screen scrolls to the field with this name. */
const REFUSED = 'answer' as const;
type Refused = typeof REFUSED | void;

/** After "skip", a second press counts sooner than after "next", because users who skip don't read the question. */
const SKIP_MS = 500;

/** The answers to which others can add entries, and how the health profile contains them. */
const choiceConfigs = {
  risks: { from: risksOf, none: 'noRisk' },
  allergies: { from: allergiesOf, none: 'noAllergy' },
} as const;
type Attempts = { [Name in Step]?: Answers[Name][] };

interface WizardOptions {
  variant: Variant;
  summary: HealthProfileSummary;
  synced?: LatestBodyMeasurement;
  /** Called after the last page. */
  onEnd: () => void;
  /** Called when the user goes back from the first page. */
  onLeave: () => void;
}

/** Asks one question after another. The answers are kept here, so that none is lost when the user goes back. */
export function useWizard({ variant, summary, synced, onEnd, onLeave }: WizardOptions) {
  const config = variants[variant];
  const screenName = getLocalizedText('HealthProfileOnboarding.title');
  const [initialAnswers] = useRestorableState('known answers', () =>
    answersFromSummary(summary, { ...synced }),
  );
  const [pages] = useRestorableState('questions', () => config.getPages(initialAnswers));
  const [answers, setAnswers] = useRestorableState('answers', initialAnswers);
  const [pageIndex, setPageIndex] = useRestorableState(
    'question',
    () => config.getFirstIndex?.(initialAnswers) ?? 0,
  );
  const [errorKey, setErrorKey] = useState<TextKey>();
  /** A possible typing error in the number on this page. */
  const [typo, setTypo] = useState<PossibleTypo>();
  /** The entries that others have added in the meantime, although the user has chosen "none". */
  const [addedMeanwhile, setAddedMeanwhile] = useState<readonly string[]>([]);
  /**
   * The answers that the server has. It may also have those in `attempts`, which were sent without getting a response.
   */
  const [saved, setSaved] = useRestorableState('saved answers', initialAnswers);
  const attempts = useRef<Attempts>({});
  const context: EntryContext = { kind: 'questions', screenName, pageRef: config.getPreviousScreen?.() };
  // The page of the blood group is left before the server responds. If the server refuses, the answer can be sent
  // again.
  const forgetBlood = () => setSaved(previous => ({ ...previous, blood: bloodOf() }));
  const entries = useWizardEntries(context, ({ blood }) => blood && forgetBlood(), config.isOnboarding);
  const measure = useMeasurements(entries.save);
  const navigation = useNavigation();
  const latest = useRef({ pageIndex, answers });
  useEffect(() => void (latest.current = { pageIndex, answers }), [pageIndex, answers]);
  // What the user selects on an open sheet belongs to the answer only after the sheet is closed.
  const isSheetOpen = useIsWindowOpen();
  const isStillAnswering = useStableCallback(() => isSheetOpen);
  // The next page has the same button. A second press was meant for the previous page.
  const lastTurnTime = useRef(0);
  const hasJustTurned = (ms = DOUBLE_PRESS_MS) => Date.now() - lastTurnTime.current < ms;
  const step = pages[pageIndex]!;
  const isLast = pageIndex === pages.length - 1;

  function clear() {
    setErrorKey(undefined);
    setTypo(undefined);
    setAddedMeanwhile([]);
  }
  function turnPage(fromIndex: number) {
    // The user may have left the page, or all pages, before the response arrived.
    if (!navigation.isFocused() || latest.current.pageIndex !== fromIndex) return;
    // Changes that the user has made during saving are sent with the next press.
    if (isStillAnswering() || !isSame(latest.current.answers[step], answers[step])) return;
    clear();
    lastTurnTime.current = Date.now();
    if (fromIndex === pages.length - 1) onEnd();
    else setPageIndex(fromIndex + 1);
  }
  const rejectMissing = (key: TextKey) => {
    setErrorKey(key);
    reportInvalidEntry(getLocalizedText(key), context);
    return REFUSED;
  };

  function markAsSaved(kind: Step) {
    setSaved(previous => ({ ...previous, [kind]: answers[kind] }));
    attempts.current = { ...attempts.current, [kind]: undefined };
  }

  async function saveMeasurement(kind: MeasurementKind, isConfirmed: boolean) {
    const value = Number(answers[kind]);
    const isSaved = value === Number(saved[kind]) && !attempts.current[kind];
    if (!(value > 0) || isSaved) return turnPage(pageIndex);
    const state = store.getState();
    const possibleTypo = findTypo(kind, value, getPatientAge(accountHolder(state)?.birthDate));
    if (possibleTypo && !isConfirmed) {
      setTypo(possibleTypo);
      reportInvalidEntry(getLocalizedText('HealthProfile.errorBP'), context);
      return REFUSED;
    }
    const other = kind === 'height' ? 'weight' : 'height';
    // The other number is sent along only if it was entered here, too. Otherwise it has its own reading.
    const isOtherEntered = saved[other] !== initialAnswers[other];
    const numbers = { [other]: isOtherEntered ? Number(saved[other]) : null, [kind]: value };
    await measure(accountHolderId(state), kind, numbers);
    markAsSaved(kind);
    return turnPage(pageIndex);
  }
  function saveBlood() {
    if (!isBloodComplete(answers.blood)) return rejectMissing('HealthProfile.bloodTypeValidationError');
    const { bloodGroup, rhesusFactor } = answers.blood;
    if (!isSame(answers.blood, saved.blood)) {
      markAsSaved('blood');
      entries.saveInBackground({ blood: { bloodGroup, ...(rhesusFactor && { rhesusFactor }) } });
    }
    return turnPage(pageIndex);
  }
  async function saveChoice(kind: keyof typeof choiceConfigs) {
    if (!isAnswered(answers[kind])) return rejectMissing('HealthProfile.rfError');
    if (!attempts.current[kind] && isSame(answers[kind], saved[kind])) return turnPage(pageIndex);
    const { from, none } = choiceConfigs[kind];
    const record = from(await readRecord(accountHolderId(store.getState())));
    const change = { answer: answers[kind], began: saved[kind], tried: attempts.current[kind] };
    const merged = mergeChoice<string>(record, change);
    if (merged.addedMeanwhile.length) {
      setSaved(previous => ({ ...previous, [kind]: record }));
      setAnswers(previous => ({ ...previous, [kind]: record }));
      setAddedMeanwhile(merged.addedMeanwhile);
      return REFUSED;
    }
    await entries.save(toChangedEntry(merged.answer, record, none));
    markAsSaved(kind);
    return turnPage(pageIndex);
  }

  const saveStep: Record<Step, (isConfirmed: boolean) => Promise<Refused> | Refused> = {
    height: isConfirmed => saveMeasurement('height', isConfirmed),
    weight: isConfirmed => saveMeasurement('weight', isConfirmed),
    blood: saveBlood,
    risks: () => saveChoice('risks'),
    allergies: () => saveChoice('allergies'),
  };
  /** `isConfirmed` means that the user has confirmed an unusual number. */
  const next = useMutation(async ({ isConfirmed }: { isConfirmed: boolean }) => {
    if (hasJustTurned()) return undefined;
    try {
      return await saveStep[step](isConfirmed);
    } catch (error) {
      attempts.current = { ...attempts.current, [step]: [...(attempts.current[step] ?? []), answers[step]] };
      return showEntryError(error, context);
    }
  });

  return {
    step,
    pageIndex,
    count: pages.length,
    answers,
    errorKey,
    typo,
    addedMeanwhile,
    next,
    nextLabel: isLast ? config.lastLabel : ('HealthProfile.btnNext' as const),
    answer(changes: Partial<Answers>) {
      setAnswers(previous => ({ ...previous, ...changes }));
      clear();
    },
    /** Continues without an answer. On the last page, an empty entry tells the server that the profile was begun. */
    skip: config.canSkip
      ? () => {
          if (hasJustTurned(SKIP_MS)) return;
          analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_SKIP, screenName });
          if (isLast) entries.saveInBackground({});
          turnPage(pageIndex);
        }
      : undefined,
    back() {
      clear();
      if (pageIndex > 0) setPageIndex(pageIndex - 1);
      else onLeave();
    },
  };
}
