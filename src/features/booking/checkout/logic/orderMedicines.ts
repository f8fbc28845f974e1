import type { Appointment } from 'fhir/r4';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';
import { textIn } from './record';

/** Has the medicines of a visit brought to an address. What stands already isn't asked for again. */
export async function orderMedicines(booking: Appointment, addressId: string) {
  if (textIn(booking, 'rxDeliveryAddressId') === addressId) return;
  await storePreOrder(booking, { isOn: true, addressId }).catch(() => {
    // The patient can still ask for it in the appointment.
  });
}
