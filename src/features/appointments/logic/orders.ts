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
import type { OrderedTests } from '@/base/store/slices/preferences/health';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { notificationProduceLabTest, orderPrescriptionRX } from '../data/consultations';
import { doctorAnaltyticsData } from '../shared/doctorAnaltyticsData';
import type { AppointmentView } from '../shared/readAppointment';
import { isPreOrderPending } from './isPreOrderPending';
import type { Consultation } from './readConsultation';
import { fetchConsultation } from './useConsultation';
import type { Order, OrderKind } from './useOrder';

export interface ConsultationOrderProps {
  booking: AppointmentView;
  consultation: Consultation;
  isFromPostConsultation: boolean;
}

/**
 * Which tests of a visit were ordered on this device, if their names are known in the current language, and which can
 * still be ordered.
 */
function getTests({ booking, consultation }: ConsultationOrderProps, storedOrders: readonly OrderedTests[]) {
  const { labTests, areLabTestsOrdered, isExpired } = consultation;
  const visitOrders = storedOrders.filter(({ visit }) => visit === booking.id);
  if (visitOrders.length && visitOrders.every(({ language }) => language === currentLanguage())) {
    const orderedTests = visitOrders.flatMap(({ tests }) => tests);
    return {
      orderedTests,
      openTests: labTests.filter(test => !orderedTests.includes(test)),
      canOrder: !isExpired,
    };
  }
  // The record says on every device whether the tests were ordered, once the server knows, but only for all tests
  // together.
  const areAllOrdered = areLabTestsOrdered || visitOrders.length > 0;
  return {
    orderedTests: [],
    openTests: areAllOrdered ? [] : labTests,
    canOrder: consultation.areLabTestsOrderable,
  };
}

/** The orders that are possible after a consultation. */
export function consultationOrders(
  props: ConsultationOrderProps,
  visitsWithOrderedTests: readonly OrderedTests[],
): Record<OrderKind, Order> {
  const { booking, consultation, isFromPostConsultation } = props;
  const { transactionId, medicines, labTests } = consultation;
  // Some records lack their patient or their visit.
  const patientId = consultation.patientId || booking.patient.id;
  const appointmentId = consultation.appointmentId || booking.id;
  const analyticsData = doctorAnaltyticsData(booking);
  const { orderedTests, openTests, canOrder } = getTests(props, visitsWithOrderedTests);
  const testReport = {
    consultation: analyticsData,
    facilityType: booking.clinic.type,
    isFromPostConsultation,
    bookingId: booking.id,
  };
  const prescriptionReport = {
    appoinmentData: booking.appointment,
    isFromPostConsultationScreen: isFromPostConsultation,
  };
  return {
    OrderPrescription: {
      isOffered: consultation.isPrescriptionOrderable && medicines.length > 0 && !isPreOrderPending(booking),
      names: medicines.map(({ tabletName }) => tabletName),
      async wasReceived() {
        const { isPrescriptionOrderable, isExpired } = await fetchConsultation(booking.encounterId);
        return !isPrescriptionOrderable && !isExpired;
      },
      send: address =>
        sendRequest(orderPrescriptionRX, {
          params: {
            userId: patientId,
            businessUnit: 'RX_past_appointments',
            userRecordQmxId: transactionId,
            address,
          },
          showLoader: false,
        }),
      onStart: () => logOrderRxInitiationEvent({ ...prescriptionReport, analytics: analyticsData }),
      onPlaced: () => logOrderRxEvent({ ...prescriptionReport, analyticsData, transactionId }),
      onFailed: error => logOrderRxErrorEvent(error, isFromPostConsultation),
    },
    LabTest: {
      isOffered: canOrder && openTests.length > 0,
      isOrdered: labTests.length > 0 && !openTests.length,
      names: openTests,
      // After an earlier order, the record always says "ordered". Sending the new order twice is then better than
      // never.
      wasReceived: async () =>
        !orderedTests.length && (await fetchConsultation(booking.encounterId)).areLabTestsOrdered,
      send: address =>
        sendRequest(notificationProduceLabTest, {
          params: {
            resourceId: appointmentId,
            eventType: 'OrderLabTest',
            resourceType: 'PATIENT',
            address,
            content: { labOrders: openTests.join(',') },
          },
          showLoader: false,
        }),
      onStart: () => analyticsLabTestsInitiation(testReport),
      onPlaced() {
        const { setVisitsWithOrderedTests } = userPreferencesCreators;
        const order = { visit: booking.id, tests: openTests, language: currentLanguage() };
        store.dispatch(setVisitsWithOrderedTests([...visitsWithOrderedTests, order]));
        analyticsLabTestsOrder(testReport);
      },
      onFailed: error => analyticsLabTestsError({ ...testReport, error }),
    },
  };
}
