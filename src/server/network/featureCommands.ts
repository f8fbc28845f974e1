import type { Appointment, BundleEntry } from 'fhir/r4';
import { createActionCreator, createDeltaAction } from '@/base/store/signals';
import type { UserZone } from '@/base/store/singletons/run/places';
import type { ProfileEntry } from '../session/profileEntry';
import type { CommandCreator } from './requestRow';

const command = <Params = void, Result = unknown>(
  name: string,
): CommandCreator<Params extends void ? {} : { params: Params }, Result> =>
  createActionCreator(createDeltaAction(name));

interface UserParams {
  userId: string;
}
interface Coordinates {
  lat: number | string;
  long: number | string;
}
const createSetter = (type: string) => (payload: unknown) => ({ type, payload });

/*
 * The commands that sign-in and links send to features in later layers, which declare and run them. If a feature isn't
 * part of the build, no answer arrives, so every sender that waits for an answer sets a time limit.
 */
export const updateLoginTimeStamp = command('GET_LOGIN_TIMESTAMP');
export const getPatientProfile = command<
  UserParams & { _query: 'checkPatientInHis' },
  { entry?: ProfileEntry[] }
>('GET_PATIENT_PROFILE');
export const getUserAddress = command<UserParams>('GET_USER_ADDRESS');
export const getDefaultUserAddress: CommandCreator<{ address: string }, { data?: { latLong?: string }[] }> =
  command('GET_DEFAULT_USER_ADDRESS');
export const updateZone = command<Coordinates, UserZone>('UPDATE_ZONE');
/** The number of items in all carts of the app. */
export const getCommonServiceCartData = command<{ userId?: string; zone?: string } | undefined>(
  'GET_COMMON_SERVICE_CART_DATA',
);
/** Returns the cart itself, which the service sends in the body of the answer. */
export const mergeCartDetails = command<object, { cart_id?: string; total_quantity?: number }>(
  'MERGE_CART_DETAILS',
);
export const postSkinAISummary = command<object>('POST_SKIN_AI_SUMMARY');
/** All health data of a patient. Each feature adds the fields that it reads. */
export interface HealthRecord {}
export const getHealthRecord = command<UserParams, HealthRecord>('GET_PATIENT_HP_ONBOADING_DATA');
export const getFirstTimeAcess = command<UserParams, { body?: unknown }>('GET_FIRST_TIME_ACCESS');
export const getAppointmentDetails = command<string, Appointment>('GET_APPOINTMENT_DETAILS');
export const getMyPrescriptionDetails = command<{ _query: 'userRecord'; encounterId: string }, BundleEntry[]>(
  'GET_MY_PRESCRIPTIONDETAILS',
);
export const getCmsClinicDetails = command<
  Coordinates & { facilityId: string; pageSize: number },
  {
    data?: {
      facilityDetails?: {
        facilityAttributes?: { facilityName?: string; localizedFacilityName?: string; facilityId?: string };
      };
    };
  }
>('GET_CMS_CLINIC_DETAILS');
export const checkEligibility = command<
  UserParams,
  { bookAppointmentEligibility?: boolean; newCdmPatient?: boolean; diagnoses?: unknown }
>('CHECK_CDM_APPOINTMENT_ELIGIBILITY');

/** The number of running changes in the pharmacy's older carts. */
export const setCartOperationData = (data: {
  add_to_cart_count?: number;
  update_to_cart_count?: number;
}) => ({
  type: 'SET_CART_OPERATION_DATA',
  data,
});
export const setCartId = createSetter('setCartId');
export const setCartQuantity = createSetter('setCartQuantity');
/** Shows the cart as loading, while its prices are calculated again. */
export const setWholeCartShimmer = createSetter('setWholeCartShimmer');
