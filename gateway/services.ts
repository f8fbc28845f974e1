import type { Service } from './routers.ts';
import { accountPage } from './services/account/accountPage.ts';
import { settings } from './services/account/settings.ts';
import { support } from './services/account/support.ts';
import { environment } from './services/application/environment.ts';
import { featureFlags } from './services/application/featureFlags.ts';
import { outsidePages } from './services/application/outsidePages.ts';
import { activities } from './services/appointments/activities.ts';
import { appointments } from './services/appointments/appointments.ts';
import { consultations } from './services/appointments/consultations.ts';
import { documents } from './services/appointments/documents.ts';
import { lists } from './services/appointments/lists.ts';
import { surveys } from './services/appointments/surveys.ts';
import { content } from './services/content/content.ts';
import { pages } from './services/content/pages.ts';
import { splash } from './services/content/splash.ts';
import { website } from './services/content/website.ts';
import { clinicsService } from './services/doctors/clinics.ts';
import { doctorsService } from './services/doctors/doctors.ts';
import { doctorSearch } from './services/doctors/doctorSearch.ts';
import { facilities } from './services/doctors/facilities.ts';
import { instantDoctor } from './services/doctors/instantDoctor.ts';
import { healthProfile } from './services/health/healthProfile.ts';
import { notifications } from './services/health/notifications.ts';
import { readingImports } from './services/health/readingImports.ts';
import { records } from './services/health/records.ts';
import { careBookings } from './services/homecare/careBookings.ts';
import { careCart } from './services/homecare/careCart.ts';
import { careCatalogue } from './services/homecare/careCatalogue.ts';
import { careFeedback } from './services/homecare/careFeedback.ts';
import { carePayments } from './services/homecare/carePayments.ts';
import { loyalty } from './services/loyalty/loyalty.ts';
import { referrals } from './services/loyalty/referrals.ts';
import { packages } from './services/packages/packages.ts';
import { partnerService } from './services/packages/partnerPackages.ts';
import { partnerVideos } from './services/packages/partnerVideos.ts';
import { insurance } from './services/payment/insurance.ts';
import { payments } from './services/payment/payments.ts';
import { savedCards } from './services/payment/savedCards.ts';
import { biometrics } from './services/person/biometrics.ts';
import { contacts } from './services/person/contacts.ts';
import { emailLogin } from './services/person/emailLogin.ts';
import { family } from './services/person/family.ts';
import { identity } from './services/person/identity.ts';
import { identityCards } from './services/person/identityCards.ts';
import { passwordSettings } from './services/person/passwordSettings.ts';
import { patients } from './services/person/patients.ts';
import { phoneLogin } from './services/person/phoneLogin.ts';
import { portraits } from './services/person/portraits.ts';
import { providers } from './services/person/providers.ts';
import { registration } from './services/person/registration.ts';
import { cart } from './services/pharmacy/cart.ts';
import { cartRecommendations } from './services/pharmacy/cartRecommendations.ts';
import { olderCart } from './services/pharmacy/olderCart.ts';
import { paperPrescriptions } from './services/pharmacy/paperPrescriptions.ts';
import { pharmacy } from './services/pharmacy/pharmacy.ts';
import { pharmacyCheckout } from './services/pharmacy/pharmacyCheckout.ts';
import { pharmacyOrders } from './services/pharmacy/pharmacyOrders.ts';
import { productReviews } from './services/pharmacy/productReviews.ts';
import { products } from './services/pharmacy/products.ts';
import { shopPages } from './services/pharmacy/shopPages.ts';
import { addresses } from './services/places/addresses.ts';
import { maps } from './services/places/maps.ts';
import { places } from './services/places/places.ts';
import { programme } from './services/programmes/programme.ts';
import { weightProgramme } from './services/programmes/weightProgramme.ts';
import { suggestions } from './services/search/suggestions.ts';

/** All services of the gateway. */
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
  partnerVideos,
  partnerService,
  packages,
  careCatalogue,
  careCart,
  careBookings,
  careFeedback,
  carePayments,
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
  cartRecommendations,
  olderCart,
  paperPrescriptions,
  activities,
  surveys,
  website,
  shopPages,
  weightProgramme,
  outsidePages,
];
