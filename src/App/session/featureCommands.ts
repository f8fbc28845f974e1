import type { RequestCommand } from '@/App/network/requests';
import { createActionCreator, createDeltaAction } from '@/App/store/signals';

const command = (name: string) => createActionCreator<RequestCommand>(createDeltaAction(name));
const setter = (type: string) => (payload: unknown) => ({ type, payload });

/*
 * What a sign-in tells the features above, which declare these commands and serve them. Where a feature isn't built in,
 * nobody answers: whoever waits for an answer does so within a limit.
 */
export const updateLoginTimeStamp = command('GET_LOGIN_TIMESTAMP');
export const getPatientProfile = command('GET_PATIENT_PROFILE');
export const getUserAddress = command('GET_USER_ADDRESS');
export const mergeCartDetails = command('MERGE_CART_DETAILS');
export const postSkinAISummary = command('POST_SKIN_AI_SUMMARY');
export const getFirstTimeAcess = command('GET_FIRST_TIME_ACCESS');

export const setCartData = setter('setCartData');
export const setCartId = setter('setCartId');
export const setCartQuantity = setter('setCartQuantity');
export const setCartOperationData = (data: object) => ({ type: 'SET_CART_OPERATION_DATA', data });
