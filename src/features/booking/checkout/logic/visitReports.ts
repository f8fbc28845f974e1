import type { Appointment } from 'fhir/r4';
import { catchAndLog } from '@/base/analytics/guard';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isPageClosed, type PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { Wish } from './bookingBodies';
import { reportBooking, reportLeft, reportNoApplePay, reportPayment } from './bookingAnalytics';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';

/** Reports the booking and payment of an appointment. Some checkouts have events of their own. */
export const visitReports = (
  variant: CheckoutVariant,
  params: CheckoutParams,
  { insurance, payerType }: Wish,
  method: string,
) => ({
  /** The booking is asked for at this price. */
  ask: (charges: Appointment) => void catchAndLog(() => variant.reports?.booking(charges, method, params)),
  begin(appointment: Appointment) {
    if (variant.reports) return;
    const insurer = insurance?.resource.policyHolder?.display ?? '';
    void catchAndLog(() => reportBooking(variant, appointment, method, { insurer, payerType, params }));
  },
  end(appointment: Appointment, end: PaymentResult) {
    if (isPageClosed(end.end)) void catchAndLog(() => reportLeft(appointment, method));
    const isPaid = end.end === 'paid' || end.end === 'gone';
    const isBroken = end.end === 'broken';
    if (!isPaid && !isBroken && end.end !== 'failed') return;
    if (isBroken && method === PAYMENT_OPTIONS.APPLE_PAY.key) {
      if (variant.isBooked) void catchAndLog(reportNoApplePay);
      return;
    }
    const reference = 'answer' in end ? end.answer?.reference : undefined;
    void catchAndLog(() =>
      variant.reports
        ? variant.reports.payment(appointment, method, isPaid)
        : reportPayment(variant, appointment, method, isPaid, reference),
    );
  },
});
