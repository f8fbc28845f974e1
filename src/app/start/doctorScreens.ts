import { clinicRoutes } from '@/features/doctors/clinics/routes';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { listRoutes } from '@/features/account/lists/routes';
import { doctorProfileRoutes } from '@/features/doctors/profile/routes';

/** They open over everything, and in the home tab, where links have the home page below them. */
export const doctorScreens = [...listingRoutes, ...clinicRoutes, ...doctorProfileRoutes, ...listRoutes];
