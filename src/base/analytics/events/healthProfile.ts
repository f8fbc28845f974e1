import { getLocalizedText } from '@/base/texts/text';
import { createEvent } from '../events';
import type { GA_HEALTH_PROFILE } from '../names/healthProfileEvents';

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

const ofCard = ({ kind, type = '', status = '', value }: Card, index: number) => ({
  widget_name: names[kind] ?? kind.toLowerCase(),
  widget_category: `${type.toLowerCase()} widget`,
  position: index + 1,
  status: status.toLowerCase(),
  value: value ?? '',
});

/** Something happens to a card of the health feed or, without one, to the feed. */
export const healthFeedEvent = (
  event: (typeof GA_HEALTH_PROFILE)[keyof typeof GA_HEALTH_PROFILE],
  card?: Card,
  index = 0,
) =>
  void createEvent(event, {
    screen_name: '',
    pellio_category: getLocalizedText('HealthProfileAnalytics.velmoCategory'),
    page_type: getLocalizedText('HealthProfileAnalytics.pageTitle'),
    referrer_page: '',
    send_area_and_zone: true,
    error: '',
    ...(card && ofCard(card, index)),
  });
