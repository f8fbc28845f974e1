import { useNavigation } from '@react-navigation/native';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { cartRecord } from '../../data/cartRecord';
import type { DetailedVisit } from '../../logic/bookedServices';
import { addToCareCart, readCareCart } from '../../shared/careCart';

/** Puts what was done into the cart once more, and leads there to choose a time. */
export function useBookAgain() {
  const { navigate } = useNavigation();
  return useAct(async (visits: readonly DetailedVisit[]) => {
    const wanted = new Map(
      visits
        .flatMap(({ bookedservices }) => bookedservices)
        .map(({ typeId, serviceName, packageId, packageName }) =>
          packageId ? [packageId, packageName] : [typeId, serviceName],
        ) as [string, string | undefined][],
    );
    try {
      await readCareCart();
      const inCart = (cartRecord().cartInfo.items ?? []).map(({ productId }) => String(productId));
      for (const [hisid, name] of wanted) if (!inCart.includes(hisid)) await addToCareCart({ hisid, name });
    } catch (error) {
      return errorToast(error);
    }
    navigate('HCCart');
  });
}
