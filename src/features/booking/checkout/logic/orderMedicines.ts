import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';

/** Has the medicines of a visit brought to an address. What stands already isn't asked for again. */
export async function orderMedicines(booking: Appointment, addressId: string) {
  if (getExtension(booking.extension, 'rxDeliveryAddressId') === addressId) return;
  await storePreOrder(booking, { isOn: true, addressId }).catch(() => {
    // The patient can still ask for it in the appointment.
  });
}
