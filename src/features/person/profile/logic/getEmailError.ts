import { focusedScreenKey } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { checkEmailExist } from '@/server/network/account';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast } from '@/server/network/toasts';

/** Checks an e-mail address. Returns the error to show, "" if there is none, or undefined if the check has failed. */
export async function getEmailError(email: string): Promise<string | undefined> {
  const formKey = focusedScreenKey();
  try {
    const { data, message } = await sendRequest(checkEmailExist, { params: { email }, showLoader: true });
    if (!data?.isEmailExist) return '';
    const errorText = message ?? getLocalizedText('Button.alertMsg');
    // The form shows the error beside the field. A user who has left the form gets a message instead.
    if (focusedScreenKey() !== formKey) errorMessageToast(errorText);
    return errorText;
  } catch (error) {
    errorToast(error);
    return undefined;
  }
}
