import type { BundleEntry, DiagnosticReport, MedicationRequest } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { toAnswer, getBooking, patientOf } from '../../bookings/bookings.ts';
import { isExpired, findCurrentOrder } from '../../bookings/medicines.ts';
import { getDoctorsNote, getPrescribedMedicines } from '../../bookings/prescribedMedicines.ts';
import { getBody, type PatientCall, type Service } from '../../routers.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { patientIdsOf } from '../../accounts.ts';
import { orderMedicines, placePreorders } from '../../pharmacy/orderMedicines.ts';
import type { Medicine } from '../../seed/medicines.ts';
import { keepCareFeedback } from '../homecare/careFeedback.ts';

const labTests: LocalizedText[] = [
  { en: 'Complete blood count', ar: 'تعداد الدم الكامل' },
  { en: 'Vitamin D', ar: 'فيتامين د' },
];

/** The appointment of an encounter: their ids differ by a letter. */
function visitOf(call: PatientCall, encounterId: string) {
  const booking = getBooking({ ...call, pathParams: { id: encounterId.replace(/^E/, '') } });
  return {
    booking,
    isOver: getExtension(toAnswer(call, booking).extension, 'bookingStatus') === 'Completed',
  };
}

function medicationOf({ translate }: PatientCall, medicine: Medicine, id: string): MedicationRequest {
  const { name, description, dose, frequency, duration, instruction, quantity } = medicine;
  const text = (url: string, words?: LocalizedText | string) =>
    words ? [{ url, valueString: typeof words === 'string' ? words : translate(words) }] : [];
  const dosage = {
    text: translate(name),
    tabletDescription: description && translate(description),
    timing: { extension: [...text('frequency', frequency), ...text('duration', duration)] },
    doseAndRate: dose && [{ doseQuantity: { value: dose[0], unit: translate(dose[1]) } }],
  };
  return {
    resourceType: 'MedicationRequest',
    id,
    status: 'active',
    intent: 'order',
    subject: {},
    dosageInstruction: [dosage],
    extension: [
      // These two are always there: the records find the second one by its place.
      { url: 'eRxNo', valueString: quantity ? '-' : `7${id.replace(/\D/g, '').slice(0, 6)}` },
      { url: 'foodIntake', valueString: instruction ? translate(instruction) : '' },
      ...text('quantity', quantity),
      { url: 'isNonMed', valueBoolean: !!quantity },
    ],
  };
}

/** What a doctor has written after a visit. Before it is over there is nothing. */
export function summaryOf(call: PatientCall, encounterId: string): BundleEntry[] {
  const { state, translate } = call;
  const { booking, isOver } = visitOf(call, encounterId);
  if (!isOver) return [];
  placePreorders(call);
  const ordered = state.prescriptionOrders[encounterId];
  const isValid = !isExpired(call, booking);
  const encounter = {
    resourceType: 'Encounter' as const,
    id: encounterId,
    status: 'finished' as const,
    class: {},
    appointment: [{ reference: booking.id, type: 'Appointment' }],
    extension: [
      { url: 'orderPrescription', valueBoolean: isValid && !findCurrentOrder(call, booking) },
      { url: 'orderLabTest', valueBoolean: isValid && !ordered?.labTests },
      { url: 'isExpired', valueBoolean: !isValid },
    ],
  };
  const written = (words: LocalizedText) => ({ text: translate(words) });
  return [
    encounter,
    { resourceType: 'Patient' as const, id: patientOf(booking) },
    ...getPrescribedMedicines(call, booking).map((medicine, index) =>
      medicationOf(call, medicine, `${encounterId}-M${index + 1}`),
    ),
    { resourceType: 'Condition' as const, subject: {}, code: written(getDoctorsNote(call, booking)) },
    ...labTests.map((test): DiagnosticReport => ({
      resourceType: 'DiagnosticReport',
      status: 'registered',
      code: written(test),
    })),
  ].map(resource => ({ resource }));
}

interface LabTestOrder {
  resourceId: string;
  address?: { id?: string };
  content?: { labOrders?: string };
}

const notPossible = () =>
  refuse(412, { en: 'This can’t be ordered any more.', ar: 'لم يعد بالإمكان طلب ذلك.' });

/** What happens around a visit: arriving, what the doctor writes, and ordering it. */
export const consultations: Service = ({ patients }, at) => {
  patients.put(`${at.BASE_URL}${at.CALL_PATIENT_WAITING_ROOM}/:id`, call => {
    const { booking } = visitOf(call, call.pathParams.id!);
    if (getExtension(toAnswer(call, booking).extension, 'checkIn') !== 'true')
      throw refuse(412, { en: 'It is too early to check in.', ar: 'لم يحن وقت تسجيل الوصول بعد.' });
    call.state.appointments[booking.id!] = { ...booking, status: 'arrived' };
    return { id: call.pathParams.id };
  });

  patients.get(`${at.BASE_URL}${at.APPOINTMENT_SERVICE_REST_URL}/prescription/:id`, call => ({
    resourceType: 'Bundle',
    entry: summaryOf(call, call.pathParams.id!),
  }));

  patients.post(at.BASE_URL + at.ORDER_PRESCRIPTION, call => {
    const { userId, userRecordQmxId, address } = getBody<{
      userId: string;
      userRecordQmxId: string;
      address?: { id?: string };
    }>(call);
    if (!patientIdsOf(call.account).includes(userId)) throw notYours();
    const encounterId = String(userRecordQmxId).split('-')[0]!;
    const { booking, isOver } = visitOf(call, encounterId);
    if (!address?.id || !isOver || isExpired(call, booking)) throw notPossible();
    // The same order again is the same order: its answer was lost.
    const orderId = orderMedicines(call, booking, address.id);
    if (!orderId) throw refuse(400, { en: 'Please choose a saved address.', ar: 'يرجى اختيار عنوان محفوظ.' });
    const orders = (call.state.prescriptionOrders[encounterId] ??= {});
    orders.medicines ??= call.body;
    return { orderId };
  });

  patients.post(at.BASE_URL + at.NOTIFICATION_PRODUCE_LABTEST, call => {
    const sent = getBody<LabTestOrder>(call);
    const { resourceId, address, content } = sent;
    const { booking, isOver } = visitOf(call, `E${resourceId}`);
    if (!address?.id || !content?.labOrders || !isOver) throw notPossible();
    const orders = (call.state.prescriptionOrders[`E${booking.id}`] ??= {});
    // The same order again is the same order. What the doctor has added since is ordered as well.
    const before = orders.labTests as LabTestOrder | undefined;
    const known = before?.content?.labOrders ?? '';
    if (!known.includes(content.labOrders)) {
      const labOrders = [known, content.labOrders].filter(Boolean).join(',');
      orders.labTests = { ...sent, ...before, content: { labOrders } };
    }
    return { message: 'accepted' };
  });

  patients.post(at.BASE_URL + at.USER_COMMON_SERVICE_FEEDBACK, call => {
    const answers = getBody<{ feedbackType?: string }[]>(call);
    if (answers[0]?.feedbackType === 'HOMECARE') return keepCareFeedback(call);
    call.state.feedback.push(...answers);
    return { message: 'saved' };
  });
};
