import type { Appointment } from 'fhir/r4';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { sendRequest } from '@/server/network/wrapper';
import { getAppointmentDetailsWithRxPreorder } from '../data/appointments';

interface PreOrder {
  isOn: boolean;
  /** Where the medicines go. */
  addressId: string;
}

const send = ({ resourceType, id }: Appointment, { isOn, addressId }: PreOrder) =>
  sendRequest(getAppointmentDetailsWithRxPreorder, {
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

/** The last request about each visit, however it ends. */
const latest = new Map<string | undefined, Promise<unknown>>();
onSessionEnd(() => latest.clear());

/**
 * Has the medicines of a visit brought to an address, or no longer. Gives the appointment as it stands then. A newer wish
 * waits for the one before, which could otherwise reach the service after it.
 */
export function storePreOrder(visit: Appointment, wish: PreOrder) {
  const stored = (latest.get(visit.id) ?? Promise.resolve()).then(() => send(visit, wish));
  latest.set(
    visit.id,
    stored.catch(() => {}),
  );
  return stored;
}
