import { errorToast } from '@/server/network/toasts';

/** What a screen shows stays there when it can't be read again, and its reader hears why. */
export async function orLast<Answer>(answer: Promise<Answer>, last: Answer | undefined): Promise<Answer> {
  try {
    return await answer;
  } catch (error) {
    if (last === undefined) throw error;
    errorToast(error);
    return last;
  }
}
