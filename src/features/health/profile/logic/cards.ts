/*
 * Describes the cards of the health profile and answers questions about a record with them. Each
 * entry in `cards` has its texts, its look, its route and an `isFilled` test, and `isBlank` runs
 * all these tests, so a new card counts there without further changes. `sortCards` turns a saved
 * order into a full list of known kinds, which `moveUp` can then rearrange.
 */
import { STATIC_NAME } from '@/base/constants/health';
import type { RouteName } from '@/base/navigation/routes';
import { HealthProfileIcons } from '@/base/pictures/healthImages';
import type { Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';
import type { HealthProfileRecord } from '../../data/readings';
import type { CardBackground } from '../components/DashboardCard';

export interface CardConfig {
  /** The key in `ViewConfig`, which says whether the card is visible. */
  key: string;
  title: TextKey;
  /** Shown if the patient has no data. */
  description: TextKey;
  icon: Picture;
  background: CardBackground;
  /** The screen with the details. */
  route: RouteName;
  /**
   * Decides from the whole record, because the answers for risks and allergies are spread over
   * several of its fields.
   */
  isFilled: (record: HealthProfileRecord) => boolean;
}

/**
 * A missing list counts as empty, so callers can pass optional fields as they are.
 */
const hasAny = (...lists: (readonly unknown[] | undefined)[]) => lists.some(list => list?.length);

/** The parts of a health profile, in their original order. */
export const cards = {
  blood: {
    key: STATIC_NAME.BG_NAME,
    title: 'HealthSummary.bloodGroup',
    description: 'HealthProfile.addBlood',
    icon: HealthProfileIcons.BLOOD,
    background: 'rose',
    route: 'BloodGroupDetails',
    // A rhesus factor without a blood group doesn't fill the card.
    isFilled: ({ blood }) => !!blood?.bloodGroup,
  },
  risks: {
    key: STATIC_NAME.RFs,
    title: 'HealthProfile.risks',
    description: 'HealthProfile.addRisks',
    icon: HealthProfileIcons.RISKS,
    background: 'peach',
    route: 'RiskFactorDetails',
    // "None" is an answer too, so it fills the card although all lists are empty.
    isFilled: ({ riskFactors, pastSurgeries, otherRiskFactors, noRisk }) =>
      !!noRisk || hasAny(riskFactors, pastSurgeries, otherRiskFactors),
  },
  allergies: {
    key: 'allergies',
    title: 'HealthProfile.allergies',
    description: 'HealthProfile.addAllergies',
    icon: HealthProfileIcons.ALLERGIES,
    background: 'cream',
    route: 'AllergiesDetails',
    isFilled: ({ foodAllergies, medicationAllergies, otherAllergies, noAllergy }) =>
      !!noAllergy || hasAny(foodAllergies, medicationAllergies, otherAllergies),
  },
  body: {
    key: 'bodyMeasurement',
    title: 'HealthProfile.body',
    description: 'HealthProfile.addBody',
    icon: HealthProfileIcons.BODY,
    background: 'sky',
    route: 'BodyMeasurementDetails',
    isFilled: ({ bodyMeasurement }) => hasAny(bodyMeasurement),
  },
  pressure: {
    key: 'bloodPressure',
    title: 'HealthProfile.pressure',
    description: 'HealthProfile.addPressure',
    icon: HealthProfileIcons.PRESSURE,
    background: 'rose',
    route: 'BloodPressureDetails',
    isFilled: ({ bloodPressure }) => hasAny(bloodPressure),
  },
  glucose: {
    key: 'glucoseLevel',
    title: 'HealthProfile.glucose',
    description: 'HealthProfile.addGlucose',
    icon: HealthProfileIcons.GLUCOSE,
    background: 'mint',
    route: 'GlucoseDetails',
    // The latest readings are an object, so its keys are counted. Without any readings there are
    // no keys, and the card isn't filled.
    isFilled: ({ glucoseLevel }) => hasAny(Object.keys(glucoseLevel?.latestGlucose ?? {})),
  },
  lipids: {
    key: 'lipidProfile',
    title: 'HealthProfile.lipids',
    description: 'HealthProfile.addLipids',
    icon: HealthProfileIcons.LIPIDS,
    background: 'sand',
    route: 'LipidProfileDetails',
    isFilled: ({ lipidProfile }) => hasAny(Object.keys(lipidProfile?.latestLipid ?? {})),
  },
} as const satisfies Record<string, CardConfig>;
/**
 * A saved order consists of these keys. If one is renamed, `sortCards` drops the old name and puts
 * the card after the sorted ones.
 */
export type CardKind = keyof typeof cards;

/** Returns all cards: first those that the user has sorted, then the others. */
export const sortCards = (savedOrder: readonly string[]) =>
  [...new Set([...savedOrder, ...Object.keys(cards)])].filter((kind): kind is CardKind => kind in cards);

/** Swaps a card with the one above. */
export const moveUp = (order: CardKind[], kind: CardKind) => {
  // The index is 0 for the top card and -1 for a kind that isn't in the list. Both return the same
  // array. For `allergies` in blood, risks, allergies the index is 2, so the result is blood,
  // allergies, risks.
  const index = order.indexOf(kind);
  return index < 1
    ? order
    : [...order.slice(0, index - 1), kind, order[index - 1]!, ...order.slice(index + 1)];
};

/**
 * `every` is true for an empty list, so the length is checked first. A reading without
 * `syncStatus` doesn't count as coming from a laboratory.
 */
const fromLaboratory = (readings: readonly { syncStatus?: boolean }[]) =>
  readings.length > 0 && readings.every(({ syncStatus }) => syncStatus === true);

/** Whether nothing is known about the patient. */
export const isBlank = (record: HealthProfileRecord) =>
  !Object.values(cards).some(({ isFilled }) => isFilled(record));

/** Whether all data comes from a laboratory. Then the patient hasn't begun the profile. */
export function showNHPBanner(record: HealthProfileRecord) {
  // The latest readings are taken out, so that only the other properties are checked for their
  // `syncStatus`.
  const { latestGlucose: _, ...glucose } = record.glucoseLevel ?? {};
  const { latestLipid: __, ...lipids } = record.lipidProfile ?? {};
  // Missing readings end up as empty lists, which `fromLaboratory` rejects, so a blank record gets
  // no banner.
  const kinds = [record.bodyMeasurement, record.bloodPressure, Object.values(glucose), Object.values(lipids)];
  const answers = [
    record.riskFactors,
    record.pastSurgeries,
    record.otherRiskFactors,
    record.foodAllergies,
    record.medicationAllergies,
    record.otherAllergies,
  ];
  // Either of the two is enough to hide the banner, unlike on the blood card, where only the group
  // counts.
  const { bloodGroup, rhesusFactor } = record.blood ?? {};
  return (
    kinds.some(readings => fromLaboratory(readings ?? [])) &&
    !hasAny(...answers) &&
    !bloodGroup &&
    !rhesusFactor
  );
}
