import { createActionCreator, createDeltaAction } from '@/base/store/signals';
import type { Appointment, BundleEntry } from 'fhir/r4';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { ProfileEntry } from '../session/profileEntry';
import type { Creator } from './requestRow';

const command = <Params = void, Given = unknown>(
  name: string,
): Creator<Params extends void ? {} : { params: Params }, Given> =>
  createActionCreator(createDeltaAction(name));

interface Whose {
  userId: string;
}
interface Point {
  lat: number | string;
  long: number | string;
}
const setter = (type: string) => (payload: unknown) => ({ type, payload });

/*
 * What sign-in and links ask of the features above, which declare and serve these commands. Where a feature isn't built
 * in, nobody answers: whoever waits for an answer does so within a limit.
 */
export const updateLoginTimeStamp = command('GET_LOGIN_TIMESTAMP');
export const getPatientProfile = command<Whose & { _query: 'checkPatientInHis' }, { entry?: ProfileEntry[] }>(
  'GET_PATIENT_PROFILE',
);
export const getUserAddress = command<Whose>('GET_USER_ADDRESS');
export const getDefaultUserAddress: Creator<{ address: string }, { data?: { latLong?: string }[] }> =
  command('GET_DEFAULT_USER_ADDRESS');
export const updateZone = command<Point, UserZone>('UPDATE_ZONE');
/** How much is in the carts of all sides of the application. */
export const getCommonServiceCartData = command<{ userId?: string; zone?: string } | undefined>(
  'GET_COMMON_SERVICE_CART_DATA',
);
/** Gives the cart itself, which its service puts into the body of the answer. */
export const mergeCartDetails = command<object, { cart_id?: string; total_quantity?: number }>(
  'MERGE_CART_DETAILS',
);
export const postSkinAISummary = command<object>('POST_SKIN_AI_SUMMARY');
/** All that is known of somebody's health. Each feature adds what it reads of it. */
export interface HealthRecord {}
export const getHealthRecord = command<Whose, HealthRecord>('GET_PATIENT_HP_ONBOADING_DATA');
export const getFirstTimeAcess = command<Whose, { body?: unknown }>('GET_FIRST_TIME_ACCESS');
export const getAppointmentDetails = command<string, Appointment>('GET_APPOINTMENT_DETAILS');
export const getMyPrescriptionDetails = command<{ _query: 'userRecord'; encounterId: string }, BundleEntry[]>(
  'GET_MY_PRESCRIPTIONDETAILS',
);
export const getCmsClinicDetails = command<
  Point & { facilityId: string; pageSize: number },
  { data?: { facilityDetails?: { facilityAttributes?: { facilityName?: string; facilityId?: string } } } }
>('GET_CMS_CLINIC_DETAILS');
export const checkEligibility = command<
  Whose,
  { bookAppointmentEligibility?: boolean; newCdmPatient?: boolean; diagnoses?: unknown }
>('CHECK_CDM_APPOINTMENT_ELIGIBILITY');

/** How many changes of the pharmacy's older carts are underway. */
export const setCartOperationData = (data: {
  add_to_cart_count?: number;
  update_to_cart_count?: number;
}) => ({
  type: 'SET_CART_OPERATION_DATA',
  data,
});
export const setCartId = setter('setCartId');
export const setCartQuantity = setter('setCartQuantity');
/** The cart shows that it is being worked out anew. */
export const setWholeCartShimmer = setter('setWholeCartShimmer');
