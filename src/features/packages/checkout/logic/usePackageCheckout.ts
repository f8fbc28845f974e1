import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { PACKAGE_HIS_SYSTEM_NAME } from '@/base/constants/packages';
import { useCurrency } from '@/components/money/useCurrency';
import type { PaymentChoice } from '@/features/payment/shared/purchaseAdapter';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { isInMarket } from '@/features/places/shared/isInMarket';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { BookedPackage } from '../../data/types';
import { usePatientAddress } from '../../logic/usePatientAddress';
import { useSetbacks } from '../../logic/useSetbacks';
import type { PackageCheckoutParams } from '../../params';
import { savedBy } from './ownPackage';
import { ownPackages, toOwnPackage, type PackageRequest } from './ownPackages';
import { packageReports, reportCheckoutOpened } from './packageReports';
import { useFacility } from './useFacility';
import { usePackagePrice } from './usePackagePrice';
import { usePaymentOptions } from './usePaymentOptions';

/** The purchase of one of our own packages, or the payment for one that is booked already. */
export function usePackageCheckout(params: PackageCheckoutParams) {
  const navigation = useNavigation();
  const marketCurrency = useCurrency();
  const { packageDetails: offer } = params;
  const isBooked = !params.isRebook && !!offer.bookingId && !!offer.bookingStatus;
  const isHospital = offer.hisSystemName === PACKAGE_HIS_SYSTEM_NAME.TAVRIN;
  const isAtHome = !!offer.isHomeSampleCollectionAllowed && !isBooked;
  const address = usePatientAddress(isAtHome);
  const facility = useFacility(params, isAtHome, address.address);
  useEffect(() => reportCheckoutOpened(params, facility.facilityId), []);

  const member = usePatientToBookFor(params.userId);
  const ways = usePaymentOptions({ isBooked, isHospital, isAtHome });
  const setbacks = useSetbacks();
  const [initialThing] = useState(() =>
    isBooked ? toOwnPackage(offer as BookedPackage, params.userId) : undefined,
  );
  const buying = usePurchase(ownPackages, { initialThing });
  const { orderedThing } = buying;

  // A booked package keeps the price that was agreed.
  const price = usePackagePrice(
    initialThing?.amount !== undefined
      ? null
      : { PackageIds: String(offer.packageId), ...(isHospital && { facilityId: facility.facilityId }) },
  );
  const { whole, online, discount = 0 } = price.data ?? {};
  const agreed = orderedThing?.isPaidThere ? undefined : orderedThing?.amount;
  const due = ways.isOnline ? (agreed ?? online) : whole;

  async function buy(order: PackageRequest['order'], amount: number, choice: PaymentChoice) {
    const reports = packageReports(params, { method: choice.method, whole, due: amount });
    reports.confirm();
    if (orderedThing && ways.isOnline)
      buying.setOrderedThing({ ...orderedThing, amount, isPaidThere: false });
    const end = await buying
      .buy({
        request: () => ({ order, name: offer.name, way: choice, due: amount, whole }),
        shownAmount: amount,
        choice,
      })
      .catch(error => {
        reports.refuse(error);
        throw error;
      });
    if (!end) return;
    setbacks.tell(end, choice.method);
    reports.end(end);
    if (end.end === 'dearer') price.refetch();
    // The booking is kept, to be paid in another way.
    if (end.end === 'failed') buying.setOrderedThing(buying.getLastThing());
    // The booking that this page was opened for is gone.
    if (end.end === 'lost' && isBooked) navigation.goBack();
  }

  const isVisited = (place?: SavedAddress) => !isAtHome || (!!place && isInMarket(place));
  /**
   * Completes the order with the address and the clinic. They are read if they aren't known yet, so that the buyer doesn't
   * have to press twice. Returns undefined if nobody takes samples at the address.
   */
  const preparing = useMutation(async () => {
    const place = isAtHome ? await address.ensureAddress() : undefined;
    if (!isVisited(place)) return undefined;
    return {
      packageId: offer.packageId,
      facilityId: await facility.makeSure(place),
      patientId: member.patient?.id ?? params.userId,
      patientAddressId: place?.id,
    };
  });
  const act = useMutation(async () => {
    // Nobody buys at a price they haven't seen.
    if (due === undefined) {
      setbacks.lack('price');
      return price.refetch();
    }
    if (address.isLoaded && !isVisited(address.address)) return setbacks.lack('place');
    if (!ways.choice) return setbacks.lack('way to pay');
    try {
      const order = await preparing.mutate();
      if (!order) return setbacks.lack('place');
      await buy(order, due, ways.choice);
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    isBooked,
    isAtHome,
    member,
    /** The package is booked, so its patient and place can't be changed any more. */
    isHeld: !!orderedThing,
    address,
    ways,
    choose(key: string) {
      ways.choose(key);
      setbacks.clear();
    },
    price: {
      isUnread: !!price.error && due === undefined,
      isLoading: price.isLoading,
      refetch: price.refetch,
    },
    /** A booked package is paid in the money in which it was booked. */
    currency: (isBooked && offer.currency) || marketCurrency,
    whole,
    due,
    /** What paying online saves: in percent, and as an amount. Hospitals have one price. */
    saving: { percent: isHospital ? 0 : discount, amount: savedBy(whole, online) },
    setbacks,
    canBuy:
      !act.isPending && !price.isLoading && (address.isLoaded || !address.isLoading) && !facility.isLoading,
    buy: () => void act.mutate(),
    isWorking: preparing.isPending || buying.isWorking,
  };
}
