import Building2 from 'lucide-react-native/icons/building-2';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { lineIcon } from '@/base/pictures/picture';

const { APPLE_PAY, PAY_AT_CLINIC, PAY_AT_HOSPITAL, PAY_VIA_CARD, PAY_VIA_NEW_CARD, PAY_VIA_SAVED_CARD } =
  PAYMENT_OPTIONS;
const [card, building, phone] = [lineIcon(CreditCard), lineIcon(Building2), lineIcon(Smartphone)];

export interface PackageSale {
  /** The package is already booked and only has to be paid. */
  isBooked: boolean;
  isHospital: boolean;
  isAtHome: boolean;
}

interface Sale extends PackageSale {
  hasSavedCards: boolean;
  hasApplePay: boolean;
  /** The clinics accept payments for packages. */
  mayPayAtClinic: boolean;
}

/** Whether this is a new booking for a visit to a clinic. Only then can the buyer pay at the clinic. */
export const canPayAtClinic = ({ isBooked, isHospital, isAtHome }: PackageSale) =>
  !isBooked && !isHospital && !isAtHome;

export function packagePaymentOptions(sale: Sale) {
  return [
    ...(sale.hasSavedCards ? [{ ...PAY_VIA_SAVED_CARD, icon: card }] : []),
    {
      ...PAY_VIA_NEW_CARD,
      icon: card,
      title: sale.hasSavedCards ? PAY_VIA_NEW_CARD.title : PAY_VIA_CARD.title,
    },
    ...(sale.hasApplePay ? [{ ...APPLE_PAY, icon: phone }] : []),
    ...(sale.mayPayAtClinic && canPayAtClinic(sale) ? [{ ...PAY_AT_CLINIC, icon: building }] : []),
    ...(!sale.isBooked && sale.isHospital ? [{ ...PAY_AT_HOSPITAL, icon: building }] : []),
  ];
}
