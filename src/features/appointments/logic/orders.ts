import {
  analyticsLabTestsError,
  analyticsLabTestsInitiation,
  analyticsLabTestsOrder,
} from '@/base/analytics/events/labTests';
import {
  logOrderRxErrorEvent,
  logOrderRxEvent,
  logOrderRxInitiationEvent,
} from '@/base/analytics/events/orderRx';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { ask } from '@/server/network/wrapper';
import { notificationProduceLabTest, orderPrescriptionRX } from '../data/consultations';
import type { AppointmentView } from '../shared/readAppointment';
import { doctorAnaltyticsData } from '../shared/doctorAnaltyticsData';
import type { Consultation } from './readConsultation';
import { readWritten } from './useConsultation';
import type { Order, OrderKind } from './useOrder';

export interface Ordering {
  booking: AppointmentView;
  consultation: Consultation;
  isFromPostConsultation: boolean;
}

/** What can be ordered of a consultation. */
export function consultationOrders(
  { booking, consultation, isFromPostConsultation }: Ordering,
  visitsWithOrderedTests: readonly string[],
): Record<OrderKind, Order> {
  const { appointmentId, patientId, transactionId, medicines, labTests } = consultation;
  const analyticsData = doctorAnaltyticsData(booking);
  // The record says it on every phone, once its service does. Until then this one remembers.
  const areTestsOrdered = consultation.areLabTestsOrdered || visitsWithOrderedTests.includes(booking.id);
  const tests = {
    consultation: analyticsData,
    facilityType: booking.clinic.type,
    isFromPostConsultation,
    bookingId: booking.id,
  };
  const prescription = {
    appoinmentData: booking.appointment,
    isFromPostConsultationScreen: isFromPostConsultation,
  };
  return {
    OrderPrescription: {
      isOffered: consultation.isPrescriptionOrderable && medicines.length > 0,
      async hasArrived() {
        const { isPrescriptionOrderable, isExpired } = await readWritten(booking.encounterId);
        return !isPrescriptionOrderable && !isExpired;
      },
      send: address =>
        ask(orderPrescriptionRX, {
          params: {
            userId: patientId,
            businessUnit: 'RX_past_appointments',
            userRecordQmxId: transactionId,
            address,
          },
          showLoader: true,
        }),
      begun: () => logOrderRxInitiationEvent({ ...prescription, analytics: analyticsData }),
      placed: () => logOrderRxEvent({ ...prescription, analyticsData, transactionId }),
      refused: error => logOrderRxErrorEvent(error, isFromPostConsultation),
    },
    LabTest: {
      isOffered: consultation.areLabTestsOrderable && labTests.length > 0 && !areTestsOrdered,
      isOrdered: areTestsOrdered,
      hasArrived: async () => (await readWritten(booking.encounterId)).areLabTestsOrdered,
      send: address =>
        ask(notificationProduceLabTest, {
          params: {
            resourceId: appointmentId,
            eventType: 'OrderLabTest',
            resourceType: 'PATIENT',
            address,
            content: { labOrders: labTests.join(',') },
          },
          showLoader: true,
        }),
      begun: () => analyticsLabTestsInitiation(tests),
      placed() {
        const { setVisitsWithOrderedTests } = userPreferencesCreators;
        store.dispatch(setVisitsWithOrderedTests([...visitsWithOrderedTests, booking.id]));
        analyticsLabTestsOrder(tests);
      },
      refused: error => analyticsLabTestsError({ ...tests, error }),
    },
  };
}
