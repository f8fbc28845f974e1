import { customSentryLog } from '@/base/helpers/errorsLog';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';

const TAG = '@log cart steps';

/** The log entries for each step: after a success, and before the reason of a failure. */
const words = {
  add: ['successfully added to cart.', 'error adding to cart: '],
  change: ['successfully updated to cart.', 'error updating to cart: '],
  remove: ['successfully removed item from cart.', 'failed to remove item from cart: '],
  read: ['', 'failed get cart API: '],
} as const;

/** The steps since the cart was last read. */
let steps: string[] = [];
onSessionEnd(() => void (steps = []));

/** The cart or the checkout, if it is open. On other pages nothing is logged. */
export function pageNow() {
  const page = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;
  return page === 'Cart' || page === 'EPharmacyCheckout' ? page : undefined;
}

export function updateCartErrorLogArray(step: string) {
  if (pageNow()) steps.push(step);
}

function recordCartErrors(said: string, error: unknown, page: string) {
  const { errorCode, data } = error as Partial<ApiError>;
  const { userId, mobileNumber = '' } = store.getState().userReducer.loggedInUser;
  const reason = [errorCode, data?.message].filter(Boolean).join(' ');
  const person = `'userId: ', ${userId || 'Guest'}, 'mobileNumber: ', ***${mobileNumber.slice(-3)}`;
  steps.push(`${said}${reason}, ${person}, 'routeName: ', ${page}.`);
  customSentryLog(TAG, steps);
  steps = [];
}

/**
 * Runs a step with the cart. If it fails in the cart or at the checkout, it is sent to crash reporting with the steps
 * before it.
 */
export async function inSteps<Answer>(kind: keyof typeof words, act: () => Promise<Answer>): Promise<Answer> {
  const [done, failed] = words[kind];
  try {
    const answer = await act();
    if (done) updateCartErrorLogArray(done);
    else steps = [];
    return answer;
  } catch (error) {
    const page = pageNow();
    if (page) recordCartErrors(failed, error, page);
    throw error;
  }
}
