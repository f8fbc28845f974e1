import Banknote from 'lucide-react-native/icons/banknote';
import CreditCard from 'lucide-react-native/icons/credit-card';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { lineIcon } from '@/base/pictures/picture';
import { applePay, instantPayments, type buildPaymentOptions } from '../../checkout/logic/paymentOptions';

const { CASH_CARD_ON_DELIVEY, PAY_VIA_CARD, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;
const card = lineIcon(CreditCard);

/**
 * The payment options for the consultation. If the insurance pays the whole price, the patient has nothing to choose.
 */
export const getProgrammePaymentOptions: typeof buildPaymentOptions = visit => {
  const { fee, hasSavedCards, hasApplePay, isSaudi, nobodyDelivers } = visit;
  if (fee === 0) return instantPayments(visit);
  const newCard = {
    ...PAY_VIA_NEW_CARD,
    title: hasSavedCards ? ('Checkout.txtPayviaNewCard' as const) : ('Checkout.PayByCreditCard' as const),
    icon: card,
  };
  const savedCard = { ...PAY_VIA_CARD, title: 'quickBooking.PayViaSavedCard' as const, icon: card };
  const onDelivery = { ...CASH_CARD_ON_DELIVEY, icon: lineIcon(Banknote) };
  return {
    // The costs of paying on delivery are only known in the Emirates.
    options: [
      ...(hasSavedCards ? [savedCard] : []),
      newCard,
      ...(hasApplePay ? [applePay] : []),
      ...(isSaudi || nobodyDelivers ? [] : [onDelivery]),
    ],
    preselected: hasSavedCards ? PAY_VIA_CARD.key : undefined,
  };
};
