import { createActionCreator, createDeltaAction } from '@/base/store/signals';
import type { Creator } from './requestRow';

const command = (name: string): Creator => createActionCreator(createDeltaAction(name));
const setter = (type: string) => (payload: unknown) => ({ type, payload });

/*
 * What sign-in and links ask of the features above, which declare and serve these commands. Where a feature isn't built
 * in, nobody answers: whoever waits for an answer does so within a limit.
 */
export const updateLoginTimeStamp = command('GET_LOGIN_TIMESTAMP');
export const getPatientProfile = command('GET_PATIENT_PROFILE');
export const getUserAddress = command('GET_USER_ADDRESS');
export const getDefaultUserAddress = command('GET_DEFAULT_USER_ADDRESS');
export const updateZone = command('UPDATE_ZONE');
/** Gives the cart itself, which its service puts into the body of the answer. */
export const mergeCartDetails: Creator<{ params: object }, { cart_id?: string; total_quantity?: number }> =
  command('MERGE_CART_DETAILS');
export const postSkinAISummary = command('POST_SKIN_AI_SUMMARY');
/** All that is known of somebody's health. */
export const getHealthRecord = command('GET_PATIENT_HP_ONBOADING_DATA');
export const getFirstTimeAcess = command('GET_FIRST_TIME_ACCESS');
export const getAppointmentDetails = command('GET_APPOINTMENT_DETAILS');
export const getMyPrescriptionDetails = command('GET_MY_PRESCRIPTIONDETAILS');
export const getCmsClinicDetails = command('GET_CMS_CLINIC_DETAILS');
export const checkEligibility = command('CHECK_CDM_APPOINTMENT_ELIGIBILITY');

export const setCartId = setter('setCartId');
export const setCartQuantity = setter('setCartQuantity');
/** The cart shows that it is being worked out anew. */
export const setWholeCartShimmer = setter('setWholeCartShimmer');
export const setCartOperationData = (data: object) => ({ type: 'SET_CART_OPERATION_DATA', data });
