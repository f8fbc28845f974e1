import { useState } from 'react';
import { guarded } from '@/base/analytics/guard';
import { bookingFailure, type BookingFailure } from '../../shared/bookingFailure';
import type { SlotItem } from '../../shared/choice';
import { errorToast, informationToast } from '@/server/network/toasts';
import { reportRefusal } from './bookingAnalytics';
import type { CheckoutParams } from './params';
import type { CheckoutVariant } from './variants';

/** Without it nothing can be booked: a way to pay, a valid document, a time that is free, a place for the medicines. */
export type Lacking = 'choice' | 'identity' | 'time' | 'address';

/** What lies over the checkout. */
export type Notice =
  | (BookingFailure & { kind: 'referral' | 'conflict' })
  | { kind: 'payment failed' | 'page broken' }
  | { kind: 'on delivery' };

interface Options {
  variant: CheckoutVariant;
  params: CheckoutParams;
  /** Lets go of the appointment that stands. */
  letGo: () => void;
  /** The checkout goes on with another doctor. */
  replace: (params: CheckoutParams) => void;
  onLacking: (what: Lacking) => void;
}

/** What keeps a visit from being booked or paid, and how it goes on from there. */
export function useSetbacks({ variant, params, letGo, replace, onLacking }: Options) {
  const [lacking, setLacking] = useState<Lacking>();
  const [notice, setNotice] = useState<Notice>();
  /** The time was taken: the others of the same doctor are on show. */
  const [isMoving, setIsMoving] = useState(false);
  const [newSlot, setNewSlot] = useState<SlotItem>();
  /** Nothing was booked, and the step before takes that up. */
  const [refusal, setRefusal] = useState<{ method: string; error?: unknown }>();

  function lack(what: Lacking) {
    setLacking(what);
    onLacking(what);
  }

  async function chooseAnotherTime(message: string, method = '') {
    letGo();
    if (params.stepBefore) return setRefusal({ method });
    if (variant.findAnotherDoctor) {
      const next = await variant.findAnotherDoctor(params);
      if (next) replace(next);
      return;
    }
    setNewSlot(undefined);
    setIsMoving(true);
    lack('time');
    informationToast(message);
  }

  return {
    lacking,
    lack,
    notice,
    setNotice,
    /** Somebody tries anew. */
    clear() {
      setNotice(undefined);
      setLacking(undefined);
    },
    isMoving,
    newSlot,
    chooseSlot: setNewSlot,
    endMove: () => setIsMoving(false),
    chooseAnotherTime,
    refusal,
    /** The price isn't told; or, with the way to pay, nothing was booked. */
    async refuse(error: unknown, method?: string) {
      if (method && params.stepBefore) return setRefusal({ method, error });
      const failure = bookingFailure(error);
      void guarded(() => reportRefusal(variant, error, params, !!method));
      if (failure?.kind === 'referral' || failure?.kind === 'conflict') setNotice(failure as Notice);
      else if (failure?.kind === 'slot') await chooseAnotherTime(failure.message);
      else errorToast(error);
    },
  };
}
