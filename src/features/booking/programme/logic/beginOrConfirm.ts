import { openHome } from '@/base/navigation/home';
import { enterWaitingRoom } from '@/features/appointments/shared/enterWaitingRoom';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';
import { sendCheckIn } from '@/features/appointments/shared/useCheckIn';
import { isCallOver } from '../../checkout/logic/record';
import type { confirmUnpaid } from '../../checkout/logic/confirmUnpaid';
import { openUnpaid } from '../../checkout/logic/openUnpaid';

/**
 * Orders the delivery of the medicines. If the doctor can see the patient at once, the visit opens without a
 * confirmation before.
 */
export const beginOrConfirm: typeof confirmUnpaid = async (appointment, _method, booking, show) => {
  const addressId = booking.rxDeliveryAddressId;
  // If this fails, the confirmation orders them again. Where nobody delivers, there is nothing to order.
  const stored = addressId
    ? await storePreOrder(appointment, { isOn: true, addressId }).catch(() => undefined)
    : appointment;
  await show(async () => {
    const now = stored && readAppointment(stored);
    // A patient who was busy elsewhere may come too late for the call.
    if (!now?.mayCheckIn || isCallOver(stored!)) return openUnpaid(appointment, booking);
    // Only now is the patient there: the doctor must not wait for somebody who is still busy elsewhere.
    await sendCheckIn(now);
    // The home is opened first, so that going back from the visit doesn't open the checkout.
    openHome();
    enterWaitingRoom(now, 'confirmation');
  });
};
