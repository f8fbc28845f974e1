import { requireOptionalNativeModule } from 'expo';
import { Platform } from 'react-native';
import { sessionRecording } from '../analytics/sessionRecording';
import type { GatewayOrder, PaymentPageResult } from './types';

export interface Merchant {
  merchantIdentifier: string;
  merchantName: string;
  countryCode: string;
}

interface AgreementRequest extends Merchant {
  currencyCode: string;
  /** In the smallest unit of the currency. */
  amount: number;
}

interface ApplePay {
  isSupported: () => boolean;
  /** "Success", "Failed" or "Aborted"; "Error" if the sheet couldn't open. */
  pay: (purchase: Record<string, string | number>) => Promise<string>;
  /** The token is empty unless the buyer has agreed. */
  agree: (purchase: AgreementRequest) => Promise<{ status: string; token: string }>;
}

const getNativeModule = () =>
  Platform.OS === 'ios' ? requireOptionalNativeModule<ApplePay>('ApplePay') : null;

export const isApplePaySupported = () => getNativeModule()?.isSupported() ?? false;

/** This function is async so that an error in the recording never makes a payment look failed. */
const setRecording = async (isShown: boolean) => sessionRecording.showScreen(isShown);

/** Pauses the session recording, so that it never shows payment data. */
async function withoutRecording<Result>(open: () => Promise<Result> | undefined) {
  void setRecording(false).catch(() => {});
  try {
    return await open();
  } finally {
    void setRecording(true).catch(() => {});
  }
}

/** Asks the buyer to agree to an amount before the order exists. The returned token allows taking the money once. */
export const agreeToApplePay = async (amount: AgreementRequest) =>
  (await withoutRecording(() => getNativeModule()?.agree(amount))) ?? { status: 'Error', token: '' };

/** Pays an order in Apple's payment sheet, which sends the payment token only to the payment service. */
export async function initiateApplePay(
  { amount, _links }: GatewayOrder,
  merchant: Merchant,
): Promise<PaymentPageResult> {
  const address = _links?.applePay?.href;
  if (!address || !amount?.value || !amount.currencyCode) return 'pageFailed';
  const purchase = { ...merchant, address, amount: amount.value, currencyCode: amount.currencyCode };
  const status = await withoutRecording(() => getNativeModule()?.pay(purchase));
  if (status === 'Success') return 'done';
  return status === 'Aborted' ? 'left' : 'pageFailed';
}
