import { getExtension } from '@/base/helpers/fhir';
import { StackActions, useNavigation } from '@react-navigation/native';
import type { Appointment, Patient } from 'fhir/r4';
import { useState } from 'react';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { handleErrorMessage } from '@/base/helpers/errors';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { bookingFailure, type BookingFailure } from '../shared/bookingFailure';
import { bookingIsRefused, pendingFeesGAEvent, type RefusedAt } from './bookingEvents';
import { goOnWith, isAt, refusalOf } from './ownVisit';
import { priceVisit, type Said } from './priceVisit';
import type { FreeVisit } from '../shared/soonestVisit';
import { tellSlotIsTaken } from './tellSlotIsTaken';

/** What differs between the screens that book a doctor's next time at once. */
export interface ShortWay {
  checkout: 'QuickBookingCheckoutNewFlow' | 'DodCheckout';
  isInstantGP?: boolean;
  refusedAt: RefusedAt;
  isPriced?: (visit: FreeVisit, appointment: Appointment) => void;
}

interface Options {
  profile?: { resource: Patient };
  /** Changes the patient of the page, also when the checkout does. */
  choose: (patient: Patient) => void;
  /** Called when the time has been taken by somebody else. */
  onTaken: () => void;
  /** Called when somebody in the family has it, which the page says. */
  onHeld?: () => void;
}

/** Opens the checkout for a doctor's next free time, without further choices. */
export function useVisitCheckout(way: ShortWay, { profile, choose, onTaken, onHeld }: Options) {
  const navigation = useNavigation();
  const onPatient = useScreenCallback('patient', choose);
  const [refused, setRefused] = useState<{ visit: FreeVisit; said?: Said; failure: BookingFailure }>();

  async function refuse(visit: FreeVisit, said: Said | undefined, error: unknown) {
    const isMeant = isAt(visit.doctor.id, visit.slot.startTime);
    const { own, failure } = await refusalOf(error, profile!.resource.id!, isMeant);
    if (own) return void (navigation.isFocused() && goOnWith(own));
    if (failure?.kind !== 'appointment' && !failure?.isUnreported)
      bookingIsRefused(visit, failure?.message ?? handleErrorMessage(error as object), way.refusedAt);
    if (!failure) return errorToast(error);
    if (failure.kind !== 'slot') {
      setRefused({ visit, said, failure });
      if (bookingFailure(error)?.kind === 'slot') onHeld?.();
      return;
    }
    tellSlotIsTaken(failure.message);
    onTaken();
  }

  const act = useMutation(async (visit: FreeVisit, said?: Said) => {
    if (!profile || !navigation.isFocused()) return;
    setRefused(undefined);
    try {
      const params = await priceVisit(visit, { ...said, profile, isInstantGP: way.isInstantGP });
      // If the user has left the screen meanwhile, the checkout doesn't open.
      if (!navigation.isFocused()) return;
      way.isPriced?.(visit, params.appointmentData);
      if (getExtension(params.appointmentData.extension, 'paymentAmount') === '-')
        pendingFeesGAEvent(params.appointmentData);
      navigation.dispatch(StackActions.push(way.checkout, { ...params, onPatient }));
    } catch (error) {
      await refuse(visit, said, error);
    }
  });
  const again = (more: Said) => () => refused && void act.mutate(refused.visit, { ...refused.said, ...more });

  return {
    open: (visit: FreeVisit, said?: Said) => act.mutate(visit, said),
    isOpening: act.isPending,
    mode: refused?.visit.mode,
    failure: refused?.failure,
    closeFailure: () => setRefused(undefined),
    retry: again({}),
    goOnWithReferral: again({ isReferral: true }),
    payThemselves: again({ paysThemselves: true }),
  };
}
