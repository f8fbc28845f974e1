import { checkEmailExist } from '@/server/network/account';
import { errorToast } from '@/server/network/toasts';
import { ask } from '@/server/network/wrapper';

/** Why somebody can't have this address: "" when they can, nothing when it couldn't be found out. */
export async function emailFault(email: string): Promise<string | undefined> {
  try {
    const { data, message } = await ask(checkEmailExist, { params: { email }, showLoader: true });
    return data?.isEmailExist ? message : '';
  } catch (error) {
    errorToast(error);
    return undefined;
  }
}
