import Banknote from 'lucide-react-native/icons/banknote';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { lineIcon } from '@/base/pictures/picture';

const { APPLE_PAY, CASH_CARD_ON_DELIVEY, PAY_VIA_CARD, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;
const [card, phone, cash] = [lineIcon(CreditCard), lineIcon(Smartphone), lineIcon(Banknote)];

interface Offer {
  hasSavedCards: boolean;
  hasApplePay: boolean;
  /** The times are held, but not booked yet. Only then can the patient choose to pay at the visit. */
  isHeld: boolean;
}

/** The payment options for care at home. The first one is selected until the patient chooses another. */
export const getPaymentOptions = ({ hasSavedCards, hasApplePay, isHeld }: Offer) => [
  ...(hasSavedCards
    ? [{ key: PAY_VIA_CARD.key, title: 'quickBooking.PayViaSavedCard', icon: card } as const]
    : []),
  { key: PAY_VIA_NEW_CARD.key, title: 'Checkout.txtPayviaNewCard', icon: card } as const,
  ...(hasApplePay ? [{ ...APPLE_PAY, icon: phone }] : []),
  ...(isHeld ? [{ key: CASH_CARD_ON_DELIVEY.key, title: 'CareCheckout.atVisit', icon: cash } as const] : []),
];
