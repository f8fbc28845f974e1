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

/** What reports call the kinds of cards. */
const names: Record<string, string | undefined> = {
  BP: 'blood pressure',
  BMI: 'body measurement',
  RBS: 'random glucose',
  FBS: 'fasting glucose',
  PPBS: 'glucose after a meal',
  HBA1C: 'hba1c',
  CHP: 'complete health profile',
  NHP: 'new health profile',
};

/** What reports hear of a card. */
const healthFeedConstructor = ({ kind, type = '', status = '', value }: Card, index: number) => ({
  widget_name: names[kind] ?? kind.toLowerCase(),
  widget_category: `${type.toLowerCase()} widget`,
  position: index + 1,
  status: status.toLowerCase(),
  value: value ?? '',
});

type HealthEvent = (typeof GA_HEALTH_PROFILE)[keyof typeof GA_HEALTH_PROFILE];

interface Told {
  eventName: HealthEvent;
  screenName?: string;
  /** Where somebody has come from. */
  pageRef?: string;
  error?: string;
  /** Another page than those of the health profile. */
  pageType?: string;
  pellioCategory?: string;
  /** Further fields, which count more than those above. */
  value?: Record<string, unknown>;
}

/** Something happens on a page of the health profile. */
export const analyticsHealthProfile = (told: Told) =>
  void createEvent(told.eventName, {
    screen_name: told.screenName ?? '',
    pellio_category: told.pellioCategory || getLocalizedText('HealthProfileAnalytics.velmoCategory'),
    page_type: told.pageType || getLocalizedText('HealthProfileAnalytics.pageTitle'),
    referrer_page: told.pageRef ?? '',
    send_area_and_zone: true,
    error: told.error ?? '',
    ...told.value,
  });

/** A page of it is opened. */
export const healthProfileViewEvent = (screenName: string, pageRef = '') =>
  analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.SCREEN_VIEW, screenName, pageRef });

/** @public Something isn't saved there. A lost connection isn't reported. */
export const healthProfileErrorEvent = (
  screenName: string,
  error: string,
  value: Told['value'] & { err_type?: string } = {},
) =>
  value.err_type === ERROR_ANALYTICS.NETWORK
    ? undefined
    : analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_ERROR, screenName, error, value });

/** An answer or a reading is saved. */
export const healthProfileSubmitEvent = (screenName: string, value?: Told['value']) =>
  analyticsHealthProfile({ eventName: GA_HEALTH_PROFILE.HP_UPDATE, screenName, value });

/** Something happens to a card of the health feed or, without one, to the feed. */
export const healthFeedEvent = (event: HealthEvent, card?: Card, index = 0) =>
  analyticsHealthProfile({ eventName: event, value: card && healthFeedConstructor(card, index) });

/**
 * Two texts with a blank between them; nothing without the first.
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
 * Where a health feed stands: on the home page of a business line, or on a page of its own name.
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
 * The same on a page of the health profile.
 *
 * @public
 */
export const analyticsObjectForLipid = (screenName?: string) => ({
  pellioCategory: getLocalizedText('HealthProfileAnalytics.velmoCategory'),
  pageType: getLocalizedText('HealthProfileAnalytics.pageTitle'),
  screenName,
});

/**
 * The same on a doctor's page.
 *
 * @public
 */
export const analyticsObjectForDoctorDetailPage = (screenName?: string) => ({
  pellioCategory: DOCTOR_CONSULT,
  pageType: INITIATION_SOURCES.DOCTOR_DETAILS_PAGE,
  screenName,
});
