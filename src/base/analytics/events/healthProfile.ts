import { getLocalizedText } from '@/base/texts/text';
import { createEvent } from '../events';
import { GA_HEALTH_PROFILE } from '../names/healthProfileEvents';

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
  screenName?: string;
  /** Where somebody has come from. */
  pageRef?: string;
  error?: string;
  /** Further fields, which count more than those above. */
  value?: Record<string, unknown>;
}

/** Something happens on a page of the health profile. */
export const analyticsHealthProfile = (event: HealthEvent, told: Told = {}) =>
  void createEvent(event, {
    screen_name: told.screenName ?? '',
    pellio_category: getLocalizedText('HealthProfileAnalytics.velmoCategory'),
    page_type: getLocalizedText('HealthProfileAnalytics.pageTitle'),
    referrer_page: told.pageRef ?? '',
    send_area_and_zone: true,
    error: told.error ?? '',
    ...told.value,
  });

/** An answer or a reading is saved. */
export const healthProfileSubmitEvent = (screenName: string, value?: Told['value']) =>
  analyticsHealthProfile(GA_HEALTH_PROFILE.HP_UPDATE, { screenName, value });

/** Something happens to a card of the health feed or, without one, to the feed. */
export const healthFeedEvent = (event: HealthEvent, card?: Card, index = 0) =>
  analyticsHealthProfile(event, { value: card && healthFeedConstructor(card, index) });
