import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast } from '@/server/network/toasts';

const toldIn = (error: unknown): unknown => (error as ApiError | undefined)?.data?.response?.error;

/** Why the service for care at home has refused something, as it says itself. */
export const homecareErrorText = (error: unknown) =>
  String(toldIn(error) || getLocalizedText('Button.alertMsg'));

/** Tells the person; whatever has no reason of that kind is told like any other failure. */
export const careFailureToast = (error: unknown) =>
  toldIn(error) ? errorMessageToast(homecareErrorText(error)) : errorToast(error);
