import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { catchAndLog } from '@/base/analytics/guard';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, informationToast } from '@/server/network/toasts';
import { forgetUnansweredVisit, openOwnVisit, findTimeConflict, isVisitAt } from '../../logic/ownVisit';
import { bookingFailure, type BookingFailure } from '../../shared/bookingFailure';
import type { SlotItem } from '../../shared/choice';
import type { CheckoutParams } from './params';
import { reportRefusal, type RefusedRequest } from './refusalReports';
import type { CheckoutVariant } from './variants';

/** The missing input: a payment method, a valid document, a free time, or an address for the medicines. */
export type MissingInput = 'choice' | 'identity' | 'time' | 'address';

/** A message on top of the checkout. */
export type Notice =
  | (BookingFailure & { kind: 'referral' | 'conflict' })
  | { kind: 'payment failed' | 'page failed' }
  | { kind: 'on delivery' };

interface Options {
  variant: CheckoutVariant;
  params: CheckoutParams;
  /** Forgets the booked appointment. */
  forgetVisit: () => void;
  /** Continues the checkout with another doctor. */
  replace: (params: CheckoutParams) => void;
  onMissingInput: (input: MissingInput) => void;
}

/** The errors of a checkout, and how the checkout continues after each of them. */
export function useCheckoutErrors({ variant, params, forgetVisit, replace, onMissingInput }: Options) {
  const navigation = useNavigation();
  const [missingInput, setMissingInput] = useState<MissingInput>();
  const [notice, setNotice] = useState<Notice>();
  /** The time was taken, so other times of the same doctor are shown. */
  const [isChoosingTime, setIsChoosingTime] = useState(false);
  const [newSlot, setNewSlot] = useState<SlotItem>();
  const [takenTimeCount, setTakenTimeCount] = useState(0);
  /** The booking has failed, and the first step of the checkout has to handle this. */
  const [refusal, setRefusal] = useState<{ method: string; error?: unknown }>();

  function reportMissingInput(input: MissingInput) {
    setMissingInput(input);
    onMissingInput(input);
  }

  async function chooseAnotherTime(
    message: string,
    method = '',
    lostSlot = newSlot ?? params.selectedSlotResource,
  ) {
    forgetVisit();
    if (params.previousStep) return setRefusal({ method });
    // An earlier press may have booked the visit, although its answer was lost.
    const patientId = params.selectedProfile.resource.id!;
    const { startTime } = lostSlot.selectedResource;
    const isSameVisit = isVisitAt(params.doctorDetails.id, startTime);
    const { ownVisit, familyConflict } = await findTimeConflict(patientId, isSameVisit);
    // A user who has opened another screen in the meantime stays there.
    if (ownVisit && !navigation.isFocused()) return;
    // In all other cases, the lost order may still be the visit that occupies this time, so the next order looks for it
    // again. An order with another doctor would have to wait for this search, so it is skipped there.
    if (ownVisit || variant.findAnotherDoctor) forgetUnansweredVisit(patientId, startTime);
    if (ownVisit) {
      openOwnVisit(ownVisit);
      return informationToast(getLocalizedText('Payment.arrived'));
    }
    if (variant.findAnotherDoctor) {
      const next = await variant.findAnotherDoctor(params, navigation.isFocused);
      if (next) replace(next);
      return;
    }
    setNewSlot(undefined);
    setTakenTimeCount(count => count + 1);
    setIsChoosingTime(true);
    reportMissingInput('time');
    informationToast(familyConflict?.title ?? message);
  }

  return {
    missingInput,
    reportMissingInput,
    notice,
    setNotice,
    /** Call this before another attempt. */
    clear() {
      setNotice(undefined);
      setMissingInput(undefined);
    },
    isChoosingTime,
    newSlot,
    /** The number of chosen times that others have booked meanwhile. Each change reads the free times again. */
    takenTimeCount,
    chooseSlot: setNewSlot,
    endTimeChoice: () => setIsChoosingTime(false),
    chooseAnotherTime,
    refusal,
    /**
     * Call this when the request for the price is refused or, with `method`, when the booking is. If the requested time
     * isn't chosen yet, pass the checkout's parameters with that time as `requestParams`.
     */
    async refuse(error: unknown, request: RefusedRequest, method?: string, requestParams = params) {
      if (method && params.previousStep) return setRefusal({ method, error });
      const failure = bookingFailure(error);
      void catchAndLog(() => reportRefusal(variant, requestParams, request, error, method));
      const requestedSlot = requestParams === params ? undefined : requestParams.selectedSlotResource;
      if (failure?.kind === 'referral' || failure?.kind === 'conflict') setNotice(failure as Notice);
      else if (failure?.kind === 'slot') await chooseAnotherTime(failure.message, method, requestedSlot);
      else errorToast(error);
    },
  };
}
