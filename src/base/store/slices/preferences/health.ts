import type { Field } from '../../fields';

/** The lab tests that were ordered for an appointment, by their names in one language. */
export interface OrderedTests {
  visit: string;
  tests: readonly string[];
  language: string;
}

/** The patient's health data, as far as the app has stored it. */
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
  /** The order of the health cards that the account holder prefers. */
  healthCardOrder: {
    initial: [] as string[],
    sets: { setHealthCardOrder: 'SET_HEALTH_CARD_ORDER' },
  },
  hpSummaryData: {
    initial: [] as unknown[],
    sets: { setHPSummaryData: 'SET_HP_SUMMARY_DATA' },
    owner: 'patient',
  },
  /** The lab tests that were ordered in this app: their service only knows whether an appointment has any. */
  visitsWithOrderedTests: {
    initial: [] as OrderedTests[],
    sets: { setVisitsWithOrderedTests: 'SET_VISITS_WITH_ORDERED_TESTS' },
    isShared: true,
  },
  /** The records that the patient can add to the appointment whose documents were last opened. */
  records: {
    initial: [] as unknown[],
    sets: { setWaitingRoomRecord: 'SET_WAITINGROOM_RECORD' },
    owner: 'patient',
    isMemoryOnly: true,
  },
} satisfies Record<string, Field>;
