import { openHome } from '@/base/navigation/home';
import { enterWaitingRoom } from '@/features/appointments/shared/enterWaitingRoom';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';
import type { confirmUnpaid } from '../../checkout/logic/confirmUnpaid';
import { openConfirmation } from '../../checkout/logic/confirmation';
import { feeOf } from '../../checkout/logic/fee';

/** Has the medicines brought. If the doctor can see the patient at once, they needn't read a confirmation first. */
export const beginOrConfirm: typeof confirmUnpaid = async (appointment, method, booking) => {
  const addressId = booking.rxDeliveryAddressId!;
  // Should it fail, the confirmation asks for them once more.
  const stored = await storePreOrder(appointment, { isOn: true, addressId }).catch(() => undefined);
  const now = stored && readAppointment(stored);
  if (now?.mayCheckIn) {
    // The way back from the doctor doesn't lead to a checkout.
    openHome();
    return enterWaitingRoom(now, 'confirmation');
  }
  return openConfirmation({
    ...booking,
    appointmentData: appointment,
    paymentType: method,
    isPaymentComplete: feeOf(appointment) === 0,
    isUserPayLaterSelected: true,
  });
};
