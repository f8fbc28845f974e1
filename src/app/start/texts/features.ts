import type { ScreenEntry } from '@/base/navigation/createStack';
import type { Room } from '@/base/texts/rooms';

const reports = () => import('@/base/texts/reports.json');

/** The words of the features. Each room is loaded with the first screen that reads it. */
export const featureTexts = {
  activities: {
    en: () => import('@/features/activities/texts/en.json'),
    ar: () => import('@/features/activities/texts/ar.json'),
  },
  account: {
    en: () => import('@/features/person/texts/en.json'),
    ar: () => import('@/features/person/texts/ar.json'),
  },
  appointments: {
    en: () => import('@/features/appointments/texts/en.json'),
    ar: () => import('@/features/appointments/texts/ar.json'),
  },
  appointmentDocuments: {
    en: () => import('@/features/documents/texts/en.json'),
    ar: () => import('@/features/documents/texts/ar.json'),
  },
  accountPage: {
    en: () => import('@/features/account/overview/texts/en.json'),
    ar: () => import('@/features/account/overview/texts/ar.json'),
  },
  cards: {
    en: () => import('@/features/cards/texts/en.json'),
    ar: () => import('@/features/cards/texts/ar.json'),
  },
  checkout: {
    en: () => import('@/features/booking/checkout/texts/en.json'),
    ar: () => import('@/features/booking/checkout/texts/ar.json'),
  },
  content: {
    en: () => import('@/features/content/texts/en.json'),
    ar: () => import('@/features/content/texts/ar.json'),
  },
  clinics: {
    en: () => import('@/features/doctors/clinics/texts/en.json'),
    ar: () => import('@/features/doctors/clinics/texts/ar.json'),
  },
  doctorCards: {
    en: () => import('@/features/doctors/shared/cards/texts/en.json'),
    ar: () => import('@/features/doctors/shared/cards/texts/ar.json'),
  },
  doctorProfile: {
    en: () => import('@/features/doctors/profile/texts/en.json'),
    ar: () => import('@/features/doctors/profile/texts/ar.json'),
  },
  doctorListing: {
    en: () => import('@/features/doctors/listing/texts/en.json'),
    ar: () => import('@/features/doctors/listing/texts/ar.json'),
  },
  doctorSearch: {
    en: () => import('@/features/search/texts/en.json'),
    ar: () => import('@/features/search/texts/ar.json'),
  },
  healthCards: {
    en: () => import('@/features/health/shared/texts/en.json'),
    ar: () => import('@/features/health/shared/texts/ar.json'),
  },
  healthProfile: {
    en: () => import('@/features/health/texts/en.json'),
    ar: () => import('@/features/health/texts/ar.json'),
  },
  homecareCards: {
    en: () => import('@/features/homecare/shared/texts/en.json'),
    ar: () => import('@/features/homecare/shared/texts/ar.json'),
  },
  packageCards: {
    en: () => import('@/features/packages/shared/texts/en.json'),
    ar: () => import('@/features/packages/shared/texts/ar.json'),
  },
  notifications: {
    en: () => import('@/features/health/notifications/texts/en.json'),
    ar: () => import('@/features/health/notifications/texts/ar.json'),
  },
  help: {
    en: () => import('@/features/account/help/texts/en.json'),
    ar: () => import('@/features/account/help/texts/ar.json'),
  },
  places: {
    en: () => import('@/features/places/texts/en.json'),
    ar: () => import('@/features/places/texts/ar.json'),
  },
  programmes: {
    en: () => import('@/features/programmes/texts/en.json'),
    ar: () => import('@/features/programmes/texts/ar.json'),
  },
  products: {
    en: () => import('@/features/pharmacy/texts/en.json'),
    ar: () => import('@/features/pharmacy/texts/ar.json'),
  },
  shop: {
    en: () => import('@/features/pharmacy/catalogue/texts/en.json'),
    ar: () => import('@/features/pharmacy/catalogue/texts/ar.json'),
  },
  settings: {
    en: () => import('@/features/account/settings/texts/en.json'),
    ar: () => import('@/features/account/settings/texts/ar.json'),
  },
  signIn: {
    en: () => import('@/features/person/signIn/texts/en.json'),
    ar: () => import('@/features/person/signIn/texts/ar.json'),
  },
  /** What reports and requests carry is the same in every language. */
  reports: { en: reports, ar: reports },

  // These features aren't built yet.
  booking: {
    en: () => import('@/features/booking/texts/en.json'),
    ar: () => import('@/features/booking/texts/ar.json'),
  },
  family: {
    en: () => import('@/features/person/family/texts/en.json'),
    ar: () => import('@/features/person/family/texts/ar.json'),
  },
  health: {
    en: () => import('@/base/texts/health/en.json'),
    ar: () => import('@/base/texts/health/ar.json'),
  },
  home: {
    en: () => import('@/base/texts/home/en.json'),
    ar: () => import('@/base/texts/home/ar.json'),
  },
  homecare: {
    en: () => import('@/base/texts/homecare/en.json'),
    ar: () => import('@/base/texts/homecare/ar.json'),
  },
  orders: {
    en: () => import('@/base/texts/orders/en.json'),
    ar: () => import('@/base/texts/orders/ar.json'),
  },
  packages: {
    en: () => import('@/base/texts/packages/en.json'),
    ar: () => import('@/base/texts/packages/ar.json'),
  },
  payment: {
    en: () => import('@/base/texts/payment/en.json'),
    ar: () => import('@/base/texts/payment/ar.json'),
  },
  pharmacy: {
    en: () => import('@/base/texts/pharmacy/en.json'),
    ar: () => import('@/base/texts/pharmacy/ar.json'),
  },
} satisfies Record<string, Room>;

type FeatureRoom = keyof typeof featureTexts;
type English = { [Name in FeatureRoom]: Awaited<ReturnType<(typeof featureTexts)[Name]['en']>>['default'] };
type KeyIn<Table> = Table extends unknown ? keyof Table : never;

declare module '@/base/texts/text' {
  interface Texts extends Record<KeyIn<English[FeatureRoom]>, string> {}
}

export const roomsOf = (rooms: readonly FeatureRoom[]): Room[] => rooms.map(room => featureTexts[room]);

/** These screens read the words of these rooms, beside those that are there from the start. */
export const withTexts = (rooms: readonly FeatureRoom[], screens: readonly ScreenEntry[]): ScreenEntry[] =>
  screens.map(screen => ({ ...screen, texts: roomsOf(rooms) }));

/** What the home and the other content pages read. */
export const contentTexts = [
  'content',
  'activities',
  'doctorCards',
  'places',
  'account',
  'reports',
  'products',
  'healthCards',
  'homecareCards',
  'packageCards',
  'notifications',
] as const;

/** What the screens from the checkout to the confirmation read. */
export const checkoutTexts = [
  'checkout',
  'payment',
  'booking',
  'cards',
  'appointments',
  'places',
  'home',
  'programmes',
  'reports',
  'products',
  'pharmacy',
] as const;

/** What the health profile reads. */
export const healthTexts = ['healthProfile', 'healthCards', 'account', 'family', 'reports'] as const;

/** What one reads on a walk through the shop. */
export const shopTexts = ['shop', 'products', 'pharmacy', 'places', 'booking', 'reports'] as const;
