import { focusedScreenKey } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { checkEmailExist } from '@/server/network/account';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { sendRequest } from '@/server/network/wrapper';

/** Why this address can't be used: "" if it can, undefined if the check has failed. */
export async function emailFault(email: string): Promise<string | undefined> {
  const page = focusedScreenKey();
  try {
    const { data, message } = await sendRequest(checkEmailExist, { params: { email }, showLoader: true });
    if (!data?.isEmailExist) return '';
    const fault = message ?? getLocalizedText('Button.alertMsg');
    // The form says it beside the field, which nobody sees any more who has left it.
    if (focusedScreenKey() !== page) errorMessageToast(fault);
    return fault;
  } catch (error) {
    errorToast(error);
    return undefined;
  }
}
