import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { COMMON_VALUES } from '@/base/constants/health';
import { MODULE } from '@/base/helpers/businessLines';
import { getLocalizedText } from '@/base/texts/text';
import { createEvent } from '../events';
import { GA_HEALTH_PROFILE } from '../names/healthProfileEvents';
import { INITIATION_SOURCES } from '../names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '../names/pageTypes';
import { GA_LOG_EVENT_VELMO_CATEGORY } from '../names/pharmacyNames';

interface Card {
  kind: string;
  type?: string;
  status?: string;
  value?: string | number | null;
}

/** The names of the kinds of cards in reports. */
const cardNames: Record<string, string | undefined> = {
  BP: 'blood pressure',
  BMI: 'body measurement',
  RBS: 'random glucose',
  FBS: 'fasting glucose',
  PPBS: 'glucose after a meal',
  HBA1C: 'hba1c',
  CHP: 'complete health profile',
  NHP: 'new health profile',
};

/** The fields of a card in reports. */
const cardFields = ({ kind, type = '', status = '', value }: Card, index: number) => ({
  widget_name: cardNames[kind] ?? kind.toLowerCase(),
  widget_category: `${type.toLowerCase()} widget`,
  position: index + 1,
  status: status.toLowerCase(),
  value: value ?? '',
});

type HealthEvent = (typeof GA_HEALTH_PROFILE)[keyof typeof GA_HEALTH_PROFILE];

interface HealthProfileReport {
  eventName: HealthEvent;
  screenName?: string;
  /** The screen from which the user came. */
  pageRef?: string;
  error?: string;
  /** The type of the page, if the page doesn't belong to the health profile. */
  pageType?: string;
  pellioCategory?: string;
  /** Further fields, which replace those above. */
  value?: Record<string, unknown>;
}

/** Reports an event on a page of the health profile. */
export const analyticsHealthProfile = (report: HealthProfileReport) =>
  void createEvent(report.eventName, {
    screen_name: report.screenName ?? '',
    pellio_category: report.pellioCategory || getLocalizedText('HealthProfileAnalytics.velmoCategory'),
    page_type: report.pageType || getLocalizedText('HealthProfileAnalytics.pageTitle'),
    referrer_page: report.pageRef ?? '',
    send_area_and_zone: true,
    error: report.error ?? '',
    ...report.value,
  });

/** The user opens a page of the health profile. */
export const healthProfileViewEvent = (screenName: string, pageRef = '') =>
  analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.SCREEN_VIEW, screenName, pageRef });

/** @public An answer or a reading couldn't be saved. Network errors aren't reported. */
export const healthProfileErrorEvent = (
  screenName: string,
  error: string,
  value: HealthProfileReport['value'] & { err_type?: string } = {},
) =>
  value.err_type === ERROR_ANALYTICS.NETWORK
    ? undefined
    : analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_ERROR, screenName, error, value });

/** The user has saved an answer or a reading. */
export const healthProfileSubmitEvent = (screenName: string, value?: HealthProfileReport['value']) =>
  analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_UPDATE, screenName, value });

/** Reports an event of a card in the health feed or, without `card`, of the feed itself. */
export const healthFeedEvent = (event: HealthEvent, card?: Card, index = 0) =>
  analyticsHealthProfile({ eventName: event, value: card && cardFields(card, index) });

/**
 * Joins two texts with a space. Returns undefined if the first text is missing.
 *
 * @public
 */
export const attachString = (first?: string, second?: string) => (first ? `${first} ${second}` : undefined);

const { CATEGORY_ZEKO, DOCTOR_CONSULT, EPHARMACY, HOMECARE } = GA_LOG_EVENT_VELMO_CATEGORY;
const categories = new Map<string, string>([
  [MODULE.ZEKO, CATEGORY_ZEKO],
  [MODULE.HOMECARE, HOMECARE],
  [MODULE.AE, EPHARMACY],
]);

/**
 * The page that contains a health feed: the home page of a business line, or a page with a name of its own.
 *
 * @public
 */
export function analyticsObject(
  moduleCode?: string,
  ownName?: string,
  pageType: string = COMMON_VALUES.HOME,
) {
  const pellioCategory = categories.get(moduleCode ?? '') ?? DOCTOR_CONSULT;
  return {
    pellioCategory,
    pageType: ownName ? GA_EVENT_PAGE_TYPE.LANDING_PAGE : pageType,
    screenName: ownName || attachString(pellioCategory, GA_EVENT_PAGE_TYPE.HOMEPAGE),
  };
}

/**
 * Like `analyticsObject`, for a page of the health profile.
 *
 * @public
 */
export const analyticsObjectForLipid = (screenName?: string) => ({
  pellioCategory: getLocalizedText('HealthProfileAnalytics.velmoCategory'),
  pageType: getLocalizedText('HealthProfileAnalytics.pageTitle'),
  screenName,
});

/**
 * Like `analyticsObject`, for a doctor's page.
 *
 * @public
 */
export const analyticsObjectForDoctorDetailPage = (screenName?: string) => ({
  pellioCategory: DOCTOR_CONSULT,
  pageType: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
  screenName,
});
