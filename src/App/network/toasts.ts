import { store } from '@/App/store/handle';
import { openDialog } from '@/App/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_ERROR, ALERT_TOAST_SUCCESS } from '@/common/constants/app';
import { ERROR_ANALYTICS } from '@/common/constants/errors';
import { handleErrorMessage } from '@/common/helpers/errors';
import { CommonImages } from '@/common/pictures/commonImages';
import { getLocalizedText } from '@/common/texts/text';
import { handleAuthErrorMessage } from './errorTexts';
import type { ApiError } from './send';
import { SESSION_EXPIRED } from './tokenCheck';
import { isDropped } from './wrapper';

const toast = (messageType: string, message?: string, messageImage?: unknown) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType, message, messageImage }));

/** Messages that drop down from the upper edge: what has worked, and what has not. */
export const successToast = (message = '') => toast(ALERT_TOAST_SUCCESS, message, CommonImages.CHECK_WHITE);
export const errorMessageToast = (message?: string) => toast(ALERT_TOAST_ERROR, message);

/** An expired session speaks for itself, and the answer to somebody who has left is nobody's. */
export const concernsNobody = (error: unknown) =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED || isDropped(error);

/** Says why a request to the login service has failed. */
export function authErrorToast(error: unknown) {
  if (!concernsNobody(error)) errorMessageToast(handleAuthErrorMessage(error as ApiError));
}

/** Likewise for all other requests. */
export function failureToast(error: unknown) {
  if (concernsNobody(error)) return;
  const isOffline = (error as ApiError).errorCode === ERROR_ANALYTICS.NETWORK_ERR;
  const reason = !isOffline && handleErrorMessage(error as ApiError, { messageOnly: true });
  errorMessageToast(
    reason || getLocalizedText(isOffline ? 'InternetAlert.connectToNetwork' : 'Button.alertMsg'),
  );
}
