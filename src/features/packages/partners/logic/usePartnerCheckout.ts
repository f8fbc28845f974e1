import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { createEvent } from '@/base/analytics/events';
import { GA_DOCTORS } from '@/base/analytics/names/doctorEvents';
import { GA_LOG_EVENT_PACKAGES } from '@/base/analytics/names/packageEvents';
import { getPaymentModeTextForAnalytics } from '@/base/analytics/paymentTypes';
import { useKept } from '@/base/navigation/useKept';
import { epharmacyAddressSelector, loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { lastDigits, networkOf } from '@/components/money/savedCard';
import { wayToPay } from '@/components/money/wayToPay';
import { openPayment } from '@/features/payment/data/openPayments';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { applePayMerchant } from '@/features/payment/shared/applePayMerchant';
import { useBuying } from '@/features/payment/shared/useBuying';
import { isPaidOnline } from '@/features/payment/shared/ways';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { showAddressDetails } from '@/features/places/shared/addressText';
import { coordinates } from '@/features/places/shared/latLong';
import { saysNothing, type ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { needsCompleting } from '@/server/session/profileEntry';
import { getCareviaPackages } from '../../data/partnerPackages';
import { completeProfile } from '@/features/person/shared/completeProfile';
import { comesHome, packageEvent } from '../../logic/packageEvent';
import { useMember } from '../../logic/useMember';
import { useSetbacks } from '../../logic/useSetbacks';
import type { PartnerCheckoutParams } from '../../params';
import { signInFirst } from './signInFirst';
import { begunOf } from './begunOf';
import { modeOf } from './modes';
import { wishOf } from './partnerPackage';
import { partnerPackages, type PartnerRequest } from './partnerPackages';
import { PARTNER_PACKAGE } from './partnerState';
import { withBooked } from './slots';
import { usePartnerOptions } from './usePartnerOptions';

/** All that is decided before a package of the partner's is booked. */
export function usePartnerCheckout(params: PartnerCheckoutParams) {
  const { payloadWithFilledValues: left = {} } = params;
  const [begun] = useState(() => begunOf(params));
  const { userId } = useSelector(loggedInUserSelector());
  const address: SavedAddress = useSelector(epharmacyAddressSelector());
  const place = coordinates(address.latLong, '');
  const read = useRead({ id: params.package.id, ...place }, wanted =>
    ask(getCareviaPackages, { params: wanted, showLoader: false }),
  );
  const offer = read.data ?? params.package;
  const { facilities = [], service_available_at: offered } = offer;
  const clinics = facilities.filter(house => !comesHome(house));
  const visitor = facilities.find(comesHome);

  const isHome = begun?.slot || offered === 'home';
  const [option, setOption] = useKept('place', left.selectedOption ?? (isHome ? 'home' : 'clinic'));
  const isAtClinic = option === 'clinic';
  const [clinic, setClinic] = useKept('clinic', params.selectedClinic);
  const [slotId, setSlotId] = useKept('time', left.selectedTimeSlot ?? begun?.slot?.id);
  const [gender, setGender] = useKept(
    'gender',
    left.selectedGender ?? begun?.about?.required_gender ?? undefined,
  );
  const [chosen, setChosen] = useKept(
    'way to pay',
    () => left.selectedPayOption ?? (begun && openPayment(PARTNER_PACKAGE, begun.bookingId)?.method),
  );
  const member = useMember(begun?.about?.patient_id);
  const ways = usePartnerOptions(userId, isAtClinic);
  const way = wayToPay(ways.options, chosen);
  const setbacks = useSetbacks();
  const buying = useBuying(partnerPackages, { first: begun });

  const isOnline = !!way && isPaidOnline(way.key);
  const whole = toMinorUnits(offer.price ?? 0)!;
  const online = toMinorUnits(offer.discount_price || offer.price)!;
  const { held } = buying;
  const due = isOnline ? (held?.amount ?? online) : whole;
  const times = withBooked(visitor?.slots ?? [], held?.slot);
  const slot = times.find(({ id }) => id === slotId);

  const house = isAtClinic ? clinic : visitor;
  const about = {
    user_id: userId,
    patient_id: member.patient?.id,
    address_type: isAtClinic ? null : (address.addressType ?? null),
    address: isAtClinic ? clinic?.address : showAddressDetails(address),
    required_gender: isAtClinic ? null : (gender ?? null),
    slot_id: isAtClinic ? null : (slot?.id ?? null),
  };
  const hasAddress = !!(address.id && showAddressDetails(address));
  const isReady = !!house && (isAtClinic || (hasAddress && !!slot));

  const { screen_name, page_type, pellio_category } = params;
  const page = { screen_name, page_type, pellio_category };
  const payment = {
    ...page,
    payment_type: getPaymentModeTextForAnalytics(way && modeOf(way.key)),
    payment_amount: due / 100,
  };

  const signIn = () =>
    signInFirst(page, {
      package: offer,
      selectedClinic: clinic,
      payloadWithFilledValues: {
        selectedOption: option,
        selectedTimeSlot: slotId,
        selectedGender: gender,
        selectedPayOption: chosen,
      },
    });

  async function buy({ key, paymentOptionTypeId, iconUrl, paymentMode }: NonNullable<typeof way>) {
    const card = paymentMode === PAYMENT_MODE.SAVED_CARD ? ways.selected : undefined;
    const request: PartnerRequest = {
      packageId: offer.id,
      facilityId: house!.id,
      about,
      slot: isAtClinic ? undefined : slot,
      payment: {
        paymentOptionId: paymentOptionTypeId,
        payment_mode_image_url: iconUrl,
        paymentMode,
        card_id: card?.cardId ?? null,
      },
      due,
      place,
    };
    void createEvent(GA_DOCTORS.CONFIRM_BOOKING_CLICK, {
      ...packageEvent(offer, house, page),
      ...payment,
      promotion_name: '',
      promotion_discount: (whole - due) / 100,
      appointment_date: slot?.date,
      appointment_time: slot && `${slot.start_time} - ${slot.end_time}`,
      order_value: offer.price,
      secure_points_earned: offer.secure_points,
      package_available_at: option,
    });
    try {
      const standing = buying.latest();
      const isOther = standing && wishOf(standing) !== wishOf(request);
      // While a bank looks at its payment, only somebody else can have the same.
      if (isOther && !(await buying.drop()) && standing.about?.patient_id !== about.patient_id) buying.hold();
      const end = await buying.buy({
        request: () => request,
        shown: due,
        way: {
          method: key,
          merchant: applePayMerchant(false),
          savedCard: card && {
            maskedPan: lastDigits(card),
            scheme: networkOf(card),
            cardholderName: '',
            expiry: '',
            recaptureCsc: false,
            cardToken: card.cardId,
          },
        },
        onPaying: () =>
          isOnline &&
          void createEvent(GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_INITIATED, {
            ...payment,
            currency: offer.currency,
          }),
      });
      if (!end) return;
      if (end.end === 'paid' || end.end === 'failed')
        void createEvent(GA_LOG_EVENT_PACKAGES.ADD_PAYMENT_INFO_STATUS, {
          ...payment,
          payment_status: end.end === 'paid' ? 'successful' : 'failure',
          error: end.end === 'paid' ? null : 'Payment could not be processed',
        });
      setbacks.tell(end, key);
      if (end.end === 'dearer') read.readAgain();
    } catch (error) {
      errorToast(error);
      // Somebody else may have its time. Without an answer it may be this one's.
      if (!buying.latest() && !saysNothing(error as ApiError)) read.readAgain();
    }
  }
  const act = useAct(async () => {
    if (!userId) return signIn();
    // A clinic has to know whom it examines.
    if (isAtClinic && member.patient && needsCompleting({ resource: member.patient }))
      return completeProfile({ userId: member.patient.id, referrer_page: 'login_page' });
    if (!ways.options.length) ways.readAgain();
    if (!way) return setbacks.lack();
    await buy(way);
  });

  return {
    /** As reports know it. */
    page,
    offer,
    isGuest: !userId,
    member,
    option,
    setOption,
    isAtClinic,
    clinics,
    clinic,
    setClinic,
    address: hasAddress ? address : undefined,
    times,
    slot,
    setSlotId,
    gender,
    setGender,
    ways,
    method: way?.key,
    choose(key: string) {
      setChosen(key);
      setbacks.clear();
    },
    setbacks,
    whole,
    due,
    canBook: !act.isActing && (!userId || isReady),
    book: () => void act.run(),
    isWorking: buying.isWorking,
  };
}
