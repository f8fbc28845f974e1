import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';

/** Orders the delivery of a visit's medicines, unless it was ordered before. */
export async function orderMedicines(booking: Appointment, addressId: string) {
  if (getExtension(booking.extension, 'rxDeliveryAddressId') === addressId) return;
  await storePreOrder(booking, { isOn: true, addressId }).catch(() => {
    // If this fails, the patient can order it on the appointment's page.
  });
}
