import { useNavigation } from '@react-navigation/native';
import { isSameId } from '@/base/helpers/ids';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { joinLabels } from '@/components/visibility/joinLabels';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { careCartItems, setCarePatient, type CareCartItem } from '../../data/cartRecord';
import type { HomecareItem } from '../../data/services';
import type { DetailedVisit } from '../../logic/bookedServices';
import { useVisitCoordinates } from '../../logic/useVisitCoordinates';
import { withCurrentPrices } from '../../logic/withPrices';
import { addToCareCart } from '../../shared/careCart';

/**
 * Adds services to the cart. If it contains nothing else, the cart is for `patientId` from then on. Otherwise it keeps
 * its patient.
 */
async function addToCartFor(patientId: string | undefined, services: readonly HomecareItem[]) {
  try {
    for (const service of services) await addToCareCart(service);
  } finally {
    const items = careCartItems(store.getState());
    const isOneOf = ({ productId }: CareCartItem) => services.some(({ hisid }) => isSameId(hisid, productId));
    if (patientId && items.length && items.every(isOneOf)) setCarePatient(patientId);
  }
}

/** Adds the services of a booking to the cart again, for the same patient, and opens the cart to choose a time. */
export function useBookAgain(patientId?: string) {
  const { isFocused, navigate } = useNavigation();
  const place = useVisitCoordinates();
  return useMutation(async (visits: readonly DetailedVisit[]) => {
    const namesById = new Map(
      visits
        .flatMap(({ bookedservices }) => bookedservices)
        .map(({ typeId, serviceName, packageId, packageName }) => [
          String(packageId || typeId),
          packageId ? packageName : serviceName,
        ]),
    );
    try {
      const services = [...namesById].map(([hisid, name]) => ({ hisid, name }));
      // The price may have changed since.
      const pricedServices = await withCurrentPrices(services, place);
      const unavailable = pricedServices.filter(
        ({ price }) => (price?.salesPrice ?? price?.originalPrice) === undefined,
      );
      if (unavailable.length) {
        const names = joinLabels(...unavailable.map(({ name }) => name));
        return errorMessageToast(getLocalizedText('CareVisit.cantBook', { names }));
      }
      await addToCartFor(patientId, pricedServices);
    } catch (error) {
      return errorToast(error);
    }
    if (isFocused()) navigate('HCCart');
  });
}
