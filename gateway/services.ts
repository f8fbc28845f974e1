import type { Service } from './doors.ts';
import { accountPage } from './services/accountPage.ts';
import { activities } from './services/activities.ts';
import { addresses } from './services/addresses.ts';
import { appointments } from './services/appointments.ts';
import { biometrics } from './services/biometrics.ts';
import { cart } from './services/cart.ts';
import { clinicsService } from './services/clinics.ts';
import { consultations } from './services/consultations.ts';
import { contacts } from './services/contacts.ts';
import { content } from './services/content.ts';
import { doctorSearch } from './services/doctorSearch.ts';
import { doctorsService } from './services/doctors.ts';
import { documents } from './services/documents.ts';
import { emailLogin } from './services/emailLogin.ts';
import { environment } from './services/environment.ts';
import { facilities } from './services/facilities.ts';
import { family } from './services/family.ts';
import { featureFlags } from './services/featureFlags.ts';
import { healthProfile } from './services/healthProfile.ts';
import { homecare } from './services/homecare.ts';
import { identity } from './services/identity.ts';
import { identityCards } from './services/identityCards.ts';
import { instantDoctor } from './services/instantDoctor.ts';
import { insurance } from './services/insurance.ts';
import { lists } from './services/lists.ts';
import { loyalty } from './services/loyalty.ts';
import { maps } from './services/maps.ts';
import { packageBookings } from './services/packageBookings.ts';
import { packages } from './services/packages.ts';
import { pages } from './services/pages.ts';
import { notifications } from './services/notifications.ts';
import { passwordSettings } from './services/passwordSettings.ts';
import { patients } from './services/patients.ts';
import { payments } from './services/payments.ts';
import { pharmacy } from './services/pharmacy.ts';
import { phoneLogin } from './services/phoneLogin.ts';
import { places } from './services/places.ts';
import { olderCart } from './services/olderCart.ts';
import { paperPrescriptions } from './services/paperPrescriptions.ts';
import { pharmacyCheckout } from './services/pharmacyCheckout.ts';
import { pharmacyOrders } from './services/pharmacyOrders.ts';
import { portraits } from './services/portraits.ts';
import { programme } from './services/programme.ts';
import { productReviews } from './services/productReviews.ts';
import { products } from './services/products.ts';
import { providers } from './services/providers.ts';
import { readingImports } from './services/readingImports.ts';
import { records } from './services/records.ts';
import { referrals } from './services/referrals.ts';
import { registration } from './services/registration.ts';
import { savedCards } from './services/savedCards.ts';
import { settings } from './services/settings.ts';
import { shopPages } from './services/shopPages.ts';
import { splash } from './services/splash.ts';
import { suggestions } from './services/suggestions.ts';
import { support } from './services/support.ts';
import { surveys } from './services/surveys.ts';
import { website } from './services/website.ts';
import { weightProgramme } from './services/weightProgramme.ts';

/** Every family of addresses that the gateway answers. */
export const services: Service[] = [
  environment,
  featureFlags,
  phoneLogin,
  emailLogin,
  providers,
  registration,
  biometrics,
  passwordSettings,
  patients,
  portraits,
  family,
  contacts,
  identity,
  identityCards,
  support,
  settings,
  notifications,
  loyalty,
  referrals,
  lists,
  // Before the pages that share its address.
  splash,
  accountPage,
  content,
  pages,
  facilities,
  places,
  addresses,
  maps,
  productReviews,
  products,
  pharmacy,
  cart,
  doctorsService,
  clinicsService,
  doctorSearch,
  instantDoctor,
  suggestions,
  appointments,
  packageBookings,
  packages,
  homecare,
  consultations,
  documents,
  programme,
  healthProfile,
  records,
  readingImports,
  insurance,
  payments,
  savedCards,
  pharmacyOrders,
  pharmacyCheckout,
  olderCart,
  paperPrescriptions,
  activities,
  surveys,
  website,
  shopPages,
  weightProgramme,
];
