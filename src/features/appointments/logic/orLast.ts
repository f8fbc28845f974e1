import { saysNothing } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';

/** Whoever looks at something that stays there because it can't be read again hears why. */
export async function orLast<Answer>(answer: Promise<Answer>, last: Answer | undefined): Promise<Answer> {
  try {
    return await answer;
  } catch (error) {
    if (last === undefined || !saysNothing(error as object)) throw error;
    errorToast(error);
    return last;
  }
}
