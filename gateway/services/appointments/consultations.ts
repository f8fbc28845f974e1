/*
 * Covers what happens around a visit: checking in, reading the doctor's summary, ordering
 * medicines and tests, and sending feedback. Encounter ids lead to bookings through `getVisit`,
 * which also tells whether the visit is over; the summary and both kinds of orders depend on that.
 * Orders are recorded in `state.prescriptionOrders` under the encounter's id, and the summary
 * reads them to decide what can still be ordered. Repeated orders therefore have to keep the first
 * record.
 */
import type { BundleEntry, DiagnosticReport, MedicationRequest } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import { toAnswer, getBooking, patientOf } from '../../bookings/bookings.ts';
import { isExpired, findCurrentOrder } from '../../bookings/medicines.ts';
import { getDoctorsNote, getPrescribedMedicines } from '../../bookings/prescribedMedicines.ts';
import { orderMedicines, placePreorders } from '../../pharmacy/orderMedicines.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import type { Medicine } from '../../seed/medicines.ts';
import { saveCareFeedback } from '../homecare/careFeedback.ts';

const labTests: LocalizedText[] = [
  { en: 'Complete blood count', ar: 'تعداد الدم الكامل' },
  { en: 'Vitamin D', ar: 'فيتامين د' },
];

/** The appointment of an encounter. The encounter's id is the appointment's id after the letter "E". */
function getVisit(call: PatientCall, encounterId: string) {
  // 'E42' leads to appointment 42. Only a leading "E" is removed, so an id without it works as
  // well.
  const booking = getBooking({ ...call, pathParams: { id: encounterId.replace(/^E/, '') } });
  return {
    booking,
    isOver: getExtension(toAnswer(call, booking).extension, 'bookingStatus') === 'Completed',
  };
}

function toMedicationRequest({ translate }: PatientCall, medicine: Medicine, id: string): MedicationRequest {
  const { name, description, dose, frequency, duration, instruction, quantity } = medicine;
  // Returns a list with one extension or none, so that spreading it leaves out missing texts.
  // Plain strings are used as they are, others are translated.
  const toTextExtension = (url: string, text?: LocalizedText | string) =>
    text ? [{ url, valueString: typeof text === 'string' ? text : translate(text) }] : [];
  const dosage = {
    text: translate(name),
    tabletDescription: description && translate(description),
    timing: {
      extension: [...toTextExtension('frequency', frequency), ...toTextExtension('duration', duration)],
    },
    doseAndRate: dose && [{ doseQuantity: { value: dose[0], unit: translate(dose[1]) } }],
  };
  // The `eRxNo` is a 7 followed by up to six digits of the id: 'E42-M1' gives '7421'. An item with
  // a `quantity` gets '-' instead and is marked as `isNonMed`.
  return {
    resourceType: 'MedicationRequest',
    id,
    status: 'active',
    intent: 'order',
    subject: {},
    dosageInstruction: [dosage],
    extension: [
      // These two extensions are always present: the records page finds the second one by its position.
      { url: 'eRxNo', valueString: quantity ? '-' : `7${id.replace(/\D/g, '').slice(0, 6)}` },
      { url: 'foodIntake', valueString: instruction ? translate(instruction) : '' },
      ...toTextExtension('quantity', quantity),
      { url: 'isNonMed', valueBoolean: !!quantity },
    ],
  };
}

/** What the doctor has written after a visit. Empty until the visit is over. */
export function getVisitSummary(call: PatientCall, encounterId: string): BundleEntry[] {
  const { state, translate } = call;
  const { booking, isOver } = getVisit(call, encounterId);
  if (!isOver) return [];
  // Has to run before the orders are read below, so that a preorder placed now already counts.
  placePreorders(call);
  const orders = state.prescriptionOrders[encounterId];
  const isValid = !isExpired(call, booking);
  // Medicines can be ordered while the prescription is valid and has no current order. Tests
  // depend on the recorded `labTests` instead, so ordering one kind doesn't block the other.
  const encounter = {
    resourceType: 'Encounter' as const,
    id: encounterId,
    status: 'finished' as const,
    class: {},
    appointment: [{ reference: booking.id, type: 'Appointment' }],
    extension: [
      { url: 'orderPrescription', valueBoolean: isValid && !findCurrentOrder(call, booking) },
      { url: 'orderLabTest', valueBoolean: isValid && !orders?.labTests },
      { url: 'isExpired', valueBoolean: !isValid },
    ],
  };
  const toText = (text: LocalizedText) => ({ text: translate(text) });
  // The encounter comes first. Medicines are numbered from 1, as in 'E42-M1', and the part before
  // the hyphen leads back to the encounter when they are ordered.
  return [
    encounter,
    { resourceType: 'Patient' as const, id: patientOf(booking) },
    ...getPrescribedMedicines(call, booking).map((medicine, index) =>
      toMedicationRequest(call, medicine, `${encounterId}-M${index + 1}`),
    ),
    { resourceType: 'Condition' as const, subject: {}, code: toText(getDoctorsNote(call, booking)) },
    ...labTests.map((test): DiagnosticReport => ({
      resourceType: 'DiagnosticReport',
      status: 'registered',
      code: toText(test),
    })),
  ].map(resource => ({ resource }));
}

/**
 * The body of a request for lab tests. Most fields are optional because nothing has checked them
 * yet. `labOrders` is a text that separates several orders with commas.
 */
interface LabTestOrder {
  resourceId: string;
  address?: { id?: string };
  content?: { labOrders?: string };
}

const cannotBeOrdered = () =>
  refuse(412, { en: 'This can’t be ordered any more.', ar: 'لم يعد بالإمكان طلب ذلك.' });

/** Checking in for a visit, reading what the doctor has written, and ordering the prescribed medicines and tests. */
export const consultations: Service = ({ patients }, endpoints) => {
  patients.put(`${endpoints.BASE_URL}${endpoints.CALL_PATIENT_WAITING_ROOM}/:id`, call => {
    const { booking } = getVisit(call, call.pathParams.id!);
    // `toAnswer` works out whether checking in is possible, so the stored booking can't be asked
    // directly. The text must be exactly 'true'.
    if (getExtension(toAnswer(call, booking).extension, 'checkIn') !== 'true')
      throw refuse(412, { en: 'It is too early to check in.', ar: 'لم يحن وقت تسجيل الوصول بعد.' });
    // Changes only the status of the stored booking, not the version for the app.
    call.state.appointments[booking.id!] = { ...booking, status: 'arrived' };
    return { id: call.pathParams.id };
  });

  patients.get(`${endpoints.BASE_URL}${endpoints.APPOINTMENT_SERVICE_REST_URL}/prescription/:id`, call => ({
    resourceType: 'Bundle',
    entry: getVisitSummary(call, call.pathParams.id!),
  }));

  patients.post(endpoints.BASE_URL + endpoints.ORDER_PRESCRIPTION, call => {
    const { userId, userRecordQmxId, address } = getBody<{
      userId: string;
      userRecordQmxId: string;
      address?: { id?: string };
    }>(call);
    // The id may be that of any patient of the account, not just the account holder.
    if (!patientIdsOf(call.account).includes(userId)) throw notYours();
    // Keeps the part before the first hyphen: 'E42-M1' becomes 'E42'. A missing value becomes the
    // text 'undefined', which is then looked up like any other id.
    const encounterId = String(userRecordQmxId).split('-')[0]!;
    const { booking, isOver } = getVisit(call, encounterId);
    if (!address?.id || !isOver || isExpired(call, booking)) throw cannotBeOrdered();
    // If the same order is sent again, `orderMedicines` returns the first order: its answer was lost.
    const orderId = orderMedicines(call, booking, address.id);
    // No order id means that the address couldn't be used, so nothing is recorded below.
    if (!orderId) throw refuse(400, { en: 'Please choose a saved address.', ar: 'يرجى اختيار عنوان محفوظ.' });
    const orders = (call.state.prescriptionOrders[encounterId] ??= {});
    // `??=` keeps the first body if the order is sent again.
    orders.medicines ??= call.body;
    return { orderId };
  });

  patients.post(endpoints.BASE_URL + endpoints.NOTIFICATION_PRODUCE_LABTEST, call => {
    const sent = getBody<LabTestOrder>(call);
    const { resourceId, address, content } = sent;
    // `resourceId` comes without the "E" that marks encounters, so it is added here.
    const { booking, isOver } = getVisit(call, `E${resourceId}`);
    if (!address?.id || !content?.labOrders || !isOver) throw cannotBeOrdered();
    const orders = (call.state.prescriptionOrders[`E${booking.id}`] ??= {});
    // The same request again doesn't create another order. Tests that the doctor has added since are ordered as well.
    const earlierOrder = orders.labTests as LabTestOrder | undefined;
    // The codes ordered so far, as one text, or an empty text before the first order.
    const orderedTests = earlierOrder?.content?.labOrders ?? '';
    if (!orderedTests.includes(content.labOrders)) {
      const labOrders = [orderedTests, content.labOrders].filter(Boolean).join(',');
      // Spreading the earlier order last keeps its address and other fields. Only the tests grow:
      // 'A' followed by 'B' is stored as 'A,B'. The filter above avoids a leading comma on the
      // first order.
      orders.labTests = { ...sent, ...earlierOrder, content: { labOrders } };
    }
    return { message: 'accepted' };
  });

  patients.post(endpoints.BASE_URL + endpoints.USER_COMMON_SERVICE_FEEDBACK, call => {
    const answers = getBody<{ feedbackType?: string }[]>(call);
    // The first answer decides for the whole list. An empty list is accepted and adds nothing.
    if (answers[0]?.feedbackType === 'HOMECARE') return saveCareFeedback(call);
    call.state.feedback.push(...answers);
    return { message: 'saved' };
  });
};
