import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';

/** A topic of the help centre. */
export interface Topic {
  /** The English name, which reports and other screens use. */
  name: string;
  title: string;
  uri: string;
  icon?: string;
}

export async function readTopics(): Promise<Topic[]> {
  const { data } = await sendRequest(getSpecificAppConfig, {
    params: { name: 'faq_lightmode' },
    showLoader: false,
  });
  return (data ?? []).map(entry => ({
    name: entry.header ?? '',
    title: getConfigValueByLang(entry, 'title') || (entry.header ?? ''),
    uri: getConfigValueByLang(entry),
    icon: entry.icon,
  }));
}

const screenNames = new Map<string | undefined, string>([
  ['Payment', GA_SCREEN_VIEW.PAYMENT_FAQ],
  ['Generic', GA_SCREEN_VIEW.GENERIC_FAQ],
  ['Video Consultation', GA_SCREEN_VIEW.VIDEO_FAQ],
  ['In-Person Consultation', GA_SCREEN_VIEW.INPERSON_FAQ],
  ['Records', GA_SCREEN_VIEW.RECORDS_FAQ],
  ['Shipping & Delivery', GA_SCREEN_VIEW.SHIPPING_FAQ],
  ['Returns & Refunds', GA_SCREEN_VIEW.RETURNS_FAQ],
  ['Orders', GA_SCREEN_VIEW.ORDERS_FAQ],
  ['Secure Loyalty Program', GA_SCREEN_VIEW.SECURE_FAQ],
  ['Pricing & Promotion', GA_SCREEN_VIEW.PRICING_FAQ],
  ['Products', GA_SCREEN_VIEW.PRODUCTS_FAQ],
  ['Family Members', GA_SCREEN_VIEW.FAMILY_MEMBER_FAQ],
  ['Health Profile', GA_SCREEN_VIEW.HEALTH_PROFILE_FAQ],
  ['Prescription', GA_SCREEN_VIEW.PRESCRIPTION_FAQ],
]);

/** The name of a topic's page in analytics. Its title may be Arabic, but `name` never is. */
export const topicScreenName = (name?: string, title?: string) =>
  screenNames.get(name) ?? screenNames.get(title) ?? name ?? title;
