import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { analyticsPackageRefused } from '@/base/analytics/events/packageBought';
import { analyticsCallForPackage } from '@/base/analytics/events/myPackages';
import {
  analyticsBeginCheckoutPackage,
  analyticsConfirmPackageClickEvent,
  analyticsPackageAddPaymentInfoEvent,
  analyticsPackagePaymentFailed,
  analyticsPackagePaymentInfoInitiatedEvent,
} from '@/base/analytics/events/packageCheckout';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { PACKAGE_HIS_SYSTEM_NAME } from '@/base/constants/packages';
import { errorType } from '@/base/constants/errors';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { paymentChoiceFor } from '@/features/payment/shared/paymentChoiceFor';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { useSavedCards } from '@/features/payment/shared/useSavedCards';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { usePatientToBookFor } from '@/features/person/shared/usePatientToBookFor';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { isInMarket } from '@/features/places/shared/isInMarket';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useCurrency } from '@/components/money/useCurrency';
import { wayToPay } from '@/components/money/wayToPay';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { BookedPackage } from '../../data/types';
import { usePatientAddress } from '../../logic/usePatientAddress';
import { useSetbacks } from '../../logic/useSetbacks';
import type { PackageCheckoutParams } from '../../params';
import { savedBy, type OwnPackage } from './ownPackage';
import { ownPackages, toOwnPackage } from './ownPackages';
import { packagePaymentOptions } from './paymentOptions';
import { useFacility } from './useFacility';
import { usePackagePrice } from './usePackagePrice';

const page = {
  screen_name: GA_SCREEN_NAME.Package_Checkout,
  page_type: GA_EVENT_PAGE_TYPE.PACKAGE_CHECKOUT_PAGE,
};

/** Whether packages can be paid at the clinic. */
async function readPayAtClinic() {
  const { data } = await sendRequest(getSpecificAppConfig, {
    params: { name: 'payAtClinicEnabledForPackages' },
  });
  return data?.[0]?.active === 'true';
}

/** All that is decided before a package is bought, or before one is paid that was bought earlier. */
export function usePackageCheckout(params: PackageCheckoutParams) {
  const navigation = useNavigation();
  const inMarket = useCurrency();
  const { packageDetails: offer, clinicDetails: clinic } = params;
  const isBooked = !params.isRebook && !!offer.bookingId && !!offer.bookingStatus;
  const isHospital = offer.hisSystemName === PACKAGE_HIS_SYSTEM_NAME.TAVRIN;
  const isAtHome = !!offer.isHomeSampleCollectionAllowed && !isBooked;
  const address = usePatientAddress(isAtHome);
  const facility = useFacility(params, isAtHome, address.address);
  const { facilityId } = facility;

  useEffect(
    () =>
      analyticsBeginCheckoutPackage({
        packageDetail: offer,
        referrerPage: params.referrerPage,
        selectedClinicItem: { id: facilityId, name: clinic?.name },
      }),
    [],
  );

  const member = usePatientToBookFor(params.userId);
  const savedCards = useSavedCards();
  const setbacks = useSetbacks();
  const [chosen, setChosen] = useRestorableState<string>('way to pay');
  const [first] = useState(() =>
    isBooked ? toOwnPackage(offer as BookedPackage, params.userId) : undefined,
  );
  const buying = usePurchase(ownPackages, { first });
  const { orderedThing } = buying;
  // A booked package keeps the price that was agreed.
  const price = usePackagePrice(
    first?.amount !== undefined
      ? null
      : { PackageIds: String(offer.packageId), ...(isHospital && { facilityId }) },
  );
  const mayBePaidThere = !isBooked && !isAtHome && !isHospital;
  const clinics = useQuery(mayBePaidThere ? 'clinics' : null, readPayAtClinic);
  const options = packagePaymentOptions({
    hasSavedCards: savedCards.cards.length > 0,
    hasApplePay: canPayWithApple(isHospital),
    isBooked,
    isHospital,
    isAtHome,
    mayPayAtClinic: !!clinics.data,
  });
  // The only way to pay is chosen, but not while there may be another one.
  const isWhole = !mayBePaidThere || clinics.data !== undefined;
  const method = (isWhole ? wayToPay(options, chosen) : options.find(({ key }) => key === chosen))?.key;

  const { whole, online, discount = 0 } = price.data ?? {};
  // What is booked can only be paid online here.
  const isOnline = isBooked || (!!method && isPaidOnline(method));
  const agreed = orderedThing?.isPaidThere ? undefined : orderedThing?.amount;
  const due = isOnline ? (agreed ?? online) : whole;

  /** `place` is where samples are taken at home, `house` the clinic. */
  async function buy(way: string, { place, house }: { place?: SavedAddress; house?: string }) {
    const request = {
      name: offer.name,
      due,
      whole,
      way: paymentChoiceFor(way, savedCards.selected, isHospital),
      order: {
        packageId: offer.packageId,
        facilityId: house,
        patientId: member.patient?.id ?? params.userId,
        ...(isAtHome && { patientAddressId: place?.id }),
      },
    };
    const amount = due === undefined ? undefined : due / 100;
    analyticsConfirmPackageClickEvent({
      referrer: params.referrerPage,
      item: offer,
      facility: clinic,
      key: way,
      amount,
      promotion: savedBy(whole, due),
    });
    if (isOnline) analyticsPackagePaymentInfoInitiatedEvent(way, amount);
    let paying: OwnPackage | undefined;
    if (orderedThing && isOnline)
      buying.setOrderedThing({ ...orderedThing, amount: due, isPaidThere: false });
    try {
      const end = await buying.buy({
        request: () => request,
        shownAmount: due,
        choice: request.way,
        onPaying: thing => void (paying = thing),
      });
      if (end) setbacks.tell(end, way);
      if (end?.end === 'dearer') price.refetch();
      if (end?.end === 'failed') {
        // The booking is kept, to be paid in another way.
        buying.setOrderedThing(paying);
        analyticsPackageAddPaymentInfoEvent({
          hasFailed: true,
          key: way,
          amount,
          screenName: GA_SCREEN_VIEW.PACKAGE_CHECKOUT,
        });
      }
      const isPageBroken = end?.end === 'broken' && way !== PAYMENT_OPTIONS.APPLE_PAY.key;
      if (end?.end === 'failed' || isPageBroken) analyticsPackagePaymentFailed(way);
      // The booking that this page was opened for is gone.
      if (end?.end === 'lost' && isBooked) navigation.goBack();
    } catch (error) {
      const type = errorType[(error as ApiError).errorCode ?? ''] ?? errorType.default;
      analyticsPackageRefused({
        offer,
        clinic: clinic?.name,
        paymentType: way,
        amount,
        err_type: type,
      });
      errorToast(error);
    }
  }
  const isVisited = (place?: SavedAddress) => !isAtHome || (!!place && isInMarket(place));
  /** Reads what isn't known yet, so that nobody has to press twice. Nothing comes of it where nobody comes to. */
  const settling = useMutation(async () => {
    const place = isAtHome ? await address.makeSure() : undefined;
    return isVisited(place) ? { place, house: await facility.makeSure(place) } : undefined;
  });
  const act = useMutation(async () => {
    // Nobody buys at a price they haven't seen.
    if (due === undefined) {
      setbacks.lack('price');
      return price.refetch();
    }
    if (address.isKnown && !isVisited(address.address)) return setbacks.lack('place');
    if (!method) return setbacks.lack('way to pay');
    try {
      const settled = await settling.mutate();
      if (!settled) return setbacks.lack('place');
      await buy(method, settled);
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    offer,
    clinic,
    isBooked,
    isHospital,
    isAtHome,
    member,
    /** The package is booked, so its patient and place can't be changed any more. */
    isHeld: !!orderedThing,
    address,
    savedCards,
    options,
    method,
    choose(key: string) {
      setChosen(key);
      setbacks.clear();
    },
    /** Whether the settings that name a further one couldn't be read. */
    ways: {
      isUnread: !!clinics.error && !isWhole,
      isLoading: clinics.isLoading,
      refetch: clinics.refetch,
    },
    isOnline,
    price: {
      isUnread: !!price.error && due === undefined,
      isLoading: price.isLoading,
      refetch: price.refetch,
    },
    /** A booked package is paid in the money in which it was booked. */
    currency: (isBooked && offer.currency) || inMarket,
    whole,
    due,
    /** What paying online saves: in percent, and as an amount. Hospitals have one price. */
    saving: { percent: isHospital ? 0 : discount, amount: savedBy(whole, online) },
    setbacks,
    canBuy:
      !act.isPending && !price.isLoading && (address.isKnown || !address.isLoading) && !facility.isLoading,
    buy: () => void act.mutate(),
    isWorking: settling.isPending || buying.isWorking,
    reportCall: () => void analyticsCallForPackage(page),
  };
}
