import { clinicRoutes } from '@/features/doctors/clinics/routes';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { listRoutes } from '@/features/account/lists/routes';
import { doctorProfileRoutes } from '@/features/doctors/profile/routes';
import { withTexts } from './texts/features';

/** They open over everything, and in the home tab, where links have the home page below them. */
export const doctorScreens = [
  ...withTexts(
    ['doctorListing', 'clinics', 'doctorProfile', 'doctorCards', 'booking', 'home', 'account'],
    [...listingRoutes, ...clinicRoutes, ...doctorProfileRoutes],
  ),
  ...withTexts(
    [
      'doctorProfile',
      'doctorCards',
      'booking',
      'home',
      'account',
      'products',
      'pharmacy',
      'homecareCards',
      'reports',
    ],
    listRoutes,
  ),
];
