import type { Appointment } from 'fhir/r4';
import { useState } from 'react';
import { getLocalizedText } from '@/base/texts/text';
import { createAppointment } from '@/features/appointments/data/appointments';
import { forgetPayment } from '@/features/payment/data/openPayments';
import { useGivingBack } from '@/features/payment/shared/useGivingBack';
import { errorMessageToast, failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { openConfirmation } from './confirmation';
import type { SlotItem } from '../../shared/choice';
import { appointmentAt, position } from '../../shared/preBooking';
import type { ExpiredSlotParams } from './params';
import { bookingFacts, ext, identifierIn, keptOf, participantsOf } from './record';
import { visits } from './visits';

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
  const { appointmentData: paid, ...booking } = params;
  const [slot, setSlot] = useState<SlotItem>();
  const [isTimeLacking, setIsTimeLacking] = useState(false);

  const leave = (appointmentData: Appointment, more: object = {}) =>
    openConfirmation({ ...booking, appointmentData, isPaymentComplete: true, ...more });

  async function rebook() {
    if (!slot) return setIsTimeLacking(true);
    try {
      const created = await ask(createAppointment, { params: bookingInstead(params, slot) });
      if (!created?.id) return errorMessageToast(getLocalizedText('Button.alertMsg'));
      // Its money has paid for this one.
      forgetPayment(visits.kind, paid.id!);
      leave(created);
    } catch (error) {
      failureToast(error);
    }
  }

  const refund = useGivingBack(visits, paid.id, () => leave(paid, { appointmentIsRefunded: true }));
  const moving = useAct(rebook);
  return {
    slot,
    choose(chosen: SlotItem) {
      setSlot(chosen);
      setIsTimeLacking(false);
    },
    isTimeLacking,
    // One of the two at a time.
    isActing: moving.isActing || refund.isActing,
    rebook: () => void moving.run(),
    refund,
  };
}
