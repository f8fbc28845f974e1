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
import type { OrderedTests } from '@/base/store/slices/preferences/health';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { currentLanguage } from '@/base/texts/text';
import { sendRequest } from '@/server/network/wrapper';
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

const isNamed = (one: OrderedTests) => typeof one === 'object' && one.language === currentLanguage();

/** Which tests of a visit were ordered here, as far as this phone knows their names, and which are still open. */
function testsOf({ booking, consultation }: Ordering, noted: readonly OrderedTests[]) {
  const { labTests, areLabTestsOrdered, isExpired } = consultation;
  const ofVisit = noted.filter(one => (typeof one === 'string' ? one : one.visit) === booking.id);
  if (ofVisit.length && ofVisit.every(isNamed)) {
    const ordered = ofVisit.flatMap(one => (typeof one === 'string' ? [] : one.tests));
    return { ordered, open: labTests.filter(test => !ordered.includes(test)), mayOrder: !isExpired };
  }
  // The record says it on every phone, once its service does, but of all tests together.
  const isWhole = areLabTestsOrdered || ofVisit.length > 0;
  return { ordered: [], open: isWhole ? [] : labTests, mayOrder: consultation.areLabTestsOrderable };
}

/** What can be ordered of a consultation. */
export function consultationOrders(
  ordering: Ordering,
  visitsWithOrderedTests: readonly OrderedTests[],
): Record<OrderKind, Order> {
  const { booking, consultation, isFromPostConsultation } = ordering;
  const { appointmentId, patientId, transactionId, medicines, labTests } = consultation;
  const analyticsData = doctorAnaltyticsData(booking);
  const { ordered, open, mayOrder } = testsOf(ordering, visitsWithOrderedTests);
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
        sendRequest(orderPrescriptionRX, {
          params: {
            userId: patientId,
            businessUnit: 'RX_past_appointments',
            userRecordQmxId: transactionId,
            address,
          },
          showLoader: false,
        }),
      begun: () => logOrderRxInitiationEvent({ ...prescription, analytics: analyticsData }),
      placed: () => logOrderRxEvent({ ...prescription, analyticsData, transactionId }),
      refused: error => logOrderRxErrorEvent(error, isFromPostConsultation),
    },
    LabTest: {
      isOffered: mayOrder && open.length > 0,
      isOrdered: labTests.length > 0 && !open.length,
      names: open,
      // After an earlier order the record says so in any case. Then it's better sent twice than never.
      hasArrived: async () => !ordered.length && (await readWritten(booking.encounterId)).areLabTestsOrdered,
      send: address =>
        sendRequest(notificationProduceLabTest, {
          params: {
            resourceId: appointmentId,
            eventType: 'OrderLabTest',
            resourceType: 'PATIENT',
            address,
            content: { labOrders: open.join(',') },
          },
          showLoader: false,
        }),
      begun: () => analyticsLabTestsInitiation(tests),
      placed() {
        const { setVisitsWithOrderedTests } = userPreferencesCreators;
        const noted = { visit: booking.id, tests: open, language: currentLanguage() };
        store.dispatch(setVisitsWithOrderedTests([...visitsWithOrderedTests, noted]));
        analyticsLabTestsOrder(tests);
      },
      refused: error => analyticsLabTestsError({ ...tests, error }),
    },
  };
}
