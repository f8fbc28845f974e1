import { checkEmailExist } from '@/server/network/account';
import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';

/** Why this address can't be used: "" if it can, undefined if the check has failed. */
export async function emailFault(email: string): Promise<string | undefined> {
  try {
    const { data, message } = await ask(checkEmailExist, { params: { email }, showLoader: true });
    return data?.isEmailExist ? message : '';
  } catch (error) {
    errorToast(error);
    return undefined;
  }
}
