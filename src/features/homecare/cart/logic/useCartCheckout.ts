import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import {
  analyticsSlotSelection,
  analyticsSlotSelectionError,
  analyticsViewMoreSlots,
} from '@/base/analytics/events/homecareSlots';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { areTaken, timeChoice, type VisitTime } from '../../logic/timeChoice';
import { useHold } from './useHold';
import type { useVisitGroups } from './useVisitGroups';
import type { useVisitPatient } from './useVisitPatient';

const { HOMECARE_CART } = PRE_LOGIN_SCREEN;

/** The steps from the cart to held times. */
export function useCartCheckout(
  cart: ReturnType<typeof useVisitGroups>,
  person: ReturnType<typeof useVisitPatient>,
) {
  const navigation = useNavigation();
  // The catalogue says who comes where.
  const delivery = useDeliveryAddress();
  const [chosen, setChosen] = useRestorableState<Partial<VisitTime>>('time');
  const [isTried, setIsTried] = useState(false);
  const [asked, setAsked] = useState<'profile' | 'patient'>();
  const [hasProfileForm, setHasProfileForm] = useState(false);
  const days = cart.days.data ?? [];
  const { time } = timeChoice(days, chosen);
  const isFree = !areTaken(days);
  /** No single visit can take all services. */
  const takesSeveral = cart.groups.length > 1 && !!cart.days.data && !isFree;
  const [isApart, setIsApart] = useState(false);
  const hold = useHold(cart.readTimes);

  /** Returns the part of the page that still has to be filled in. */
  async function goOn(apart: boolean): Promise<'time' | 'address' | undefined> {
    if (person.isGuest) {
      store.dispatch(userPreferencesCreators.setPreLoginCache({ page: HOMECARE_CART }));
      void signInWithBiometrics({
        navigation,
        referrerPage: HOMECARE_CART,
        source: INITIATION_SOURCES.HOMECARE_CART_PAGE,
        isFromBooking: true,
      });
      return undefined;
    }
    if (person.needsCompleting) {
      setHasProfileForm(true);
      setAsked('profile');
      return undefined;
    }
    setIsTried(true);
    if (!apart && !time) {
      void analyticsSlotSelectionError();
      return 'time';
    }
    try {
      if (!(await delivery.makeSure())) return 'address';
    } catch (error) {
      errorToast(error);
      return 'address';
    }
    setIsApart(apart);
    if (navigation.isFocused()) setAsked('patient');
    return undefined;
  }
  const step = useMutation(goOn);

  function confirm() {
    setAsked(undefined);
    if (isApart) {
      void analyticsViewMoreSlots();
      return navigation.navigate('MultiDateCart', {
        multiSlotsData: cart.groups,
        disableServices: cart.leftOut,
      });
    }
    // The time may have been taken while the question was open.
    if (!time || !delivery.address) return;
    void analyticsSlotSelection(time.date, time.period);
    const bookedservices = cart.bookable.map(({ productId, price }) => ({
      typeId: productId,
      price: price?.base,
      packageId: '',
    }));
    void hold.mutate({
      patient: person.patient!,
      address: delivery.address,
      items: cart.bookable,
      visits: [{ serviceDateTime: time.date, schedule: time.period, bookedservices }],
    });
  }

  return {
    delivery,
    days,
    chosen,
    choose: setChosen,
    takesSeveral,
    /** What is missing, marked once somebody has tried to go on. */
    lacks: { time: isTried && !time, address: isTried && !delivery.address },
    asked,
    /** The form stays mounted once it was open, so that after a failure it still has what was typed. */
    hasProfileForm,
    close: () => setAsked(undefined),
    isHolding: hold.isPending,
    canGoOn: (isFree || takesSeveral) && !hold.isPending && !step.isPending,
    checkOut: () => step.mutate(takesSeveral),
    bookApart: () => step.mutate(true),
    confirm,
  };
}
