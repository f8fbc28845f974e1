import { customSentryLog } from '@/base/helpers/errorsLog';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { navigationRef } from '@/base/navigation/ref';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import type { ApiError } from '@/server/network/send';

const TAG = '@log cart steps';

/** The log entries of each action: the one for a success, and the beginning of the one for a failure. */
const logMessages = {
  add: ['successfully added to cart.', 'error adding to cart: '],
  change: ['successfully updated to cart.', 'error updating to cart: '],
  remove: ['successfully removed item from cart.', 'failed to remove item from cart: '],
  read: ['', 'failed get cart API: '],
} as const;

const manager = UserManager.getInstance();
const clearLog = () => manager.setCartErrorLogArray([]);
onSessionEnd(clearLog);

/** Only actions on the pages of the cart and the checkout are logged. */
const isLogged = (routeName?: string) => routeName === 'Cart' || routeName === 'EPharmacyCheckout';

export const getCurrentRouteName = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

/** Logs an action with the cart that took place on this page. */
export function updateCartErrorLogArray(routeName: string | undefined, step: string) {
  if (isLogged(routeName)) manager.setCartErrorLogArray([...(manager.getCartErrorLogArray() ?? []), step]);
}

/** Sends the actions since the cart was last read to crash reporting, and starts a new log. */
export function recordCartErrors(routeName: string | undefined) {
  if (!isLogged(routeName)) return;
  customSentryLog(TAG, manager.getCartErrorLogArray());
  clearLog();
}

function describeFailure(message: string, error: unknown, page?: string) {
  const { errorCode = '' } = error as Partial<ApiError>;
  const { userId } = store.getState().userReducer.loggedInUser;
  return `${message}${errorCode}, 'userId: ', ${userId || 'Guest'}, 'routeName: ', ${page}.`;
}

/**
 * Runs an action with the cart and logs its result. If the action fails in the cart or at the checkout, the log is sent
 * to crash reporting.
 */
export async function withCartLog<Answer>(
  kind: keyof typeof logMessages,
  action: () => Promise<Answer>,
): Promise<Answer> {
  const [successMessage, failureMessage] = logMessages[kind];
  try {
    const answer = await action();
    if (successMessage) updateCartErrorLogArray(getCurrentRouteName(), successMessage);
    else clearLog();
    return answer;
  } catch (error) {
    const page = getCurrentRouteName();
    updateCartErrorLogArray(page, describeFailure(failureMessage, error, page));
    recordCartErrors(page);
    throw error;
  }
}
