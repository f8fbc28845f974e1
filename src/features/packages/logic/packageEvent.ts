import { getPackageListDataForAnalytics } from '@/base/analytics/items/packageItems';
import type { CareviaFacility, CareviaPackage } from '../data/types';

/** The names by which reports know a page. */
interface Page {
  screen_name?: string;
  page_type?: string;
  pellio_category?: string;
}

/**
 * The fields that all reports on a partner's package have in common. Those of the facility are left out without one.
 */
export function packageEvent(offer: CareviaPackage, facility: CareviaFacility | undefined, page: Page) {
  const { screen_name, page_type, pellio_category } = page;
  // Discounts are reported with the booking only.
  const known = Object.entries(getPackageListDataForAnalytics(offer)).filter(
    ([name]) => !name.startsWith('promotion_'),
  );
  return {
    screen_name,
    page_type,
    pellio_category,
    ...Object.fromEntries(known),
    no_of_services: offer.sub_services?.length ?? 0,
    ...(facility && {
      facility_name: facility.name,
      facility_type: facility.facility_type,
      facility_id: facility.id,
    }),
  };
}

/** Whether this facility visits people at home. */
export const comesHome = ({ facility_type }: CareviaFacility) => facility_type?.toLowerCase() === 'homecare';
