/*
 * Turns a failed login request into an error toast by opening a dialog in the store, which needs
 * no component around the caller.
 */
import { handleAuthErrorMessage } from '@/App/network/errorTexts';
import { isDropped } from '@/App/network/wrapper';
import { store } from '@/App/store/handle';
import { openDialog } from '@/App/store/slices/commonUI';
import { ALERT_TOAST, ALERT_TOAST_ERROR } from '@/common/constants/app';

export const showErrorToast = (message?: string) =>
  void store.dispatch(openDialog({ type: ALERT_TOAST, messageType: ALERT_TOAST_ERROR, message }));

/** Tells what the login service has said about a failed request. */
export function authErrorToast(error: unknown) {
  // A dropped request stays silent, so its error is never put into words.
  if (!isDropped(error)) showErrorToast(handleAuthErrorMessage(error as object));
}
