/*
 * Builds two kinds of package URLs. The functions return complete partner URLs, because the
 * language comes between the base and the path and is only known at the call. The plain strings
 * are relative paths that still need a base URL from the caller.
 */
import type { BaseUrls } from './baseUrls.ts';

type Id = string | number;

/** Our own health packages, and the partner's bookings, whose URLs begin with the language. */
export const packages = ({ BOOKING_SERVICE }: BaseUrls) => {
  const partner = (language: string | undefined, path: string) =>
    `${BOOKING_SERVICE}${language || 'en'}/${path}`;
  return {
    APPOINTMENTS_CANCELLATION_REASONS: (language?: string) =>
      partner(language, 'appointments/cancellation_reasons'),
    CANCEL_PACKAGE_APPOINTMENT: (language: string | undefined, bookingId: Id) =>
      partner(language, `appointments/${bookingId}/cancel`),
    APPOINTMENTS_END_POINT: (language?: string) => partner(language, 'appointments/'),
    FACILITY_END_POINT: (language?: string) => partner(language, 'facilities'),
    GET_FACILITY_BY_ID_END_POINT: (language: string | undefined, facilityId: Id) =>
      partner(language, `facilities/${facilityId}`),
    GET_PACKAGES_END_POINT: (language?: string) => partner(language, 'packages'),
    GET_PACKAGES_BY_SEARCH_END_POINT: (language?: string) => partner(language, 'packages/search'),
    GET_PACKAGES_BY_CATEGORY_ID_END_POINT: (language: string | undefined, categoryId: Id) =>
      partner(language, `categories/${categoryId}/packages`),
    GET_PACKAGES_FOR_FACILITY_END_POINT: (language: string | undefined, facilityId: Id) =>
      partner(language, `facilities/${facilityId}/packages`),
    // Both ids have the same type, so the compiler does not notice if they are swapped. Package 7
    // at facility 3 ends in packages/7/facilities/3/book.
    POST_BOOK_PACKAGE_END_POINT: (language: string | undefined, packageId: Id, facilityId: Id) =>
      partner(language, `packages/${packageId}/facilities/${facilityId}/book`),
    PACKAGES: (language: string | undefined, packageId: Id) => partner(language, `packages/${packageId}`),
    GET_ORDERS_END_POINT: (language?: string) => partner(language, 'orders'),

    HEALTH_PACKAGES: 'health-package-service/v1/packages',
    GET_LANDING_PAGE_END_POINT: 'cms-v2/api/landing-pages/',
    GET_CMS_END_POINT: 'cms-v2/api/pages/core',
    GET_FEATURED_ITEMS: 'cms-v2/api/featured-items',
    GET_FEATURED_VIDEOS: 'cms-v2/api/featured-videos',
  };
};
