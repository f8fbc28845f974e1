import { DONT_KNOW, STATIC_NAME } from '@/base/constants/health';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { hasEntries, isAnswered, type Answers, type Blood } from './answers';

/** The pages of the first questions, with the name of the question on each. */
export const steps = {
  height: STATIC_NAME.HEIGHT,
  weight: STATIC_NAME.WEIGHT,
  blood: STATIC_NAME.BG_TYPE,
  risks: STATIC_NAME.RFs,
  allergies: STATIC_NAME.ALLERGIES,
} as const;
export type Step = keyof typeof steps;
const allSteps = Object.keys(steps) as Step[];

const isStepAnswered: Record<Step, (answers: Answers) => boolean> = {
  height: ({ height }) => !!height,
  weight: ({ weight }) => !!weight,
  blood: ({ blood }) => !!(blood.bloodGroup || blood.rhesusFactor),
  risks: ({ risks }) => isAnswered(risks),
  allergies: ({ allergies }) => isAnswered(allergies),
};

/** Who answers: a new user, a user who completes the profile, or a patient who is waiting for a doctor. */
export type Variant = 'firstTime' | 'completion' | 'waitingRoom';

interface VariantConfig {
  /** The label of the button on the last page. */
  lastLabel: TextKey;
  canSkip?: true;
  /** The name of the previous screen, for analytics. */
  getPreviousScreen?: () => string;
  /** Tells the service that these are the first questions. */
  isOnboarding?: true;
  getPages: (answers: Answers) => readonly Step[];
  /** Returns the index of the page that is shown first. */
  getFirstIndex?: (answers: Answers) => number;
}

/** The pages in the waiting room. There "none" counts as unanswered, because the doctor is about to ask. */
const waitingRoomSteps: readonly Step[] = ['blood', 'risks', 'allergies'];
const hasEntry = (step: Step, answers: Answers) => {
  if (step === 'risks' || step === 'allergies') return hasEntries(answers[step]);
  return isStepAnswered[step](answers);
};

export const variants: Record<Variant, VariantConfig> = {
  firstTime: {
    lastLabel: 'HealthProfile.done',
    canSkip: true,
    isOnboarding: true,
    getPreviousScreen: () => getLocalizedText('HealthProfile.landingPage'),
    getPages: () => allSteps,
  },
  completion: {
    lastLabel: 'HealthProfile.done',
    isOnboarding: true,
    getPages(answers) {
      const missing = allSteps.filter(step => !isStepAnswered[step](answers));
      return missing.length ? missing : allSteps.slice(0, 1);
    },
  },
  waitingRoom: {
    lastLabel: 'CompleteProfile.Submit',
    getPreviousScreen: () => 'WaitingRoom',
    getPages: () => waitingRoomSteps,
    getFirstIndex: answers =>
      Math.max(
        0,
        waitingRoomSteps.findIndex(step => !hasEntry(step, answers)),
      ),
  },
};

/** The answer "Don't know" needs no rhesus factor. */
export const isBloodComplete = ({ bloodGroup, rhesusFactor }: Blood) =>
  bloodGroup === DONT_KNOW || !!(bloodGroup && rhesusFactor);
