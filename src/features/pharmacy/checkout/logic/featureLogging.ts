import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { customSentryLog } from '@/base/helpers/errorsLog';
import type { ApiError } from '@/server/network/send';
import { isSilentError } from '@/server/network/toasts';

/** The steps of an order, by their names in crash reports. */
const steps = {
  LOYALTY_PAY: 'loyalty_pay',
  CHECKOUT_ADDRESS: 'checkout_address',
  CHECKOUT_PLACE_ORDER: 'checkout_place_order',
  CHECKOUT_CART_INFO: 'checkout_cart_info',
  CHECKOUT_CART_INFO_DETAILS: 'checkout_cart_info_details',
} as const;

/** Reports the step at which an order has failed, and its cart, but not the buyer. Network errors aren't reported. */
export function featureLogging(log: keyof typeof steps, error: unknown, cart_id?: string) {
  const { errorCode } = (error ?? {}) as Partial<ApiError>;
  if (errorCode === ERROR_ANALYTICS.NETWORK_ERR || isSilentError(error)) return;
  customSentryLog(steps[log], { cart_id, errorCode });
}
