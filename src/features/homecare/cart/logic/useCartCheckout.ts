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
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { signInWithBiometrics } from '@/server/session/biometrics/BiometricPopUp';
import { hasNoFreeTime, getSelectedTime, type VisitTime } from '../../logic/getSelectedTime';
import { useHold } from './useHold';
import type { useVisitGroups } from './useVisitGroups';
import type { useVisitPatient } from './useVisitPatient';

const { HOMECARE_CART } = PRE_LOGIN_SCREEN;

/** The steps from the cart to times that are held. */
export function useCartCheckout(
  cart: ReturnType<typeof useVisitGroups>,
  visitPatient: ReturnType<typeof useVisitPatient>,
) {
  const navigation = useNavigation();
  // The catalogue says which services are offered at the address.
  const delivery = useDeliveryAddress();
  const [selection, setSelection] = useRestorableState<Partial<VisitTime>>('time');
  const [hasTried, setHasTried] = useState(false);
  const [openSheet, setOpenSheet] = useState<'profile' | 'patient'>();
  const [hasProfileForm, setHasProfileForm] = useState(false);
  const days = cart.daysQuery.data ?? [];
  const { time } = getSelectedTime(days, selection);
  const isFree = !hasNoFreeTime(days);
  /** The services don't fit into a single visit. */
  const needsSeveralVisits = cart.groups.length > 1 && !!cart.daysQuery.data && !isFree;
  const [isSeparate, setIsSeparate] = useState(false);
  const hold = useHold(cart.refetchTimes);

  /** Returns the section of the screen that still has to be completed. */
  async function continueBooking({
    separately,
  }: {
    separately: boolean;
  }): Promise<'time' | 'address' | undefined> {
    if (visitPatient.isGuest) {
      store.dispatch(userPreferencesCreators.setPreLoginCache({ page: HOMECARE_CART }));
      void signInWithBiometrics({
        navigation,
        referrerPage: HOMECARE_CART,
        source: INITIATION_SOURCES.HOMECARE_CART_PAGE,
        isFromBooking: true,
      });
      return undefined;
    }
    if (visitPatient.needsCompleting) {
      setHasProfileForm(true);
      setOpenSheet('profile');
      return undefined;
    }
    setHasTried(true);
    if (!separately && !time) {
      void analyticsSlotSelectionError();
      return 'time';
    }
    try {
      if (!(await delivery.ensureAddress())) return 'address';
    } catch (error) {
      errorToast(error);
      return 'address';
    }
    setIsSeparate(separately);
    if (navigation.isFocused()) setOpenSheet('patient');
    return undefined;
  }
  const continuing = useMutation(continueBooking);

  function confirm() {
    setOpenSheet(undefined);
    if (isSeparate) {
      void analyticsViewMoreSlots();
      return navigation.navigate('MultiDateCart', {
        multiSlotsData: cart.groups,
        disableServices: cart.notBookableIds,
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
    void hold.mutateAsync({
      patient: visitPatient.patient!,
      address: delivery.address,
      items: cart.bookable,
      visits: [{ serviceDateTime: time.date, schedule: time.period, bookedservices }],
    });
  }

  return {
    delivery,
    days,
    selection,
    select: setSelection,
    needsSeveralVisits,
    /** The fields that are missing, marked once the patient has tried to continue. */
    missing: { time: hasTried && !time, address: hasTried && !delivery.address },
    openSheet,
    /** The form stays mounted once it was open, so that after an error it still contains what was typed. */
    hasProfileForm,
    close: () => setOpenSheet(undefined),
    isHolding: hold.isPending,
    canContinue: (isFree || needsSeveralVisits) && !hold.isPending && !continuing.isPending,
    checkOut: () => continuing.mutateAsync({ separately: needsSeveralVisits }),
    bookSeparately: () => continuing.mutateAsync({ separately: true }),
    confirm,
  };
}
