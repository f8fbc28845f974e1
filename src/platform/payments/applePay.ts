import { requireOptionalNativeModule } from 'expo';
import { Platform } from 'react-native';
import { sessionRecording } from '../analytics/sessionRecording';
import type { GatewayOrder, PageEnding } from './types';

export interface Merchant {
  merchantIdentifier: string;
  merchantName: string;
  countryCode: string;
}

interface Agreement extends Merchant {
  currencyCode: string;
  /** In minor units. */
  amount: number;
}

interface ApplePay {
  isSupported: () => boolean;
  /** "Success", "Failed" or "Aborted"; "Error" when the sheet couldn't open. */
  pay: (purchase: Record<string, string | number>) => Promise<string>;
  /** The token is empty unless the person has agreed. */
  agree: (purchase: Agreement) => Promise<{ status: string; token: string }>;
}

const sheet = () => (Platform.OS === 'ios' ? requireOptionalNativeModule<ApplePay>('ApplePay') : null);

export const isApplePaySupported = () => sheet()?.isSupported() ?? false;

/** A recording that fails mustn't make a payment look failed. */
const record = async (isShown: boolean) => sessionRecording.showScreen(isShown);

/** No recording shows what somebody pays with. */
async function unseen<Ending>(open: () => Promise<Ending> | undefined) {
  void record(false).catch(() => {});
  try {
    return await open();
  } finally {
    void record(true).catch(() => {});
  }
}

/** Lets somebody agree to an amount before there is an order for it. The token takes the money, once. */
export const agreeToApplePay = async (amount: Agreement) =>
  (await unseen(() => sheet()?.agree(amount))) ?? { status: 'Error', token: '' };

/** Pays an order in Apple's own sheet. The token goes from there to the payment service, and nowhere else. */
export async function initiateApplePay(
  { amount, _links }: GatewayOrder,
  merchant: Merchant,
): Promise<PageEnding> {
  const address = _links?.applePay?.href;
  if (!address || !amount?.value || !amount.currencyCode) return 'broken';
  const purchase = { ...merchant, address, amount: amount.value, currencyCode: amount.currencyCode };
  const status = await unseen(() => sheet()?.pay(purchase));
  if (status === 'Success') return 'done';
  return status === 'Aborted' ? 'left' : 'broken';
}
