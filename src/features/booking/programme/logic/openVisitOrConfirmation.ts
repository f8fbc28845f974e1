import { openHome } from '@/base/navigation/home';
import { enterWaitingRoom } from '@/features/appointments/shared/enterWaitingRoom';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';
import { sendCheckIn } from '@/features/appointments/shared/useCheckIn';
import type { confirmUnpaid } from '../../checkout/logic/confirmUnpaid';
import { openUnpaidConfirmation } from '../../checkout/logic/openUnpaidConfirmation';
import { isCallOver } from '../../checkout/logic/visitRecord';

/**
 * Orders the delivery of the medicines. If the doctor can see the patient immediately, this opens the visit instead of
 * the confirmation.
 */
export const openVisitOrConfirmation: typeof confirmUnpaid = async (appointment, _method, booking, show) => {
  const addressId = booking.rxDeliveryAddressId;
  // If this fails, the confirmation orders the medicines again. Without an address, there is nothing to order.
  const stored = addressId
    ? await storePreOrder(appointment, { isOn: true, addressId }).catch(() => undefined)
    : appointment;
  await show(async () => {
    const visit = stored && readAppointment(stored);
    // A patient who was on another screen may be too late for the call.
    if (!visit?.canCheckIn || isCallOver(stored!)) return openUnpaidConfirmation(appointment, booking);
    // Check in only now: the doctor mustn't wait for a patient who is still on another screen.
    await sendCheckIn(visit);
    // Open the home page first, so that going back from the visit doesn't open the checkout.
    openHome();
    enterWaitingRoom(visit, 'confirmation');
  });
};
