import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { CROSS_SELLING_BANNER } from '@/base/analytics/names/eventValues';
import { defineComputedEvent } from '../eventTable';

interface Banner {
  id?: string;
  name?: string;
  image?: string;
  link?: string;
  /** The banner leads to health packages instead of the pharmacy. */
  isFromPackages?: boolean;
}

/** The fields of a banner beside a visit. `page` contains the names of the screen. */
const fieldsOf = (page: object, { id, name, image, link, isFromPackages }: Banner) => ({
  ...page,
  banner_id: id,
  banner_title: name,
  ...(isFromPackages
    ? { banner_name: 'middle banner', banner_page_slot: 'middle', banner_url: image, banner_position: 1 }
    : { banner_name: CROSS_SELLING_BANNER, banner_page_slot: 'Bottom', banner_url: link }),
});

export const analyticsVisitBannerSeen = defineComputedEvent(GA_APPOINTMENTS.IMPRESSION, fieldsOf);
export const analyticsVisitBannerClick = defineComputedEvent(GA_APPOINTMENTS.BANNER_CLICK, fieldsOf);
