import type { Way } from '@/features/payment/shared/purchase';
import { useBuying } from '@/features/payment/shared/useBuying';
import { saysNothing, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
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
  const buying = useBuying(partnerPackages, { first: begun });
  const setbacks = useSetbacks();

  /** Makes room for another wish: looks at what was booked before, and may call it off. */
  const clearing = useAct(async (request: PartnerRequest) => {
    const standing = buying.latest();
    if (!standing || (await buying.isFor(request))) return;
    const isForOther = !!standing.about && standing.about.patient_id !== request.about.patient_id;
    // Somebody else's booking that was there before the page opened isn't touched. What was booked here is corrected.
    if (isForOther && standing.bookingId === begun?.bookingId) return buying.hold();
    // If it can't be dropped, since it is paid or a bank is checking its payment, only another patient gets a new one.
    if (!(await buying.drop()) && isForOther) buying.hold();
  });

  async function buy(request: PartnerRequest, way: Way, { reports, onOutdated }: Told) {
    reports.confirm();
    try {
      await clearing.run(request);
      const end = await buying.buy({
        request: () => request,
        shown: request.due,
        way,
        onPaying: reports.begin,
      });
      if (!end) return;
      reports.end(end);
      setbacks.tell(end, way.method);
      if (end.end === 'dearer') onOutdated();
    } catch (error) {
      errorToast(error);
      // After a lost answer the time may be taken by this very booking.
      if (!buying.latest() && !saysNothing(error as ApiError)) onOutdated();
    }
  }
  return { held: buying.held, isWorking: clearing.isActing || buying.isWorking, setbacks, buy };
}
