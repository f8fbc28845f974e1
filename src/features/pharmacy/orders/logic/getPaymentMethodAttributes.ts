import Banknote from 'lucide-react-native/icons/banknote';
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';
import { gold, green } from '@/base/theme/colors';

interface PaymentMethod {
  name: TextKey;
  image: Picture;
  /** The label of an amount that was paid with this method. */
  paidLabel: TextKey;
}

const card: PaymentMethod = {
  name: 'PaymentOption.card',
  image: lineIcon(CreditCard, { color: green._700 }),
  paidLabel: 'OrderPayment.byCard',
};
const applePay: PaymentMethod = {
  name: 'PaymentOption.applePay',
  image: lineIcon(Smartphone, { color: green._700 }),
  paidLabel: 'OrderPayment.byApplePay',
};
const points: PaymentMethod = {
  name: 'currency.paymentSecure',
  image: lineIcon(Coins, { color: gold.dark }),
  paidLabel: 'OrderPayment.byPoints',
};
const insurance: PaymentMethod = {
  name: 'OrderPayment.insurance',
  image: lineIcon(ShieldCheck, { color: green._700 }),
  paidLabel: 'OrderPayment.byInsurance',
};
const cash: PaymentMethod = {
  name: 'MyOrderDetails.CashOnDelivery',
  image: lineIcon(Banknote, { color: green._700 }),
  paidLabel: 'OrderPayment.atDoor',
};

const paymentMethods = new Map([
  ['card', card],
  ['creditcard', card],
  ['savedcard', card],
  ['applepay', applePay],
  ['loyalty', points],
  ['insurance', insurance],
]);

/** The picture and texts of a payment method, by the service's code. Unknown codes count as cash. */
export const getPaymentMethodAttributes = (method = '') =>
  paymentMethods.get(method.toLowerCase().replace(/[\s_]/g, '')) ?? cash;

interface Payment {
  method?: string;
}
/** Whether the buyer pays on delivery. */
export const isCash = ({ method }: Payment) => getPaymentMethodAttributes(method) === cash;
/** Whether an insurance has paid the amount. A refund of it doesn't go to the buyer. */
export const isInsurance = ({ method }: Payment) => getPaymentMethodAttributes(method) === insurance;
/** Whether the insurance alone has paid, so that the buyer pays nothing. */
export const isCoveredByInsurance = ({ payments = [] }: { payments?: readonly Payment[] }) =>
  payments.length > 0 && payments.every(isInsurance);
/** Whether the amount was charged online, and not paid with points. */
export const isCharged = ({ method }: Payment) =>
  ![cash, points].includes(getPaymentMethodAttributes(method));
/** Whether the service says that the buyer pays on delivery. An unknown method may be an online one. */
export const isPaidOnDelivery = ({ method = '' }: Payment) => /^(cash|cod)$|on.?delivery/i.test(method);
/** Whether nothing is paid online: the buyer pays on delivery, or the insurance pays everything. */
export const isPaidOffline = ({ payments = [] }: { payments?: readonly Payment[] }) =>
  payments.some(isPaidOnDelivery) || isCoveredByInsurance({ payments });
