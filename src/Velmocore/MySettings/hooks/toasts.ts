/*
 * Shows the outcome of an action as a toast, by opening a dialog in the store. A caught error goes
 * to failureToast, which first sorts out what needs no message and then picks the words.
 */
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

const toast = (messageType: string, message: string, messageImage?: unknown) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType, message, messageImage }));

export const successToast = (message = '') => toast(ALERT_TOAST_SUCCESS, message, CommonImages.CHECK_WHITE);

export const errorToast = (message: string) => toast(ALERT_TOAST_ERROR, message);

/**
 * An empty message gives way to the general text too, which ?? would not do.
 */
const textOf = (error: ApiError) =>
  handleErrorMessage(error, { messageOnly: true }) || getLocalizedText('Button.alertMsg');

/** An expired session speaks for itself, and the answer to somebody who has left is nobody's. */
export const concernsNobody = (error: ApiError) => error.errorCode === SESSION_EXPIRED || isDropped(error);

/** Says why something failed. */
export function failureToast(error: ApiError, text: (error: ApiError) => string = textOf) {
  // Has to come first, or the expired session would be announced here as well.
  if (concernsNobody(error)) return;
  // Being offline outranks the caller's wording: text isn't even called then.
  const isOffline = error.errorCode === ERROR_ANALYTICS.NETWORK_ERR;
  errorToast(isOffline ? getLocalizedText('InternetAlert.connectToNetwork') : text(error));
}
