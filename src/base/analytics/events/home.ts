import { GA_HOMEPAGE_NAVIGATION, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { COMPONENT_TYPE } from '@/base/constants/content';
import { getCarouselCardType } from '@/base/helpers/activityTypes';
import { defineEvent, copyFields } from '../eventTable';

const businessLinePage = ({ item }: { item?: { businessMapping?: string; name?: string; order?: number } }) =>
  GA_HOMEPAGE_NAVIGATION[item?.businessMapping as keyof typeof GA_HOMEPAGE_NAVIGATION];

/** The user presses a button that opens a business line. */
export const analyticsHomePageNavigation = defineEvent(
  { from: 'event' },
  {
    screen_name: businessLinePage,
    section_name: COMPONENT_TYPE.HOMEPAGE_NAVIGATION,
    page_type: businessLinePage,
    referrer_page: { from: 'referrerPage', ifMissing: '' },
    navigation_name: { from: 'item.name', or: { from: 'item.businessMapping' } },
    navigation_order: { from: 'item.order' },
    navigation_position: GA_HOMEPAGE_NAVIGATION.NAVIGATION_POSITION,
  },
  { argumentNames: ['item', 'event', 'referrerPage'] },
);

/** The user presses the "view all" link of a block. If there is a referrer, the page's id isn't reported. */
export const analyticsViewAllClick = defineEvent(GA_LOG_EVENT_PRODUCT.VIEW_ALL_LINK_CLICK, {
  ...copyFields('screen_name', 'page_type'),
  page_id: ({ page_id, referrerPage }: { page_id?: string; referrerPage?: string | null }) =>
    referrerPage ? undefined : page_id,
  ...copyFields('pellio_category', 'section_name', 'type'),
  referrer_page: ({ referrerPage }: { referrerPage?: string | null }) =>
    referrerPage?.toLowerCase() || undefined,
});

/** The user presses a card about something in progress, such as an order on its way. */
export const gaEventCarouselCardClick = defineEvent(
  GA_VELMO_HOME.UPCOMING_CARD_CLICK,
  {
    card_type: ({ item }: { item?: { type?: string } }) => getCarouselCardType(item),
    screen_name: GA_VELMO_HOME.ZEKO_HOMEPAGE,
    page_type: 'homepage',
    status: { from: 'item.status', lower: true },
    order_id: { from: 'item.orderDetails.id' },
    delivery_type: ({ item }: { item?: { deliveryMethod?: string; rxOrder?: boolean } }) =>
      item?.deliveryMethod?.toLowerCase() || (item?.rxOrder ? 'rx' : ''),
    appointment_mode: { from: 'item.appointmentType', lower: true },
    booking_id: { from: 'item.bookingId' },
  },
  { argumentNames: ['item'] },
);
