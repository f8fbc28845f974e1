import {
  ALERT_TOAST,
  ALERT_TOAST_ERROR,
  ALERT_TOAST_INFORMATION,
  ALERT_TOAST_SUCCESS,
} from '@/base/constants/app';
import { readReasonOrDefault, readServiceText } from '@/base/helpers/errors';
import { CommonImages } from '@/base/pictures/commonImages';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { handleAuthErrorMessage, getErrorText } from './errorTexts';
import type { ApiError } from './send';
import { isDropped } from './sendRequest';
import { SESSION_EXPIRED } from './tokenCheck';

export { getErrorText };

const toast = (messageType: string, message?: string, messageImage?: unknown) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType, message, messageImage }));

/** Shows a success message at the top of the screen, if there is a text for it. */
export function successToast(message?: string) {
  const text = preventLineBreaks(readServiceText(message));
  if (text) toast(ALERT_TOAST_SUCCESS, text, CommonImages.CHECK_WHITE);
}
export const errorMessageToast = (message?: string) => toast(ALERT_TOAST_ERROR, readReasonOrDefault(message));

export const informationToast = (message: string) => toast(ALERT_TOAST_INFORMATION, message);

/** Shows a message that the user hasn't asked for. If a dialog is open, the message waits until it is closed. */
export function deferredToast(message: string) {
  const isDialogOpen = () => store.getState().app.CommonUIReducer.isVisible === 'true';
  if (!isDialogOpen()) return informationToast(message);
  const unsubscribe = store.subscribe(() => {
    if (isDialogOpen()) return;
    unsubscribe();
    informationToast(message);
  });
}

/** An expired session has its own message, and errors of a user who has signed out no longer matter. */
export const isSilentError = (error: unknown) =>
  (error as ApiError | undefined)?.errorCode === SESSION_EXPIRED || isDropped(error);

/** Tells the user why a request to the login service has failed. */
export function authErrorToast(error: unknown) {
  if (!isSilentError(error)) errorMessageToast(handleAuthErrorMessage(error as ApiError));
}

/**
 * Tells the user why any other request has failed. Pass `subject`, the name of the action, if the user may have moved
 * on and would otherwise think that the action has worked.
 */
export function errorToast(error: unknown, subject?: string) {
  if (!isSilentError(error)) errorMessageToast((subject ? `${subject}: ` : '') + getErrorText(error));
}
