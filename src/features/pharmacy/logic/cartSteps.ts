import { customSentryLog } from '@/base/helpers/errorsLog';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { navigationRef } from '@/base/navigation/ref';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import type { ApiError } from '@/server/network/send';

const TAG = '@log cart steps';

/** The log entries for each step: after a success, and before the code of a failure. */
const words = {
  add: ['successfully added to cart.', 'error adding to cart: '],
  change: ['successfully updated to cart.', 'error updating to cart: '],
  remove: ['successfully removed item from cart.', 'failed to remove item from cart: '],
  read: ['', 'failed get cart API: '],
} as const;

const manager = UserManager.getInstance();
const forgetSteps = () => manager.setCartErrorLogArray([]);
onSessionEnd(forgetSteps);

/** Steps are logged on the pages of the cart and the checkout, and nowhere else. */
const isLogged = (routeName?: string) => routeName === 'Cart' || routeName === 'EPharmacyCheckout';

export const pageNow = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

/** Notes a step with the cart, made on this page. */
export function updateCartErrorLogArray(routeName: string | undefined, step: string) {
  if (isLogged(routeName)) manager.setCartErrorLogArray([...(manager.getCartErrorLogArray() ?? []), step]);
}

/** Sends the steps since the cart was last read to crash reporting, and begins anew. */
export function recordCartErrors(routeName: string | undefined) {
  if (!isLogged(routeName)) return;
  customSentryLog(TAG, manager.getCartErrorLogArray());
  forgetSteps();
}

function failure(said: string, error: unknown, page?: string) {
  const { errorCode = '' } = error as Partial<ApiError>;
  const { userId } = store.getState().userReducer.loggedInUser;
  return `${said}${errorCode}, 'userId: ', ${userId || 'Guest'}, 'routeName: ', ${page}.`;
}

/**
 * Runs a step with the cart. If it fails in the cart or at the checkout, it is sent to crash reporting with the steps
 * before it.
 */
export async function inSteps<Answer>(kind: keyof typeof words, act: () => Promise<Answer>): Promise<Answer> {
  const [done, failed] = words[kind];
  try {
    const answer = await act();
    if (done) updateCartErrorLogArray(pageNow(), done);
    else forgetSteps();
    return answer;
  } catch (error) {
    const page = pageNow();
    updateCartErrorLogArray(page, failure(failed, error, page));
    recordCartErrors(page);
    throw error;
  }
}
