import { createEvent } from '@/base/analytics/events';
import {
  logOrderRxErrorEvent,
  logOrderRxEvent,
  logOrderRxInitiationEvent,
} from '@/base/analytics/events/orderRx';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { ask } from '@/server/network/wrapper';
import { notificationProduceLabTest, orderPrescriptionRX } from '../data/consultations';
import type { AppointmentView } from '../shared/readAppointment';
import { doctorAnaltyticsData } from '../shared/doctorAnaltyticsData';
import type { Consultation } from './readConsultation';
import type { Order, OrderKind } from './useOrder';

export interface Ordering {
  booking: AppointmentView;
  consultation: Consultation;
  isFromPostConsultation: boolean;
}

const labTestEvent = (name: string, { booking, isFromPostConsultation }: Ordering, error?: string) => {
  const { Doctor_Name, Speciality, Hospital_Name, Appointment_Mode } = doctorAnaltyticsData(booking);
  void createEvent(name, {
    doctor_name: Doctor_Name,
    speciality: Speciality,
    hospital_name: Hospital_Name,
    appointment_mode: Appointment_Mode,
    facility_type: booking.clinic.type,
    screen_name: isFromPostConsultation
      ? GA_EVENT_PAGE_TYPE.POST_CONSULTATION
      : GA_EVENT_PAGE_TYPE.APPOINTMENT_DETAILS,
    booking_id: booking.id,
    ...(error !== undefined && { error }),
  });
};

/** What can be ordered of a consultation. */
export function consultationOrders(
  ordering: Ordering,
  visitsWithOrderedTests: readonly string[],
): Record<OrderKind, Order> {
  const { booking, consultation, isFromPostConsultation } = ordering;
  const { appointmentId, patientId, transactionId, medicines, labTests } = consultation;
  const analyticsData = doctorAnaltyticsData(booking);
  const prescription = {
    appoinmentData: booking.appointment,
    isFromPostConsultationScreen: isFromPostConsultation,
  };
  return {
    OrderPrescription: {
      isOffered: consultation.isPrescriptionOrderable && medicines.length > 0,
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
      isOffered:
        consultation.areLabTestsOrderable &&
        labTests.length > 0 &&
        !visitsWithOrderedTests.includes(booking.id),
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
      begun: () => labTestEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_INITIATION, ordering),
      placed() {
        const { setVisitsWithOrderedTests } = userPreferencesCreators;
        store.dispatch(setVisitsWithOrderedTests([...visitsWithOrderedTests, booking.id]));
        labTestEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_SUCCESS, ordering);
      },
      refused: error => labTestEvent(GA_APPOINTMENTS.ORDER_LAB_TEST_ERROR, ordering, error),
    },
  };
}
