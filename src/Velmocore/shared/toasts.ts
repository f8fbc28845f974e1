/*
 * Shows messages and failed requests as toasts by opening a dialog in the store. Both functions
 * that take an error first ask concernsNobody and stay silent if it says so. They differ in where
 * the text comes from: the login service has its own wording.
 */
import { handleAuthErrorMessage } from '@/App/network/errorTexts';
import type { ApiError } from '@/App/network/send';
import { SESSION_EXPIRED } from '@/App/network/tokenCheck';
import { isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { openDialog } from '@/App/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_ERROR, ALERT_TOAST_SUCCESS } from '@/common/constants/app';
import { ERROR_ANALYTICS } from '@/common/constants/errors';
import { handleErrorMessage } from '@/common/helpers/errors';
import { CommonImages } from '@/common/pictures/commonImages';
import { getLocalizedText } from '@/common/texts/text';

const toast = (messageType: string, message?: string, messageImage?: unknown) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType, message, messageImage }));

export const successToast = (message = '') => toast(ALERT_TOAST_SUCCESS, message, CommonImages.CHECK_WHITE);
export const errorToast = (message?: string) => toast(ALERT_TOAST_ERROR, message);

/** An expired session speaks for itself, and the answer to somebody who has left is nobody's. */
export const concernsNobody = (error: unknown) =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED || isDropped(error);

/** Says why a request to the login service has failed. */
export function authErrorToast(error: unknown) {
  if (!concernsNobody(error)) errorToast(handleAuthErrorMessage(error as ApiError));
}

/** Likewise for all other requests. */
export function failureToast(error: unknown) {
  if (concernsNobody(error)) return;
  const isOffline = (error as ApiError).errorCode === ERROR_ANALYTICS.NETWORK_ERR;
  // Offline, reason is false and the network text is shown without consulting handleErrorMessage.
  // Otherwise the message found there wins, and an empty one falls back to 'Button.alertMsg'.
  const reason = !isOffline && handleErrorMessage(error as ApiError, { messageOnly: true });
  errorToast(reason || getLocalizedText(isOffline ? 'InternetAlert.connectToNetwork' : 'Button.alertMsg'));
}
