import { CAROUSEL_CARD } from '@/common/constants/content';
import { getDataFromConfig, type AppConfigEntry } from './appConfig';
import {
  config_dayTimePhases,
  dayRanges,
  determineDayPhase,
  getCurrentTime,
  getLocationBgImage,
  getRangeDetails,
} from './dayPhases';

/** The `type` of an entry of the home activity list. Appointments have another one. */
export const SHIPMENT_TXT = 'Shipment';
export const FOR_HOMECARE = 'Homecare';
export const PRESCRIPTION = 'Prescription';
export const LAB_REPORTS = 'Lab Reports';

const cards = new Map<string | undefined, (typeof CAROUSEL_CARD)[keyof typeof CAROUSEL_CARD]>([
  [SHIPMENT_TXT, CAROUSEL_CARD.SHIPMENT],
  [FOR_HOMECARE, CAROUSEL_CARD.HOMECARE],
  [PRESCRIPTION, CAROUSEL_CARD.PRESCRIPTION],
  [LAB_REPORTS, CAROUSEL_CARD.LAB_REPORT],
]);

export const getCarouselCardType = (entry?: { type?: string } | null) =>
  cards.get(entry?.type) ?? CAROUSEL_CARD.APPOINTMENT;

/** The picture behind the location header at this time of day. */
export function returnHeaderImage(configuration?: readonly AppConfigEntry[] | null) {
  const phases = getDataFromConfig(configuration, config_dayTimePhases);
  const range = getRangeDetails(getCurrentTime(), dayRanges(phases && phases.value));
  return getLocationBgImage(determineDayPhase(range));
}
