import type { Appointment } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { storePreOrder } from '@/features/appointments/shared/storePreOrder';

/**
 * Orders the delivery of a visit's medicines, unless it was ordered before. Returns whether the delivery is ordered
 * now.
 */
export async function orderMedicines(booking: Appointment, addressId: string) {
  if (getExtension(booking.extension, 'rxDeliveryAddressId') === addressId) return true;
  const stored = await storePreOrder(booking, { isOn: true, addressId }).catch(() => undefined);
  return getExtension(stored?.extension, 'rxPreOrderEnabled') === true;
}
