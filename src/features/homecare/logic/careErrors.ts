import { getLocalizedText } from '@/base/texts/text';
import type { ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast } from '@/server/network/toasts';

const getServerMessage = (error: unknown): unknown => (error as ApiError | undefined)?.data?.response?.error;

/** Why the service for care at home has refused a request, in its own words if it gives a reason. */
export const homecareErrorText = (error: unknown) =>
  String(getServerMessage(error) || getLocalizedText('Button.alertMsg'));

/** Shows the reason of the service. An error without such a reason is shown like any other error. */
export const careErrorToast = (error: unknown) =>
  getServerMessage(error) ? errorMessageToast(homecareErrorText(error)) : errorToast(error);
