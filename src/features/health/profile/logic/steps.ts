import { DONT_KNOW, STATIC_NAME } from '@/base/constants/health';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { hasEntries, isAnswered, type Answers, type Blood } from './answers';

/** The pages of the first questions, and the question that each asks. */
export const steps = {
  height: STATIC_NAME.HEIGHT,
  weight: STATIC_NAME.WEIGHT,
  blood: STATIC_NAME.BG_TYPE,
  risks: STATIC_NAME.RFs,
  allergies: STATIC_NAME.ALLERGIES,
} as const;
export type Step = keyof typeof steps;
const everyStep = Object.keys(steps) as Step[];

const isKnown: Record<Step, (answers: Answers) => boolean> = {
  height: ({ height }) => !!height,
  weight: ({ weight }) => !!weight,
  blood: ({ blood }) => !!(blood.bloodGroup || blood.rhesusFactor),
  risks: ({ risks }) => isAnswered(risks),
  allergies: ({ allergies }) => isAnswered(allergies),
};

/** Who is asked: somebody new, somebody who completes the profile, or somebody who waits for a doctor. */
export type Variant = 'firstTime' | 'completion' | 'waitingRoom';

interface VariantRow {
  /** The button of the last page. */
  lastLabel: TextKey;
  canSkip?: true;
  /** From where somebody has come, in reports. */
  reportedFrom?: () => string;
  /** The service is told that these are the first questions. */
  isOnboarding?: true;
  pages: (known: Answers) => readonly Step[];
  /** The index of the page to begin with. */
  first?: (known: Answers) => number;
}

/** The pages of the waiting room. There "none" counts as open, since the doctor is about to ask. */
const forDoctor: readonly Step[] = ['blood', 'risks', 'allergies'];
const isTold = (step: Step, known: Answers) => {
  if (step === 'risks' || step === 'allergies') return hasEntries(known[step]);
  return isKnown[step](known);
};

export const variants: Record<Variant, VariantRow> = {
  firstTime: {
    lastLabel: 'HealthProfile.done',
    canSkip: true,
    isOnboarding: true,
    reportedFrom: () => getLocalizedText('HealthProfile.landingPage'),
    pages: () => everyStep,
  },
  completion: {
    lastLabel: 'HealthProfile.done',
    isOnboarding: true,
    pages(known) {
      const missing = everyStep.filter(step => !isKnown[step](known));
      return missing.length ? missing : everyStep.slice(0, 1);
    },
  },
  waitingRoom: {
    lastLabel: 'CompleteProfile.Submit',
    reportedFrom: () => 'WaitingRoom',
    pages: () => forDoctor,
    first: known =>
      Math.max(
        0,
        forDoctor.findIndex(step => !isTold(step, known)),
      ),
  },
};

/** "Don't know" needs no factor. */
export const isBloodComplete = ({ bloodGroup, rhesusFactor }: Blood) =>
  bloodGroup === DONT_KNOW || !!(bloodGroup && rhesusFactor);
