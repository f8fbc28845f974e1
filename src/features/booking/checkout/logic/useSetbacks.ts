import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { catchAndLog } from '@/base/analytics/guard';
import { getLocalizedText } from '@/base/texts/text';
import { forgetLostAt, goOnWith, holderOf, isAt } from '../../logic/ownVisit';
import { bookingFailure, type BookingFailure } from '../../shared/bookingFailure';
import type { SlotItem } from '../../shared/choice';
import { errorToast, informationToast } from '@/server/network/toasts';
import type { CheckoutParams } from './params';
import { reportRefusal, type Wanted } from './refusalReports';
import type { CheckoutVariant } from './variants';

/** What is missing: a way to pay, a valid document, a free time, or an address for the medicines. */
export type Lacking = 'choice' | 'identity' | 'time' | 'address';

/** A message on top of the checkout. */
export type Notice =
  | (BookingFailure & { kind: 'referral' | 'conflict' })
  | { kind: 'payment failed' | 'page broken' }
  | { kind: 'on delivery' };

interface Options {
  variant: CheckoutVariant;
  params: CheckoutParams;
  /** Forgets the booked appointment. */
  forgetVisit: () => void;
  /** Continues the checkout with another doctor. */
  replace: (params: CheckoutParams) => void;
  onLacking: (what: Lacking) => void;
}

/** The errors of a checkout, and how it continues after each. */
export function useSetbacks({ variant, params, forgetVisit, replace, onLacking }: Options) {
  const navigation = useNavigation();
  const [lacking, setLacking] = useState<Lacking>();
  const [notice, setNotice] = useState<Notice>();
  /** The time was taken, so other times of the same doctor are shown. */
  const [isMoving, setIsMoving] = useState(false);
  const [newSlot, setNewSlot] = useState<SlotItem>();
  const [lostTimes, setLostTimes] = useState(0);
  /** The booking has failed, and the previous step has to deal with it. */
  const [refusal, setRefusal] = useState<{ method: string; error?: unknown }>();

  function lack(what: Lacking) {
    setLacking(what);
    onLacking(what);
  }

  async function chooseAnotherTime(
    message: string,
    method = '',
    lost = newSlot ?? params.selectedSlotResource,
  ) {
    forgetVisit();
    if (params.stepBefore) return setRefusal({ method });
    // An earlier press can have booked it, though its answer was lost.
    const patientId = params.selectedProfile.resource.id!;
    const { startTime } = lost.selectedResource;
    const isMeant = isAt(params.doctorDetails.id, startTime);
    const { own, held } = await holderOf(patientId, isMeant);
    // Nobody is taken away from another page that they have opened meanwhile.
    if (own && !navigation.isFocused()) return;
    // Otherwise the visit that holds it can still be the one that was lost: the next order looks for it once more. Another
    // doctor now would wait for that, too.
    if (own || variant.findAnotherDoctor) forgetLostAt(patientId, startTime);
    if (own) {
      goOnWith(own);
      return informationToast(getLocalizedText('Payment.arrived'));
    }
    if (variant.findAnotherDoctor) {
      const next = await variant.findAnotherDoctor(params, navigation.isFocused);
      if (next) replace(next);
      return;
    }
    setNewSlot(undefined);
    setLostTimes(count => count + 1);
    setIsMoving(true);
    lack('time');
    informationToast(held?.title ?? message);
  }

  return {
    lacking,
    lack,
    notice,
    setNotice,
    /** Called before another attempt. */
    clear() {
      setNotice(undefined);
      setLacking(undefined);
    },
    isMoving,
    newSlot,
    /** How many times were taken. With each the free ones are read anew. */
    lostTimes,
    chooseSlot: setNewSlot,
    endMove: () => setIsMoving(false),
    chooseAnotherTime,
    refusal,
    /**
     * Called when the request for the price is refused or, with `method`, when the booking is. `about` is the checkout with
     * the time that was asked for, where that isn't chosen yet.
     */
    async refuse(error: unknown, wanted: Wanted, method?: string, about = params) {
      if (method && params.stepBefore) return setRefusal({ method, error });
      const failure = bookingFailure(error);
      void catchAndLog(() => reportRefusal(variant, about, wanted, error, method));
      const asked = about === params ? undefined : about.selectedSlotResource;
      if (failure?.kind === 'referral' || failure?.kind === 'conflict') setNotice(failure as Notice);
      else if (failure?.kind === 'slot') await chooseAnotherTime(failure.message, method, asked);
      else errorToast(error);
    },
  };
}
