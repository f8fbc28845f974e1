import type { Appointment } from 'fhir/r4';
import { catchAndLog } from '@/base/analytics/guard';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isPageClosed, type PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import {
  reportBooking,
  reportAbandonedPayment,
  reportApplePayError,
  reportPayment,
} from './bookingAnalytics';
import type { BookingInput } from './bookingRequests';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';

/** Reports the booking and payment of an appointment. Some checkouts have their own events. */
export const visitReports = (
  variant: CheckoutVariant,
  params: CheckoutParams,
  { insurance, payerType }: BookingInput,
  method: string,
) => ({
  /** Call this when the booking is requested at this price. */
  onRequest: (charges: Appointment) =>
    void catchAndLog(() => variant.reports?.booking(charges, method, params)),
  onBooked(appointment: Appointment) {
    if (variant.reports) return;
    const insurer = insurance?.resource.policyHolder?.display ?? '';
    void catchAndLog(() => reportBooking(variant, appointment, method, { insurer, payerType, params }));
  },
  onResult(appointment: Appointment, result: PaymentResult) {
    if (isPageClosed(result.end)) void catchAndLog(() => reportAbandonedPayment(appointment, method));
    const isPaid = result.end === 'paid' || result.end === 'paidOrderGone';
    const isBroken = result.end === 'pageFailed';
    if (!isPaid && !isBroken && result.end !== 'failed') return;
    if (isBroken && method === PAYMENT_OPTIONS.APPLE_PAY.key) {
      if (variant.isBooked) void catchAndLog(reportApplePayError);
      return;
    }
    const reference = 'answer' in result ? result.answer?.reference : undefined;
    void catchAndLog(() =>
      variant.reports
        ? variant.reports.payment(appointment, method, isPaid)
        : reportPayment(variant, appointment, method, isPaid, reference),
    );
  },
});
