import { store } from '@/base/store/handle';
import { openDialog } from '@/base/store/slices/commonUI';
import {
  ALERT_TOAST,
  ALERT_TOAST_ERROR,
  ALERT_TOAST_INFORMATION,
  ALERT_TOAST_SUCCESS,
} from '@/base/constants/app';
import { readReasonOrDefault, readServiceText } from '@/base/helpers/errors';
import { CommonImages } from '@/base/pictures/commonImages';
import { handleAuthErrorMessage, getErrorText } from './errorTexts';
import type { ApiError } from './send';
import { SESSION_EXPIRED } from './tokenCheck';
import { isDropped } from './wrapper';

export { getErrorText };

const toast = (messageType: string, message?: string, messageImage?: unknown) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType, message, messageImage }));

/** Messages that drop down from the upper edge: what has worked, if there is a word for it, and what has not. */
export function successToast(message?: string) {
  const words = readServiceText(message);
  if (words) toast(ALERT_TOAST_SUCCESS, words, CommonImages.CHECK_WHITE);
}
export const errorMessageToast = (message?: string) => toast(ALERT_TOAST_ERROR, readReasonOrDefault(message));

export const informationToast = (message: string) => toast(ALERT_TOAST_INFORMATION, message);

/** What nobody has asked for waits until what is open has been read or answered. */
export function deferredToast(message: string) {
  const isReading = () => store.getState().app.CommonUIReducer.isVisible === 'true';
  if (!isReading()) return informationToast(message);
  const unwatch = store.subscribe(() => {
    if (isReading()) return;
    unwatch();
    informationToast(message);
  });
}

/** An expired session speaks for itself, and the answer to somebody who has left is nobody's. */
export const isSilentError = (error: unknown) =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED || isDropped(error);

/** Says why a request to the login service has failed. */
export function authErrorToast(error: unknown) {
  if (!isSilentError(error)) errorMessageToast(handleAuthErrorMessage(error as ApiError));
}

/**
 * Says why any other request has failed. `what` names it where somebody who has gone on meanwhile would take it for done.
 */
export function errorToast(error: unknown, what?: string) {
  if (!isSilentError(error)) errorMessageToast((what ? `${what}: ` : '') + getErrorText(error));
}
