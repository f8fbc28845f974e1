import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useStableCallback } from '@/base/navigation/useStableCallback';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/handle';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { DOUBLE_PRESS_MS } from '@/components/buttons/useDoublePressFilter';
import { useIsWindowOpen } from '@/components/dialogs/windowQueue';
import { useMutation } from '@/server/network/useMutation';
import type { BodyNow } from '../../data/firstQuestions';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { doubtAbout, holdsBack, type Doubt } from '../../logic/doubts';
import { entryFailed, entryRefused, type EntryContext } from '../../logic/entryFaults';
import { isGrown } from '../../logic/useIsGrown';
import {
  allergiesOf,
  answersIn,
  bloodOf,
  isAnswered,
  isSame,
  membersOf,
  risksOf,
  type Answers,
} from './answers';
import { joinedWith, readRecord } from './meanwhile';
import { isBloodComplete, variants, type Step, type Variant } from './steps';
import { useMeasurements, type MeasureKind } from './useMeasurements';
import { useWizardEntries } from './useWizardEntries';

/** The answer isn't taken as it is. */
const REFUSED = 'answer' as const;
type Refused = typeof REFUSED | void;

/** The second press on "skip" means the next question sooner than one on "next": nobody reads it first. */
const SKIP_MS = 500;

/** How the answers stand in the record that others add to. */
const choices = {
  risks: { from: risksOf, none: 'noRisk' },
  allergies: { from: allergiesOf, none: 'noAllergy' },
} as const;
type Tried = { [One in Step]?: Answers[One][] };

interface Given {
  variant: Variant;
  summary: HealthProfileSummary;
  synced?: BodyNow;
  /** Called after the last page. */
  onEnd: () => void;
  /** Called when somebody goes back from the first page. */
  onLeave: () => void;
}

/** Asks one question after the other. Answers live here, so none is lost on the way back and forth. */
export function useWizard({ variant, summary, synced, onEnd, onLeave }: Given) {
  const row = variants[variant];
  const screenName = getLocalizedText('HealthProfileOnboarding.title');
  const [known] = useRestorableState('known answers', () => answersIn(summary, { ...synced }));
  const [pages] = useRestorableState('questions', () => row.pages(known));
  const [answers, setAnswers] = useRestorableState('answers', known);
  const [at, setAt] = useRestorableState('question', () => row.first?.(known) ?? 0);
  const [fault, setFault] = useState<TextKey>();
  /** What is asked about the number of this page. */
  const [doubt, setDoubt] = useState<Doubt>();
  /** What others have noted meanwhile, against a "none". */
  const [noted, setNoted] = useState<readonly string[]>([]);
  /** The answers that the server has, but for those that were `tried` without an answer: it may have either. */
  const [saved, setSaved] = useRestorableState('saved answers', known);
  const tried = useRef<Tried>({});
  const place: EntryContext = { kind: 'questions', screenName, pageRef: row.reportedFrom?.() };
  // The page of the blood group was left before it was refused: whoever goes back there sends it again.
  const forgetBlood = () => setSaved(before => ({ ...before, blood: bloodOf() }));
  const entries = useWizardEntries(place, ({ blood }) => blood && forgetBlood(), row.isOnboarding);
  const measure = useMeasurements(entries.save);
  const navigation = useNavigation();
  const shown = useRef({ at, answers });
  useEffect(() => void (shown.current = { at, answers }), [at, answers]);
  // What is ticked on an open sheet belongs to the answer once that closes.
  const isSheetOpen = useIsWindowOpen();
  const isStillAnswering = useStableCallback(() => isSheetOpen);
  // The next page has the same button: a second press was meant for the page before.
  const turnedAt = useRef(0);
  const hasJustTurned = (ms = DOUBLE_PRESS_MS) => Date.now() - turnedAt.current < ms;
  const step = pages[at]!;
  const isLast = at === pages.length - 1;

  function clear() {
    setFault(undefined);
    setDoubt(undefined);
    setNoted([]);
  }
  function turnPage(from: number) {
    // Somebody may have left the page, or all of them, before the answer came.
    if (!navigation.isFocused() || shown.current.at !== from) return;
    // What was changed while this was being saved is sent by the next press.
    if (isStillAnswering() || !isSame(shown.current.answers[step], answers[step])) return;
    clear();
    turnedAt.current = Date.now();
    if (from === pages.length - 1) onEnd();
    else setAt(from + 1);
  }
  const missing = (key: TextKey) => {
    setFault(key);
    entryRefused(getLocalizedText(key), place);
    return REFUSED;
  };

  function hasSaved(kind: Step) {
    setSaved(before => ({ ...before, [kind]: answers[kind] }));
    tried.current = { ...tried.current, [kind]: undefined };
  }

  async function saveMeasurement(kind: MeasureKind, isSure: boolean) {
    const value = Number(answers[kind]);
    const isSaved = value === Number(saved[kind]) && !tried.current[kind];
    if (!(value > 0) || isSaved) return turnPage(at);
    const state = store.getState();
    const asked = doubtAbout(kind, value, isGrown(accountHolder(state)?.birthDate));
    if (holdsBack(asked, isSure)) {
      setDoubt(asked);
      entryRefused(getLocalizedText('HealthProfile.errorBP'), place);
      return REFUSED;
    }
    const other = kind === 'height' ? 'weight' : 'height';
    // The other number is sent along only if it was entered here too. Otherwise it has a reading of its own.
    const isToldToo = saved[other] !== known[other];
    const numbers = { [other]: isToldToo ? Number(saved[other]) : null, [kind]: value };
    await measure(accountHolderId(state), kind, numbers);
    hasSaved(kind);
    return turnPage(at);
  }
  function saveBlood() {
    if (!isBloodComplete(answers.blood)) return missing('HealthProfile.bloodTypeValidationError');
    const { bloodGroup, rhesusFactor } = answers.blood;
    if (!isSame(answers.blood, saved.blood)) {
      hasSaved('blood');
      entries.saveBehind({ blood: { bloodGroup, ...(rhesusFactor && { rhesusFactor }) } });
    }
    return turnPage(at);
  }
  async function saveChoice(kind: keyof typeof choices) {
    if (!isAnswered(answers[kind])) return missing('HealthProfile.rfError');
    if (!tried.current[kind] && isSame(answers[kind], saved[kind])) return turnPage(at);
    const { from, none } = choices[kind];
    const record = from(await readRecord(accountHolderId(store.getState())));
    const change = { answer: answers[kind], began: saved[kind], tried: tried.current[kind] };
    const joined = joinedWith<string>(record, change);
    if (joined.noted.length) {
      setSaved(before => ({ ...before, [kind]: record }));
      setAnswers(before => ({ ...before, [kind]: record }));
      setNoted(joined.noted);
      return REFUSED;
    }
    await entries.save(membersOf(joined.answer, record, none));
    hasSaved(kind);
    return turnPage(at);
  }

  const checks: Record<Step, (isSure: boolean) => Promise<Refused> | Refused> = {
    height: isSure => saveMeasurement('height', isSure),
    weight: isSure => saveMeasurement('weight', isSure),
    blood: saveBlood,
    risks: () => saveChoice('risks'),
    allergies: () => saveChoice('allergies'),
  };
  /** `isSure` says that the person has confirmed a doubtful number. */
  const next = useMutation(async (isSure: boolean) => {
    if (hasJustTurned()) return undefined;
    try {
      return await checks[step](isSure);
    } catch (error) {
      tried.current = { ...tried.current, [step]: [...(tried.current[step] ?? []), answers[step]] };
      return entryFailed(error, place);
    }
  });

  return {
    step,
    at,
    count: pages.length,
    answers,
    fault,
    doubt,
    noted,
    next,
    nextLabel: isLast ? row.lastLabel : ('HealthProfile.btnNext' as const),
    answer(changed: Partial<Answers>) {
      setAnswers(before => ({ ...before, ...changed }));
      clear();
    },
    /** Goes on without an answer. On the last page an empty entry is sent, by which the profile counts as begun. */
    skip: row.canSkip
      ? () => {
          if (hasJustTurned(SKIP_MS)) return;
          analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_SKIP, screenName });
          if (isLast) entries.saveBehind({});
          turnPage(at);
        }
      : undefined,
    back() {
      clear();
      if (at > 0) setAt(at - 1);
      else onLeave();
    },
  };
}
