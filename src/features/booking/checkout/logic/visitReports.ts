import type { Appointment } from 'fhir/r4';
import { guarded } from '@/base/analytics/guard';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { Wish } from './bookingBodies';
import { reportBooking, reportLeft, reportPayment } from './bookingAnalytics';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';

/** Reports the booking and payment of an appointment. Some checkouts have events of their own. */
export const visitReports = (
  variant: CheckoutVariant,
  params: CheckoutParams,
  { insurance, payerType }: Wish,
  method: string,
) => ({
  begin(appointment: Appointment) {
    const insurer = insurance?.resource.policyHolder?.display ?? '';
    void guarded(() =>
      variant.reports
        ? variant.reports.booking(appointment, method, params)
        : reportBooking(variant, appointment, method, { insurer, payerType, params }),
    );
  },
  end(appointment: Appointment, end: PaymentEnd) {
    if (end.end === 'left') void guarded(() => reportLeft(variant, appointment, method));
    const isPaid = end.end === 'paid' || end.end === 'gone';
    if (!isPaid && end.end !== 'failed') return;
    const reference = 'answer' in end ? end.answer?.reference : undefined;
    void guarded(() =>
      variant.reports
        ? variant.reports.payment(appointment, method, isPaid)
        : reportPayment(variant, appointment, method, isPaid, reference),
    );
  },
});
