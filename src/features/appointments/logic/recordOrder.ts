/*
 * Turns a prescription from the medical records into an Order: an object whose functions the
 * caller invokes to send the order, look for its arrival and report progress to analytics.
 * Building it sends no request. The report values are worked out once, from the prescription and
 * booking passed in, and shared by the reports of a begun and a placed order. The encounter id
 * ties the parts together, since it names the record to read again, the record to order from and
 * the reported transaction.
 */
import { getPaymentMethod } from '@/base/analytics/appointment';
import {
  analyticsOrderRxErrorEvent,
  analyticsOrderRxEvent,
  analyticsOrderRxInitiationEvent,
} from '@/base/analytics/events/prescriptions';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { getExtension } from '@/base/helpers/fhir';
import { getMyPrescriptionDetails } from '@/features/health/data/records';
import { sendRequest } from '@/server/network/wrapper';
import { orderPrescriptionRX } from '../data/consultations';
import type { AppointmentView } from '../shared/readAppointment';
import { readPrescription, type Prescription } from './readPrescription';
import type { Order } from './useOrder';

/** A consultation as the reports know it. */
export interface Consulted {
  Doctor_Name?: string;
  Speciality?: string;
  Appointment_Mode?: string;
  Hospital_Name?: string;
}

const page = { screenName: GA_MY_RECORDS.RECORDS_PRESCRIPTION, pageType: GA_MY_RECORDS.RECORDS_PAGE };

interface Recorded {
  /** The record's own id. */
  encounterId: string;
  prescription: Prescription;
  consultation: Consulted;
  /** The appointment of the visit, where it is known. */
  booking?: AppointmentView;
}

/** Orders the medicines of a prescription from the medical records. */
export function recordOrder({ encounterId, prescription, consultation, booking }: Recorded): Order {
  const { encounter, patient, medicines, mayOrder } = prescription;
  // Without a known booking the visit counts as unpaid, so the reports get a pending status and an
  // empty amount.
  const isPaid = booking?.isPaid === true;
  const values = {
    ...page,
    bookingId: getExtension(encounter?.extension, 'hisSystem')?.value ?? '',
    paymentMethod: getPaymentMethod(encounter),
    facilityType: getExtension(encounter?.location?.[0]?.extension, 'facilityType') ?? '',
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    paymentStatus: isPaid ? APPOINTMENT_STATUS.COMPLETED : APPOINTMENT_STATUS.PENDING.toLowerCase(),
    paymentAmount: booking?.amount ?? '',
  };
  return {
    isOffered: mayOrder && medicines.length > 0,
    // Reads the record from the server again, because the prescription passed in is a snapshot
    // from before the order.
    async hasArrived() {
      const params = { _query: 'userRecord', encounterId } as const;
      const now = readPrescription(
        await sendRequest(getMyPrescriptionDetails, { params, showLoader: false }),
      );
      // An expired record is no sign of an arrived order. Only an explicit true counts as expired,
      // so a record without this extension doesn't.
      return !now.mayOrder && getExtension(now.encounter?.extension, 'isExpired') !== true;
    },
    // Errors aren't caught here, so the caller has to handle a rejected promise.
    send: address =>
      sendRequest(orderPrescriptionRX, {
        params: {
          userId: patient?.id ?? '',
          businessUnit: 'RX_records',
          userRecordQmxId: encounterId,
          address,
        },
        showLoader: false,
      }),
    begun: () => analyticsOrderRxInitiationEvent(consultation, values),
    placed: () => analyticsOrderRxEvent(consultation, { ...values, transactionId: encounterId }),
    refused: error => analyticsOrderRxErrorEvent(page, error),
  };
}
