import { customSentryLog } from '@/base/helpers/errorsLog';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import type { ApiError } from '@/server/network/send';

const TAG = '@log cart steps';

/** What is said of each step: when it is done, and before the reason when it fails. */
const words = {
  add: ['successfully added to cart.', 'error adding to cart: '],
  change: ['successfully updated to cart.', 'error updating to cart: '],
  remove: ['successfully removed item from cart.', 'failed to remove item from cart: '],
  read: ['', 'failed get cart API: '],
} as const;

/** Since the cart was last read. */
let steps: string[] = [];
onSessionEnd(() => void (steps = []));

/** The page on the way to an order on which somebody is. Elsewhere nothing is noted. */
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

/** Does something with the cart. If it fails on the way to an order, crash reporting hears what came before. */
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
