import type { Appointment } from 'fhir/r4';
import { ask } from '@/server/network/wrapper';
import { getAppointmentDetailsWithRxPreorder } from '../data/appointments';

interface PreOrder {
  isOn: boolean;
  /** Where the medicines go. */
  addressId: string;
}

/** Has the medicines of a visit brought to an address, or no longer. Gives the appointment as it stands then. */
export const storePreOrder = ({ resourceType, id }: Appointment, { isOn, addressId }: PreOrder) =>
  ask(getAppointmentDetailsWithRxPreorder, {
    params: {
      resourceType,
      id,
      status: 'booked',
      extension: [
        { url: 'rxDeliveryAddressId', valueString: addressId },
        { url: 'rxPreOrderEnabled', valueBoolean: isOn },
        { url: 'showRxAnimation', valueBoolean: false },
        { url: 'isPatientVisitedAppointment', valueBoolean: true },
      ],
    },
    showLoader: false,
  });
