import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useCheckoutProblems } from '../../logic/useCheckoutProblems';
import type { createPartnerReports } from './createPartnerReports';
import { partnerPackageAdapter, type PartnerRequest } from './partnerPackageAdapter';
import type { PartnerPackageOrder } from './partnerPackageOrder';

interface PurchaseCallbacks {
  reports: ReturnType<typeof createPartnerReports>;
  /** Loads the package again, after its price has changed or the time is taken. */
  onOutdated: () => void;
}

/** Makes one booking at the partner and pays it at most once. `unpaidBooking` is an existing one to continue with. */
export function usePartnerPayment(unpaidBooking?: PartnerPackageOrder) {
  const purchase = usePurchase(partnerPackageAdapter, { initialOrder: unpaidBooking });
  const problems = useCheckoutProblems();

  /** Makes room for a different order: checks the previous booking, and may cancel it. */
  const cancellation = useMutation(async (request: PartnerRequest) => {
    const previousBooking = purchase.getPlacedOrder();
    if (!previousBooking || (await purchase.isOrderedFor(request))) return;
    const isForOtherPatient =
      !!previousBooking.about && previousBooking.about.patient_id !== request.about.patient_id;
    // Don't touch a booking for another patient that existed before this screen opened. Replace a booking that was made
    // on this screen.
    if (isForOtherPatient && previousBooking.bookingId === unpaidBooking?.bookingId)
      return purchase.setPlacedOrder();
    // A booking can't be cancelled if it is paid, or if a bank is checking its payment. Then only another patient gets
    // a new one.
    if (!(await purchase.cancelOrder()) && isForOtherPatient) purchase.setPlacedOrder();
  });

  async function buy(
    request: PartnerRequest,
    choice: PaymentChoice,
    { reports, onOutdated }: PurchaseCallbacks,
  ) {
    reports.confirm();
    try {
      await cancellation.mutateAsync(request);
      const result = await purchase.buy({
        request: () => request,
        shownAmount: request.due,
        choice,
        onPaying: reports.begin,
      });
      if (!result) return;
      reports.end(result);
      problems.showResult(result, choice.method);
      if (result.end === 'priceChanged') onOutdated();
    } catch (error) {
      errorToast(error);
      // After a lost answer, the time may be taken by this very booking.
      if (!purchase.getPlacedOrder() && !isTransientError(error as ApiError)) onOutdated();
    }
  }
  return {
    currentBooking: purchase.placedOrder,
    isWorking: cancellation.isPending || purchase.isWorking,
    problems,
    buy,
  };
}
