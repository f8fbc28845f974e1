import { listRoutes } from '@/features/account/lists/routes';
import { clinicRoutes } from '@/features/doctors/clinics/routes';
import { listingRoutes } from '@/features/doctors/listing/routes';
import { doctorProfileRoutes } from '@/features/doctors/profile/routes';

/** These screens exist twice: in the root navigation, and in the home tab, where links open them over the home page. */
export const doctorScreens = [...listingRoutes, ...clinicRoutes, ...doctorProfileRoutes, ...listRoutes];
