import type { Field } from '../../fields';

/** Lab tests of a visit, by the names that they have in a language. Earlier versions have noted the visit alone. */
export type OrderedTests = string | { visit: string; tests: readonly string[]; language: string };

/** What has been heard of the patient's health. */
export const healthFields = {
  healthProfile: {
    isMixed: true,
    initial: false as unknown,
    sets: { setHealthProfile: 'SET_HEALTH_PROFILE' },
    owner: 'patient',
  },
  healthProfileConfig: {
    initial: [] as unknown[],
    sets: { setHealthProfileConfig: 'SET_HEALTH_PROFILE_CONFIG' },
    owner: 'everyone',
  },
  /** The kinds of cards in the order in which the account likes them. */
  healthCardOrder: {
    initial: [] as string[],
    sets: { setHealthCardOrder: 'SET_HEALTH_CARD_ORDER' },
  },
  hpSummaryData: {
    initial: [] as unknown[],
    sets: { setHPSummaryData: 'SET_HP_SUMMARY_DATA' },
    owner: 'patient',
  },
  /** The lab tests that have been ordered here: their service says it of a visit at most. */
  visitsWithOrderedTests: {
    initial: [] as OrderedTests[],
    sets: { setVisitsWithOrderedTests: 'SET_VISITS_WITH_ORDERED_TESTS' },
    isShared: true,
  },
  /** The records that can be added to the visit whose documents were last opened. */
  records: {
    initial: [] as unknown[],
    sets: { setWaitingRoomRecord: 'SET_WAITINGROOM_RECORD' },
    owner: 'patient',
    isOfRun: true,
  },
} satisfies Record<string, Field>;
