import Banknote from 'lucide-react-native/icons/banknote';
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { line, type Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';
import { gold, green } from '@/base/theme/ramps';

interface Way {
  name: TextKey;
  image: Picture;
}

const card: Way = { name: 'PaymentOption.card', image: line(CreditCard, { color: green._700 }) };
const applePay: Way = { name: 'PaymentOption.applePay', image: line(Smartphone, { color: green._700 }) };
const points: Way = { name: 'currency.paymentSecure', image: line(Coins, { color: gold.dark }) };
const insurance: Way = { name: 'OrderPayment.insurance', image: line(ShieldCheck, { color: green._700 }) };
const cash: Way = { name: 'MyOrderDetails.CashOnDelivery', image: line(Banknote, { color: green._700 }) };

const ways = new Map([
  ['card', card],
  ['creditcard', card],
  ['savedcard', card],
  ['applepay', applePay],
  ['loyalty', points],
  ['insurance', insurance],
]);

/** How something was paid, by the service's code. Whatever isn't known is paid at the door. */
export const getPaymentMethodAttributes = (method = '') =>
  ways.get(method.toLowerCase().replace(/[\s_]/g, '')) ?? cash;

/** Paid at the door, or still to be paid there. */
export const isCash = ({ method }: { method?: string }) => getPaymentMethodAttributes(method) === cash;
