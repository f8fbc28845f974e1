import type { Way } from '@/features/payment/shared/purchase';
import { useBuying } from '@/features/payment/shared/useBuying';
import { saysNothing, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useSetbacks } from '../../logic/useSetbacks';
import { wishOf, type PartnerPackage } from './partnerPackage';
import { partnerPackages, type PartnerRequest } from './partnerPackages';
import type { partnerReports } from './partnerReports';

interface Told {
  reports: ReturnType<typeof partnerReports>;
  /** It costs something else by now, or somebody else has its time. */
  onOutdated: () => void;
}

/** One booking at the partner's, paid at most once. `begun` stands already, and isn't paid yet. */
export function usePartnerPayment(begun?: PartnerPackage) {
  const buying = useBuying(partnerPackages, { first: begun });
  const setbacks = useSetbacks();

  async function buy(request: PartnerRequest, way: Way, { reports, onOutdated }: Told) {
    reports.confirm();
    try {
      const standing = buying.latest();
      const isOther = standing && wishOf(standing) !== wishOf(request);
      // While a bank looks at its payment, or once it is paid, only somebody else can have the same.
      const isForOther = standing?.about && standing.about.patient_id !== request.about.patient_id;
      if (isOther && !(await buying.drop()) && isForOther) buying.hold();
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
      // Without an answer its time may be this one's.
      if (!buying.latest() && !saysNothing(error as ApiError)) onOutdated();
    }
  }
  return { held: buying.held, isWorking: buying.isWorking, setbacks, buy };
}
