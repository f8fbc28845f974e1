import { createActionCreator, createDeltaAction } from '@/App/store/signals';
import type { RequestCommand } from './requests';

const command = (name: string) => createActionCreator<RequestCommand>(createDeltaAction(name));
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
export const mergeCartDetails = command('MERGE_CART_DETAILS');
export const postSkinAISummary = command('POST_SKIN_AI_SUMMARY');
export const getFirstTimeAcess = command('GET_FIRST_TIME_ACCESS');
export const getAppointmentDetails = command('GET_APPOINTMENT_DETAILS');
export const getMyPrescriptionDetails = command('GET_MY_PRESCRIPTIONDETAILS');
export const getCmsClinicDetails = command('GET_CMS_CLINIC_DETAILS');
export const checkEligibility = command('CHECK_CDM_APPOINTMENT_ELIGIBILITY');

export const setCartData = setter('setCartData');
export const setCartId = setter('setCartId');
export const setCartQuantity = setter('setCartQuantity');
export const setCartOperationData = (data: object) => ({ type: 'SET_CART_OPERATION_DATA', data });
