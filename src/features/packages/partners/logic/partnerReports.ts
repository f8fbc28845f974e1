import { createEvent } from '@/base/analytics/events';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_LOG_EVENT_PACKAGES } from '@/base/analytics/names/packageEvents';
import { getPaymentModeTextForAnalytics } from '@/base/analytics/paymentTypes';
import type { Reported } from '@/base/navigation/routes';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { isPaidOnline } from '@/features/payment/shared/ways';
import { packageEvent } from '../../logic/packageEvent';
import { modeOf } from './modes';
import type { usePartnerChoice } from './usePartnerChoice';

interface Sale {
  page: Reported;
  method: string;
  /** The full price, and the one to pay, in whole minor units. */
  whole: number;
  due: number;
}

/** What reports hear of a booking at the partner's, from the press on the button to its payment. */
export function partnerReports(
  { offer, facility, slot, option }: ReturnType<typeof usePartnerChoice>,
  { page, method, whole, due }: Sale,
) {
  const payment = {
    ...page,
    payment_type: getPaymentModeTextForAnalytics(modeOf(method)),
    payment_amount: due / 100,
  };
  return {
    confirm: () =>
      void createEvent(GA_DOCTORS.CONFIRM_BOOKING_CLICK, {
        ...packageEvent(offer, facility, page),
        ...payment,
        promotion_name: '',
        promotion_discount: (whole - due) / 100,
        appointment_date: slot?.date,
        appointment_time: slot && `${slot.start_time} - ${slot.end_time}`,
        order_value: offer.price,
        secure_points_earned: offer.secure_points,
        package_available_at: option,
      }),
    begin() {
      if (!isPaidOnline(method)) return;
      const { currency } = offer;
      void createEvent(GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_INITIATED, { ...payment, currency });
    },
    end({ end }: PaymentEnd) {
      if (end !== 'paid' && end !== 'failed') return;
      void createEvent(GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_STATUS, {
        ...payment,
        payment_status: end === 'paid' ? 'successful' : 'failure',
        error: end === 'paid' ? null : 'Payment could not be processed',
      });
    },
  };
}
