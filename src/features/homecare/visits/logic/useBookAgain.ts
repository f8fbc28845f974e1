import { useNavigation } from '@react-navigation/native';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import type { DetailedVisit } from '../../logic/bookedServices';
import { useVisitPlace } from '../../logic/useVisitPlace';
import { withPrices } from '../../logic/withPrices';
import { addToCareCart } from '../../shared/careCart';

/** Puts what was done into the cart once more, for the same patient, and leads there to choose a time. */
export function useBookAgain(patientId?: string) {
  const { isFocused, navigate } = useNavigation();
  const place = useVisitPlace();
  return useAct(async (visits: readonly DetailedVisit[]) => {
    const wanted = new Map(
      visits
        .flatMap(({ bookedservices }) => bookedservices)
        .map(({ typeId, serviceName, packageId, packageName }) =>
          packageId ? [packageId, packageName] : [typeId, serviceName],
        ) as [string, string | undefined][],
    );
    try {
      const services = [...wanted].map(([hisid, name]) => ({ hisid, name }));
      // It may cost something else by now.
      for (const service of await withPrices(services, place)) await addToCareCart(service, patientId);
    } catch (error) {
      return errorToast(error);
    }
    if (isFocused()) navigate('HCCart');
  });
}
