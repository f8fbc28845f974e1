import type { Appointment } from 'fhir/r4';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { sendRequest } from '@/server/network/sendRequest';
import { getAppointmentDetailsWithRxPreorder } from '../data/appointments';

interface PreOrder {
  isOn: boolean;
  /** Where the medicines are delivered. */
  addressId: string;
}

const sendPreOrder = ({ resourceType, id }: Appointment, { isOn, addressId }: PreOrder) =>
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

/** The last request for each visit, whether it succeeds or fails. */
const lastRequests = new Map<string | undefined, Promise<unknown>>();
onSessionEnd(() => lastRequests.clear());

/**
 * Turns the delivery of a visit's medicines on or off, and returns the updated appointment. A new request waits for the
 * previous one, which could otherwise reach the server later.
 */
export function storePreOrder(visit: Appointment, preOrder: PreOrder) {
  const request = (lastRequests.get(visit.id) ?? Promise.resolve()).then(() => sendPreOrder(visit, preOrder));
  lastRequests.set(
    visit.id,
    request.catch(() => {}),
  );
  return request;
}
