import Building2 from 'lucide-react-native/icons/building-2';
import Clock from 'lucide-react-native/icons/clock';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { ApplePayLogo } from '@/base/pictures/brandLogos';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import type { TextKey } from '@/base/texts/text';

const { APPLE_PAY, PAY_AT_CLINIC, PAY_AT_HOSPITAL, PAY_LATER, PAY_VIA_CARD, PAY_VIA_NEW_CARD } =
  PAYMENT_OPTIONS;
const [card, building, clock, phone] = [
  lineIcon(CreditCard),
  lineIcon(Building2),
  lineIcon(Clock),
  lineIcon(Smartphone),
];

export interface OfferedPayment {
  key: string;
  title: TextKey;
  icon: Picture;
  /** The logo of the payment service. */
  titleImage?: Picture;
  /** The hospital's text about this payment option. */
  description?: string;
}

interface Visit {
  /** In minor units; undefined while the hospital is still calculating the fee. */
  fee?: number;
  isVideo: boolean;
  isPayLaterAllowed: boolean;
  isHospital: boolean;
  /** In Saudi Arabia, visits in person are always paid at the reception. Video calls are paid as in other countries. */
  isSaudi: boolean;
  /** The medicines can't be delivered, so the patient can't pay for the visit at the door. */
  nobodyDelivers?: boolean;
  hasSavedCards: boolean;
  hasApplePay: boolean;
  description?: string;
}

interface Offer {
  options: OfferedPayment[];
  /** The key of the option that is selected at first. */
  preselected?: string;
}

const savedCard = { ...PAY_VIA_CARD, title: 'quickBooking.PayViaSavedCard' as const, icon: card };
export const applePay = { ...APPLE_PAY, icon: phone, titleImage: ApplePayLogo };

/** The payment options for an instant visit, which has to be paid immediately. A saved card is selected first. */
export function instantPayments({ fee, hasSavedCards, hasApplePay }: Visit): Offer {
  if (fee === 0) return { options: [], preselected: PAY_LATER.key };
  if (fee === undefined) return { options: [] };
  const title = hasSavedCards
    ? ('Checkout.txtPayviaNewCard' as const)
    : ('Checkout.PayByCreditCard' as const);
  return {
    options: [
      ...(hasSavedCards ? [savedCard] : []),
      { ...PAY_VIA_NEW_CARD, title, icon: card },
      ...(hasApplePay ? [applePay] : []),
    ],
    preselected: hasSavedCards ? PAY_VIA_CARD.key : undefined,
  };
}

/** The payment options for a visit. If the list is empty, the patient has nothing to choose. */
export function buildPaymentOptions({
  fee,
  isVideo,
  isPayLaterAllowed,
  description,
  ...visit
}: Visit): Offer {
  const later = { ...PAY_LATER, title: 'Checkout.PayLater' as const, icon: clock, description };
  const atClinic = {
    ...PAY_AT_CLINIC,
    title: visit.isHospital ? ('Checkout.PayAtHospital' as const) : ('Checkout.PayAtClinic' as const),
    icon: building,
    description,
  };

  if (visit.isSaudi && !isVideo) {
    const atHospital = { ...PAY_AT_HOSPITAL, title: 'Checkout.PayAtHospital' as const, icon: building };
    return { options: [{ ...atHospital, description }], preselected: PAY_AT_HOSPITAL.key };
  }
  if (fee === 0) return { options: [], preselected: isVideo ? PAY_LATER.key : PAY_AT_CLINIC.key };
  if (fee === undefined) {
    if (!isVideo) return { options: [atClinic] };
    return { options: isPayLaterAllowed ? [later] : [], preselected: PAY_LATER.key };
  }

  const newCard = { ...PAY_VIA_NEW_CARD, title: 'Checkout.txtPayviaNewCard' as const, icon: card };
  return {
    options: [
      ...(visit.hasSavedCards ? [savedCard] : []),
      newCard,
      ...(visit.hasApplePay ? [applePay] : []),
      ...(isVideo ? (isPayLaterAllowed ? [later] : []) : [atClinic]),
    ],
  };
}
