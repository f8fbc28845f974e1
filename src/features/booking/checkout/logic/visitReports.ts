import type { Appointment } from 'fhir/r4';
import { guarded } from '@/base/analytics/guard';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { isPageLeft, type PaymentEnd } from '@/features/payment/shared/purchase';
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
  ask: (charges: Appointment) => void guarded(() => variant.reports?.booking(charges, method, params)),
  begin(appointment: Appointment) {
    if (variant.reports) return;
    const insurer = insurance?.resource.policyHolder?.display ?? '';
    void guarded(() => reportBooking(variant, appointment, method, { insurer, payerType, params }));
  },
  end(appointment: Appointment, end: PaymentEnd) {
    if (isPageLeft(end.end)) void guarded(() => reportLeft(appointment, method));
    const isPaid = end.end === 'paid' || end.end === 'gone';
    const isBroken = end.end === 'broken';
    if (!isPaid && !isBroken && end.end !== 'failed') return;
    if (isBroken && method === PAYMENT_OPTIONS.APPLE_PAY.key) {
      if (variant.isBooked) void guarded(reportNoApplePay);
      return;
    }
    const reference = 'answer' in end ? end.answer?.reference : undefined;
    void guarded(() =>
      variant.reports
        ? variant.reports.payment(appointment, method, isPaid)
        : reportPayment(variant, appointment, method, isPaid, reference),
    );
  },
});
