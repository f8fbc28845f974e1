import type { Appointment } from 'fhir/r4';
import { useState } from 'react';
import { pause } from '@/base/helpers/promises';
import { getLocalizedText } from '@/base/texts/text';
import { createAppointment, rebookAndRefundAppointment } from '@/features/appointments/data/appointments';
import { errorMessageToast, failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { forgetPayment } from '../data/unsettledPayments';
import { openConfirmation } from './confirmation';
import type { SlotItem } from '../../shared/choice';
import { appointmentAt, position } from '../../shared/preBooking';
import type { ExpiredSlotParams } from './params';
import { glanceAtPayment } from './payment/checkPaymentStatus';
import { bookingFacts, ext, identifierIn, keptOf, participantsOf } from './record';

/** The confirmation has a message of its own first. */
const AFTER_CONFIRMATION_MS = 2000;

/** The same visit at another time, for the money that was paid already. */
function bookingInstead({ appointmentData, paymentType }: ExpiredSlotParams, slot: SlotItem): Appointment {
  const { selectedResource } = slot;
  const { system } = identifierIn(appointmentData, 'hisSystem') ?? {};
  const request = appointmentAt(
    selectedResource,
    [],
    [
      ...keptOf(appointmentData, bookingFacts),
      ext.identifier('hisSystem', system, selectedResource.slotId),
      ext.text('paymentChoice', paymentType),
      ext.text('appointmentCategory', 'regularBooking'),
      ext.text('appointmentId', appointmentData.id),
      ext.text('visitParticulars', 'Teleconsultation'),
      ...position(),
    ],
  );
  const participant = participantsOf(appointmentData);
  return { ...request, participant, serviceCategory: [{ text: 'Follow-up' }] };
}

/** Paid, but somebody else has the time: the money pays for another one, or goes back. */
export function useExpiredSlot(params: ExpiredSlotParams) {
  const { appointmentData: paid, orderRef, ...booking } = params;
  const [slot, setSlot] = useState<SlotItem>();
  const [isTimeLacking, setIsTimeLacking] = useState(false);

  /** The payment stays remembered until one of the two is done. */
  function leave(appointmentData: Appointment, more: object = {}) {
    openConfirmation({ ...booking, appointmentData, isPaymentComplete: true, ...more });
  }

  async function rebook() {
    if (!slot) return setIsTimeLacking(true);
    try {
      const created = await ask(createAppointment, { params: bookingInstead(params, slot) });
      if (!created?.id) return errorMessageToast(getLocalizedText('Button.alertMsg'));
      forgetPayment(paid.id!);
      leave(created);
    } catch (error) {
      failureToast(error);
    }
  }

  async function refund() {
    const { state } = await glanceAtPayment(orderRef);
    const cancelled = {
      id: paid.id,
      resourceType: 'Appointment' as const,
      status: 'cancelled' as const,
      cancelationReason: { text: 'Booked appointment by mistake' },
      extension: [...keptOf(paid, ['hisSystem']), ext.text('initiateRefund', 'true')],
    };
    const isRefunded =
      state !== 'unknown' &&
      (await ask(rebookAndRefundAppointment, { params: cancelled }).then(
        () => true,
        () => false,
      ));
    if (isRefunded) forgetPayment(paid.id!);
    leave(paid, { appointmentIsRefunded: isRefunded });
    if (!isRefunded)
      void pause(AFTER_CONFIRMATION_MS).then(() => errorMessageToast(getLocalizedText('Button.alertMsg')));
  }

  // One of the two at a time.
  const act = useAct((what: () => Promise<unknown>) => what());
  return {
    slot,
    choose(chosen: SlotItem) {
      setSlot(chosen);
      setIsTimeLacking(false);
    },
    isTimeLacking,
    isActing: act.isActing,
    rebook: () => void act.run(rebook),
    refund: () => void act.run(refund),
  };
}
