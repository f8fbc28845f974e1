import { isTransientError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';

/** Returns the last answer if a request fails without a decision of the server, and shows the error. */
export async function fallBackToLastAnswer<Answer>(
  request: Promise<Answer>,
  lastAnswer: Answer | undefined,
): Promise<Answer> {
  try {
    return await request;
  } catch (error) {
    if (lastAnswer === undefined || !isTransientError(error as object)) throw error;
    errorToast(error);
    return lastAnswer;
  }
}
