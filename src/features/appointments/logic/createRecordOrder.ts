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
import { sendRequest } from '@/server/network/sendRequest';
import { orderPrescriptionRX } from '../data/consultations';
import type { AppointmentView } from '../shared/readAppointment';
import { isPreOrderPending } from './isPreOrderPending';
import { readPrescription, type Prescription } from './readPrescription';
import type { Order } from './useOrder';

/** A consultation, as analytics reports describe it. */
export interface ConsultationReport {
  Doctor_Name?: string;
  Speciality?: string;
  Appointment_Mode?: string;
  Hospital_Name?: string;
}

const reportedPage = { screenName: GA_MY_RECORDS.RECORDS_PRESCRIPTION, pageType: GA_MY_RECORDS.RECORDS_PAGE };

interface RecordOrderParams {
  /** The id of the record. */
  encounterId: string;
  prescription: Prescription;
  consultation: ConsultationReport;
  /** The appointment of the visit, if it is known. */
  booking?: AppointmentView;
}

/** An order for the medicines of a prescription in the medical records. */
export function createRecordOrder({
  encounterId,
  prescription,
  consultation,
  booking,
}: RecordOrderParams): Order {
  const { encounter, patient, medicines, canOrder } = prescription;
  const isPaid = booking?.isPaid === true;
  const values = {
    ...reportedPage,
    bookingId: getExtension(encounter?.extension, 'hisSystem')?.value ?? '',
    paymentMethod: getPaymentMethod(encounter),
    facilityType: getExtension(encounter?.location?.[0]?.extension, 'facilityType') ?? '',
    category: GA_APPOINTMENTS.DOCTOR_CONSULT,
    paymentStatus: isPaid ? APPOINTMENT_STATUS.COMPLETED : APPOINTMENT_STATUS.PENDING.toLowerCase(),
    paymentAmount: booking?.amount ?? '',
  };
  return {
    isOffered: canOrder && medicines.length > 0 && !(booking && isPreOrderPending(booking)),
    async wasReceived() {
      const params = { _query: 'userRecord', encounterId } as const;
      const currentPrescription = readPrescription(
        await sendRequest(getMyPrescriptionDetails, { params, showLoader: false }),
      );
      return (
        !currentPrescription.canOrder &&
        getExtension(currentPrescription.encounter?.extension, 'isExpired') !== true
      );
    },
    send: address =>
      sendRequest(orderPrescriptionRX, {
        params: {
          userId: patient?.id || booking?.patient.id || '',
          businessUnit: 'RX_records',
          userRecordQmxId: encounterId,
          address,
        },
        showLoader: false,
      }),
    onStart: () => analyticsOrderRxInitiationEvent(consultation, values),
    onPlaced: () => analyticsOrderRxEvent(consultation, { ...values, transactionId: encounterId }),
    onFailed: error => analyticsOrderRxErrorEvent(reportedPage, error),
  };
}
