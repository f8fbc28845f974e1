import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { dateFormatWithOffset } from '@/base/helpers/dates';
import { useKept } from '@/base/navigation/useKept';
import { store } from '@/base/store/handle';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { getOnboardingSync, type BodyNow } from '../../data/firstQuestions';
import type { HealthProfileSummary } from '../../data/healthProfile';
import { entryFailed, entryRefused, type Place } from '../../logic/entryFaults';
import { PATIENCE_MS, sendOnce } from '../../logic/sendOnce';
import { answersIn, isAnswered, isSame, membersOf, type Answers } from './answers';
import { isBloodComplete, isPlausible, variants, type Step, type Variant } from './steps';
import { useWizardEntries } from './useWizardEntries';

interface Given {
  variant: Variant;
  summary: HealthProfileSummary;
  synced?: BodyNow;
  /** All pages are done. */
  onEnd: () => void;
  /** There is no page before this one. */
  onLeave: () => void;
}

/** Asks one question after the other. Answers live here, so none is lost on the way back and forth. */
export function useWizard({ variant, summary, synced, onEnd, onLeave }: Given) {
  const row = variants[variant];
  const screenName = getLocalizedText('HealthProfileOnboarding.title');
  const [known] = useState(() => answersIn(summary, { ...synced }));
  const [pages] = useKept('questions', () => row.pages(known));
  const [answers, setAnswers] = useKept('answers', known);
  const [at, setAt] = useKept('question', () => row.first?.(known) ?? 0);
  const [fault, setFault] = useState<TextKey>();
  /** What the server has by now. */
  const saved = useRef<Answers>(known);
  /** The measurement that was sent last. */
  const tried = useRef<[kind: string, value: number]>(undefined);
  const place: Place = { kind: 'questions', screenName, pageRef: row.reportedFrom?.() };
  const entries = useWizardEntries(place, row.isOnboarding);
  const navigation = useNavigation();
  const page = useRef(at);
  useEffect(() => void (page.current = at), [at]);
  const step = pages[at]!;
  const isLast = at === pages.length - 1;

  function turn(from: number) {
    // Somebody may have left the page, or all of them, before the answer came.
    if (!navigation.isFocused() || page.current !== from) return;
    setFault(undefined);
    if (from === pages.length - 1) onEnd();
    else setAt(from + 1);
  }
  const missing = (key: TextKey) => {
    setFault(key);
    entryRefused(getLocalizedText(key), place);
  };

  async function measured(kind: 'height' | 'weight') {
    const value = Number(answers[kind]);
    const isNew = value > 0 && value !== Number(saved.current[kind]);
    if (isNew && !isPlausible(kind, value)) return missing('HealthProfile.errorBP');
    if (isNew) {
      const other = kind === 'height' ? 'weight' : 'height';
      const timestamp = dateFormatWithOffset(new Date());
      // What was measured at another time isn't measured again.
      const isToldToo = saved.current[other] !== known[other];
      const reading = { [kind]: value, [other]: isToldToo ? Number(saved.current[other]) : null, timestamp };
      const look = async () => {
        const { primaryUserId: userId } = store.getState().userReducer.loggedInUser;
        const now = await ask(getOnboardingSync, { params: { userId }, patience: PATIENCE_MS });
        return now[kind] === value || undefined;
      };
      const isAgain = isSame(tried.current, [kind, value]);
      tried.current = [kind, value];
      await sendOnce(() => entries.save({ bodyMeasurement: [reading] }).then(() => true), look, isAgain);
      saved.current = { ...saved.current, [kind]: answers[kind] };
    }
    return turn(at);
  }
  function blood() {
    if (!isBloodComplete(answers.blood)) return missing('HealthProfile.bloodTypeValidationError');
    const { bloodGroup, rhesusFactor } = answers.blood;
    if (!isSame(answers.blood, saved.current.blood)) {
      saved.current = { ...saved.current, blood: answers.blood };
      entries.saveBehind({ blood: { bloodGroup, ...(rhesusFactor && { rhesusFactor }) } });
    }
    return turn(at);
  }
  async function chosen(kind: 'risks' | 'allergies') {
    const now = answers[kind];
    if (!isAnswered(now)) return missing('HealthProfile.rfError');
    if (!isSame(now, saved.current[kind])) {
      await entries.save(
        kind === 'risks'
          ? membersOf(answers.risks, saved.current.risks, 'noRisk')
          : membersOf(answers.allergies, saved.current.allergies, 'noAllergy'),
      );
      saved.current = { ...saved.current, [kind]: now };
    }
    return turn(at);
  }

  const checks: Record<Step, () => Promise<void> | void> = {
    height: () => measured('height'),
    weight: () => measured('weight'),
    blood,
    risks: () => chosen('risks'),
    allergies: () => chosen('allergies'),
  };
  const next = useAct(async () => {
    try {
      await checks[step]();
    } catch (error) {
      entryFailed(error, place);
    }
  });

  return {
    step,
    at,
    count: pages.length,
    answers,
    fault,
    next,
    nextLabel: isLast ? row.lastLabel : ('HealthProfile.btnNext' as const),
    answer(changed: Partial<Answers>) {
      setAnswers(before => ({ ...before, ...changed }));
      setFault(undefined);
    },
    /** Goes on without an answer. Whoever skips to the end has begun the profile all the same. */
    skip: row.canSkip
      ? () => {
          analyticsHealthProfile(GA_HEALTH_PROFILE.HP_SKIP, { screenName });
          if (isLast) entries.saveBehind({});
          turn(at);
        }
      : undefined,
    back() {
      setFault(undefined);
      if (at > 0) setAt(at - 1);
      else onLeave();
    },
  };
}
