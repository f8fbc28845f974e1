import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useSetbacks } from '../../logic/useSetbacks';
import type { PartnerPackage } from './partnerPackage';
import { partnerPackages, type PartnerRequest } from './partnerPackages';
import type { partnerReports } from './partnerReports';

interface Told {
  reports: ReturnType<typeof partnerReports>;
  /** Called when the price has changed or the time is taken, to read the offer again. */
  onOutdated: () => void;
}

/** Makes one booking at the partner's and pays it at most once. `begun` is an unpaid one that exists already. */
export function usePartnerPayment(begun?: PartnerPackage) {
  const buying = usePurchase(partnerPackages, { initialThing: begun });
  const setbacks = useSetbacks();

  /** Makes room for another wish: looks at what was booked before, and may call it off. */
  const clearing = useMutation(async (request: PartnerRequest) => {
    const standing = buying.getOrderedThing();
    if (!standing || (await buying.isOrderedFor(request))) return;
    const isForOther = !!standing.about && standing.about.patient_id !== request.about.patient_id;
    // Somebody else's booking that was there before the page opened isn't touched. What was booked here is corrected.
    if (isForOther && standing.bookingId === begun?.bookingId) return buying.setOrderedThing();
    // If it can't be dropped, since it is paid or a bank is checking its payment, only another patient gets a new one.
    if (!(await buying.cancelOrder()) && isForOther) buying.setOrderedThing();
  });

  async function buy(request: PartnerRequest, choice: PaymentChoice, { reports, onOutdated }: Told) {
    reports.confirm();
    try {
      await clearing.mutate(request);
      const end = await buying.buy({
        request: () => request,
        shownAmount: request.due,
        choice,
        onPaying: reports.begin,
      });
      if (!end) return;
      reports.end(end);
      setbacks.tell(end, choice.method);
      if (end.end === 'dearer') onOutdated();
    } catch (error) {
      errorToast(error);
      // After a lost answer the time may be taken by this very booking.
      if (!buying.getOrderedThing() && !isTransientError(error as ApiError)) onOutdated();
    }
  }
  return { held: buying.orderedThing, isWorking: clearing.isPending || buying.isWorking, setbacks, buy };
}
