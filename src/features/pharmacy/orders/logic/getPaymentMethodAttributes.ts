import Banknote from 'lucide-react-native/icons/banknote';
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';
import { gold, green } from '@/base/theme/colors';

interface Way {
  name: TextKey;
  image: Picture;
  /** The label of an amount that is paid in this way. */
  paid: TextKey;
}

const card: Way = {
  name: 'PaymentOption.card',
  image: lineIcon(CreditCard, { color: green._700 }),
  paid: 'OrderPayment.byCard',
};
const applePay: Way = {
  name: 'PaymentOption.applePay',
  image: lineIcon(Smartphone, { color: green._700 }),
  paid: 'OrderPayment.byApplePay',
};
const points: Way = {
  name: 'currency.paymentSecure',
  image: lineIcon(Coins, { color: gold.dark }),
  paid: 'OrderPayment.byPoints',
};
const insurance: Way = {
  name: 'OrderPayment.insurance',
  image: lineIcon(ShieldCheck, { color: green._700 }),
  paid: 'OrderPayment.byInsurance',
};
const cash: Way = {
  name: 'MyOrderDetails.CashOnDelivery',
  image: lineIcon(Banknote, { color: green._700 }),
  paid: 'OrderPayment.atDoor',
};

const ways = new Map([
  ['card', card],
  ['creditcard', card],
  ['savedcard', card],
  ['applepay', applePay],
  ['loyalty', points],
  ['insurance', insurance],
]);

/** The picture and texts of a payment method, by the service's code. An unknown one counts as cash. */
export const getPaymentMethodAttributes = (method = '') =>
  ways.get(method.toLowerCase().replace(/[\s_]/g, '')) ?? cash;

interface Paid {
  method?: string;
}
/** Whether it is paid on delivery. */
export const isCash = ({ method }: Paid) => getPaymentMethodAttributes(method) === cash;
/** Whether it was charged online, not with points. */
export const isCharged = ({ method }: Paid) => ![cash, points].includes(getPaymentMethodAttributes(method));
