import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { customSentryLog } from '@/base/helpers/errorsLog';
import type { ApiError } from '@/server/network/send';
import { isSilentError } from '@/server/network/toasts';

/** The steps to an order, as crash reporting knows them. */
const steps = {
  LOYALTY_PAY: 'loyalty_pay',
  CHECKOUT_ADDRESS: 'checkout_address',
  CHECKOUT_PLACE_ORDER: 'checkout_place_order',
  CHECKOUT_CART_INFO: 'checkout_cart_info',
  CHECKOUT_CART_INFO_DETAILS: 'checkout_cart_info_details',
} as const;

/** Says at which step an order got stuck, and of which cart: never whose it is. A network that was lost is no news. */
export function featureLogging(log: keyof typeof steps, error: unknown, cart_id?: string) {
  const { errorCode } = (error ?? {}) as Partial<ApiError>;
  if (errorCode === ERROR_ANALYTICS.NETWORK_ERR || isSilentError(error)) return;
  customSentryLog(steps[log], { cart_id, errorCode });
}
