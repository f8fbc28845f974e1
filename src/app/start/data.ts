// Other modules dispatch the signals of these requests, or read their slots, without importing them. So they are
// declared from the start.
import '@/server/network/account';
import '@/server/network/authService';
import '@/server/network/nationalId';
import '@/server/configuration/appConfig';
import { commonUIPart } from '@/base/store/slices/commonUI';
import { contentCachePart } from '@/base/store/slices/contentCache';
import { sessionPart } from '@/base/store/slices/session';
import { userPreferencesPart } from '@/base/store/slices/userPreferences';
import type { CommandModules } from '@/base/store/workers';
import { careCartPart } from '@/features/homecare/data/cartRecord';
import { visitNotesPart } from '@/features/homecare/data/visitNotes';
import { referralEligibilityPart } from '@/features/loyalty/data/referralEligibility';
import { agreedPricesPart, dueAtClinicPart, chargesPart, refundsPart } from '@/features/payment/data/charges';
import { openPaymentsPart } from '@/features/payment/data/openPayments';
import { endedVisitPart } from '@/features/pharmacy/data/endedVisit';
import { cartFillersPart, cartOperationsPart, localCartPart } from '@/features/pharmacy/data/localCart';
import { commonServiceDataPart } from '@/server/network/commonService';
import { lastJourneyStartPart, parkedJourneysPart } from '@/server/session/parkedJourneys';
import { pushRegistrationPart } from '@/server/session/pushRegistration';

/** All parts of the store, apart from the slots for the server's answers. */
export const slices = [
  commonUIPart,
  sessionPart,
  userPreferencesPart,
  contentCachePart,
  commonServiceDataPart,
  parkedJourneysPart,
  lastJourneyStartPart,
  referralEligibilityPart,
  pushRegistrationPart,
  openPaymentsPart,
  chargesPart,
  refundsPart,
  agreedPricesPart,
  dueAtClinicPart,
  endedVisitPart,
  localCartPart,
  cartFillersPart,
  cartOperationsPart,
  careCartPart,
  visitNotesPart,
];

/**
 * The answers that are stored on the device, because the next start needs them, or a screen that has no newer answer
 * yet. All others aren't stored, so that nobody can read them there.
 */
export const storedSlots = [
  'velmocore.getAccessToken',
  'velmocore.guestAccessToken',
  'velmocore.AppConfig',
  'velmocore.getCommonServiceData',
  'velmocore.checkPatientInTavrinHis',
  'velmocore.getHPOnboardingData',
  'epharmacy.getUserZone',
  'epharmacy.updateUserZone',
  'epharmacy.getCartDetails',
  'epharmacy.getWishList',
  'epharmacy.getVendureCategoryTree',
  'teleconsultant.getMyDoctorList',
  'teleconsultant.getOrderAppointmentList',
  'teleconsultant.labsOnHomeSummary',
];

/** Stored data with texts in one language. After a change of language the app reads it again. */
export const translatedParts = [
  'cmsLocalDataReducer',
  'epharmacy.getCartDetails',
  'teleconsultant.getMyDoctorList',
  'teleconsultant.getOrderAppointmentList',
  'teleconsultant.labsOnHomeSummary',
];

const appointments = () => import('@/features/appointments/data/appointments');
const healthOnboarding = () => import('@/features/health/data/healthOnboarding');
const addresses = () => import('@/features/places/data/addresses');

/** Earlier layers send these commands to a feature that they can't import. The first command loads its module. */
export const commandModules: CommandModules = {
  GET_LOGIN_TIMESTAMP: () => import('@/features/person/data/onboarding'),
  GET_PATIENT_PROFILE: () => import('@/features/person/data/profiles'),
  GET_USER_ADDRESS: addresses,
  GET_DEFAULT_USER_ADDRESS: addresses,
  UPDATE_ZONE: addresses,
  MERGE_CART_DETAILS: () => import('@/features/pharmacy/data/cart'),
  GET_COMMON_SERVICE_CART_DATA: () => import('@/features/pharmacy/data/otherCartRequests'),
  GET_APPOINTMENT_DETAILS: appointments,
  CHECK_CDM_APPOINTMENT_ELIGIBILITY: () => import('@/features/programmes/data/programme'),
  GET_MY_PRESCRIPTIONDETAILS: () => import('@/features/health/data/records'),
  GET_FIRST_TIME_ACCESS: healthOnboarding,
  POST_SKIN_AI_SUMMARY: healthOnboarding,
  GET_PATIENT_HP_ONBOADING_DATA: () => import('@/features/health/data/readings'),
  GET_CMS_CLINIC_DETAILS: () => import('@/features/doctors/data/clinics'),
};
