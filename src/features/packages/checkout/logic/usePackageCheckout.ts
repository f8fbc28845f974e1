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
import { useCheckoutProblems } from '../../logic/useCheckoutProblems';
import { usePatientAddress } from '../../logic/usePatientAddress';
import type { PackageCheckoutParams } from '../../params';
import {
  clinicPackageAdapter,
  toClinicPackageOrder,
  type ClinicPackageRequest,
} from './clinicPackageAdapter';
import { getSavedAmount } from './clinicPackageOrder';
import { createPackageReports, reportCheckoutOpened } from './createPackageReports';
import { useFacility } from './useFacility';
import { usePackagePrice } from './usePackagePrice';
import { usePaymentOptions } from './usePaymentOptions';

/** The purchase of one of our own packages, or only the payment if the package is already booked. */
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
  const paymentOptions = usePaymentOptions({ isBooked, isHospital, isAtHome });
  const problems = useCheckoutProblems();
  const [initialOrder] = useState(() =>
    isBooked ? toClinicPackageOrder(offer as BookedPackage, params.userId) : undefined,
  );
  const purchase = usePurchase(clinicPackageAdapter, { initialOrder });
  const { placedOrder } = purchase;

  // A booked package keeps the agreed price.
  const price = usePackagePrice(
    initialOrder?.amount !== undefined
      ? null
      : { PackageIds: String(offer.packageId), ...(isHospital && { facilityId: facility.facilityId }) },
  );
  const { fullPrice, onlinePrice, discount = 0 } = price.data ?? {};
  const agreedPrice = placedOrder?.isPaidThere ? undefined : placedOrder?.amount;
  const amountDue = paymentOptions.isOnline ? (agreedPrice ?? onlinePrice) : fullPrice;

  async function buy(order: ClinicPackageRequest['order'], amount: number, choice: PaymentChoice) {
    const reports = createPackageReports(params, { method: choice.method, fullPrice, amountDue: amount });
    reports.confirm();
    if (placedOrder && paymentOptions.isOnline)
      purchase.setPlacedOrder({ ...placedOrder, amount, isPaidThere: false });
    const result = await purchase
      .buy({
        request: () => ({ order, name: offer.name, paymentChoice: choice, amountDue: amount, fullPrice }),
        shownAmount: amount,
        choice,
      })
      .catch(error => {
        reports.refuse(error);
        throw error;
      });
    if (!result) return;
    problems.showResult(result, choice.method);
    reports.end(result);
    if (result.end === 'priceChanged') price.refetch();
    // Keep the booking, so that the buyer can pay for it in another way.
    if (result.end === 'failed') purchase.setPlacedOrder(purchase.getLastOrder());
    // The booking that this screen was opened for no longer exists.
    if (result.end === 'unpaidOrderGone' && isBooked) navigation.goBack();
  }

  const canVisit = (visitAddress?: SavedAddress) => !isAtHome || (!!visitAddress && isInMarket(visitAddress));
  /**
   * Completes the order with the address and the clinic. Loads them if necessary, so that the buyer doesn't have to
   * press again. Returns undefined if nobody can take samples at the address.
   */
  const preparation = useMutation(async () => {
    const visitAddress = isAtHome ? await address.ensureAddress() : undefined;
    if (!canVisit(visitAddress)) return undefined;
    return {
      packageId: offer.packageId,
      facilityId: await facility.ensureFacilityId(visitAddress),
      patientId: member.patient?.id ?? params.userId,
      patientAddressId: visitAddress?.id,
    };
  });
  const submission = useMutation(async () => {
    // The buyer must see the price before buying.
    if (amountDue === undefined) {
      problems.showMissingChoice('price');
      return price.refetch();
    }
    if (address.isLoaded && !canVisit(address.address)) return problems.showMissingChoice('place');
    if (!paymentOptions.choice) return problems.showMissingChoice('way to pay');
    try {
      const order = await preparation.mutateAsync();
      if (!order) return problems.showMissingChoice('place');
      await buy(order, amountDue, paymentOptions.choice);
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    isBooked,
    isAtHome,
    member,
    /** The package is booked, so the patient and the place can't be changed any more. */
    isPlaced: !!placedOrder,
    address,
    paymentOptions,
    choose(key: string) {
      paymentOptions.choose(key);
      problems.clearMissingChoice();
    },
    price: {
      hasError: !!price.error && amountDue === undefined,
      isFetching: price.isFetching,
      refetch: price.refetch,
    },
    /** A booked package is paid in the currency in which it was booked. */
    currency: (isBooked && offer.currency) || marketCurrency,
    fullPrice,
    amountDue,
    /** How much the buyer saves by paying online, in percent and as an amount. Hospitals have a single price. */
    saving: { percent: isHospital ? 0 : discount, amount: getSavedAmount(fullPrice, onlinePrice) },
    problems,
    canBuy:
      !submission.isPending &&
      !price.isFetching &&
      (address.isLoaded || !address.isFetching) &&
      !facility.isFetching,
    buy: () => void submission.mutateAsync(),
    isWorking: preparation.isPending || purchase.isWorking,
  };
}
