import { isTransientError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';

/** Keeps the last answer when it can't be read again, and says why. */
export async function orLast<Answer>(answer: Promise<Answer>, last: Answer | undefined): Promise<Answer> {
  try {
    return await answer;
  } catch (error) {
    if (last === undefined || !isTransientError(error as object)) throw error;
    errorToast(error);
    return last;
  }
}
