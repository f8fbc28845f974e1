import { PAYMENT_MODE } from '@/base/constants/payments';
import { FLAG_KEYS, FLAGSMITH_FLAGS, flagValue, useEndFlagObject } from '@/base/helpers/flags';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import { bindToSession } from '@/base/helpers/sessionBound';
import { processValues } from '@/base/store/singletons/processValues';
import { getLocalizedText } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { applePayMerchant, canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { agreeToApplePay, isApplePaySupported } from '@/platform/payments/applePay';
import type { NewOrder } from '../../data/orderPayload';

/**
 * Another payment service for Apple Pay. It needs the token of Apple's sheet with the order, and completes the payment
 * on a page.
 */
interface NoonConfig {
  enabled?: boolean;
  merchantId?: string;
}

/** The error code if Apple's sheet has failed, and wasn't just closed by the buyer. */
export const APPLE_PAY_SHEET_FAILED = 'apple_pay';

const flag = { flag: FLAGSMITH_FLAGS.AE_NATIVE_CONFIG, keys: [FLAG_KEYS.NOON_APPLE_PAY] };
const getNoonConfig = (): NoonConfig =>
  flagValue<Partial<Record<string, NoonConfig>>>(flag.flag)?.[FLAG_KEYS.NOON_APPLE_PAY] ?? {};

/** Whether Apple's sheet opens before the order is placed. */
export const opensApplePayFirst = (mode?: string) =>
  mode === PAYMENT_MODE.APPLE_PAY_V2 && !!getNoonConfig().enabled;

export function useHasApplePay() {
  const noon: NoonConfig | undefined = useEndFlagObject(flag);
  return noon?.enabled ? !!noon.merchantId && isApplePaySupported() : canPayWithApple(false);
}

/**
 * Opens Apple's sheet if it has to open before the order, and adds its token to a copy of the order. The original order
 * never contains the token.
 */
export async function withApplePayToken<Order extends NewOrder>(order: Order): Promise<Order> {
  const [main, ...others] = order.payment_options;
  if (!main?.amount || !opensApplePayFirst(main.method)) return order;
  const { status, token } = await bindToSession(
    agreeToApplePay({
      ...applePayMerchant(false),
      merchantIdentifier: getNoonConfig().merchantId ?? '',
      countryCode: processValues.countryCode,
      currencyCode: getMarketCurrency(),
      amount: toMinorUnits(main.amount)!,
    }),
  );
  if (!token && status === 'Aborted')
    throw { data: { message: getLocalizedText('MyCart.failedApplePayEPM') } };
  if (!token)
    throw { errorCode: APPLE_PAY_SHEET_FAILED, data: { message: getLocalizedText('MyCart.failedApplePay') } };
  return { ...order, payment_options: [{ ...main, token }, ...others] };
}
