import { useNavigation } from '@react-navigation/native';
import { store } from '@/base/store/handle';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { careCartItems, visitAtHome, type CareCartItem } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import type { DetailedVisit } from '../../logic/bookedServices';
import { useVisitPlace } from '../../logic/useVisitPlace';
import { withPrices } from '../../logic/withPrices';
import { addToCareCart } from '../../shared/careCart';

/**
 * Puts services into the cart. If there is nothing else in it, it is for `patientId` from then on. Any other stays with
 * its own patient.
 */
async function addFor(patientId: string | undefined, services: readonly HomecareItem[]) {
  try {
    for (const service of services) await addToCareCart(service);
  } finally {
    const items = careCartItems(store.getState());
    const isOneOf = ({ productId }: CareCartItem) =>
      services.some(({ hisid }) => String(hisid) === String(productId));
    if (patientId && items.length && items.every(isOneOf)) visitAtHome(patientId);
  }
}

/** Puts what was done into the cart once more, for the same patient, and leads there to choose a time. */
export function useBookAgain(patientId?: string) {
  const { isFocused, navigate } = useNavigation();
  const place = useVisitPlace();
  return useMutation(async (visits: readonly DetailedVisit[]) => {
    const wanted = new Map(
      visits
        .flatMap(({ bookedservices }) => bookedservices)
        .map(({ typeId, serviceName, packageId, packageName }) => [
          String(packageId || typeId),
          packageId ? packageName : serviceName,
        ]),
    );
    try {
      const services = [...wanted].map(([hisid, name]) => ({ hisid, name }));
      // It may cost something else by now.
      await addFor(patientId, await withPrices(services, place));
    } catch (error) {
      return errorToast(error);
    }
    if (isFocused()) navigate('HCCart');
  });
}
