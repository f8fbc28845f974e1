/*
 * Sends the app's own requests to a started gateway and checks the rules of the programme from the
 * outside. The first test reads the member's progress, books a consultation and reads again, so
 * its steps depend on their order. The second test signs in as somebody else and checks what is
 * refused. Each test has to open its session before it sends a request.
 */
import { createAppointment } from '@/features/appointments/data/appointments';
import { getMyPrescriptionDetails } from '@/features/health/data/records';
import { sendRequest } from '@/server/network/sendRequest';
import { findNextSlot } from '../../../../gateway/doctors/slots';
import { doctors } from '../../../../gateway/seed/doctors/doctors';
import { openSession, startApplication } from '../../../../testing/application';
import { checkCDMAppointmentEligibility, cdmServices, getCDMAppointmentDetails } from './programme';

const userId = '9715010000100';
const params = { userId };
let application: Awaited<ReturnType<typeof startApplication>>;

beforeAll(async () => void (application = await startApplication()));

/**
 * Books the next free online slot for the member and resolves with the created appointment, whose
 * `id` and `extension` the test needs.
 */
const bookConsultation = () => {
  // The slot is taken straight from the gateway's state, so the booking refers to one that the
  // gateway knows. If there were none, reading `slot.start` below would throw and fail the test.
  const slot = findNextSlot(application.gateway.state, Date.now(), doctors[0]!, 'online')!;
  return sendRequest(createAppointment, {
    params: {
      resourceType: 'Appointment',
      status: 'booked',
      start: slot.start,
      end: slot.end,
      comment: 'Programme',
      serviceCategory: [{ text: 'Consultation' }],
      slot: [{ reference: slot.id, type: 'Slot' }],
      participant: [{ status: 'accepted', actor: { reference: userId, type: 'Patient' } }],
      extension: [
        { url: 'payerType', valueString: 'Insurance' },
        { url: 'insuranceId', valueString: `C${userId}-2` },
        { url: 'appointmentMode', valueString: 'Online' },
        { url: 'isInstantGPAppointment', valueBoolean: true },
        ...['hisSystem', 'visitParticulars', 'paymentChoice', 'appointmentCategory', 'lat', 'long'].map(
          url => ({ url, valueString: 'Consultation' }),
        ),
      ],
    },
  });
};

test('a consultation of the programme is free for a member', async () => {
  await openSession('501000010');
  expect(await sendRequest(checkCDMAppointmentEligibility, { params })).toMatchObject({
    bookAppointmentEligibility: true,
    newCdmPatient: false,
  });
  // This has to be read before the booking, because the later checks compare the new answer with
  // it.
  const before = await sendRequest(getCDMAppointmentDetails, { params });
  expect(before.progressPercentage).toBe(50);

  const { id, extension } = await bookConsultation();
  // The booking passes no `paymentAmount`, so this entry shows that the price was worked out and
  // not just echoed.
  expect(extension).toContainEqual({ url: 'paymentAmount', valueString: '0.00' });
  const { progressPercentage, appointments } = await sendRequest(getCDMAppointmentDetails, { params });
  // The consultation counts when it has taken place.
  expect(progressPercentage).toBe(50);
  // The new visit has to come first, followed by the earlier ones, unchanged and in the same
  // order. `toEqual` also fixes the length at exactly one more than before.
  expect(appointments).toEqual([expect.objectContaining({ appointmentQmxId: id }), ...before.appointments!]);

  // The member has to wait for the next consultation, and all answers say so.
  expect(await sendRequest(cdmServices, { params })).toMatchObject({
    bookAppointmentEligibility: false,
    nextPossibleAppointmentDays: expect.any(Number),
  });
  const { cdmHomeScreenText } = await sendRequest(checkCDMAppointmentEligibility, { params });
  // Only the beginning is matched, so the test doesn't depend on the rest of the text.
  expect(cdmHomeScreenText).toMatch(/^Your next consultation is possible from /);

  // The roadmap offers lab results for a past consultation, so its record has to contain them.
  const encounterId = before.appointments![0]!.prescriptionId!;
  // The first entry of the list from before the booking is used, because the new consultation
  // hasn't taken place yet.
  const record = await sendRequest(getMyPrescriptionDetails, {
    params: { _query: 'userRecord', encounterId },
  });
  expect(record.map(({ resource }) => resource!.resourceType)).toContain('DocumentReference');
});

test('a user can’t see the consultations of another member, or book without being a member', async () => {
  await openSession('501000000');
  // `params` still holds the id of the member from the first test, while the session belongs to
  // another user, so the request has to be rejected.
  await expect(sendRequest(getCDMAppointmentDetails, { params })).rejects.toMatchObject({ errorCode: 403 });
  // This id follows the same pattern for the user who is signed in now. Asking about oneself is
  // allowed, so the request resolves and the refusal is in the answer, not in an error.
  expect(
    await sendRequest(checkCDMAppointmentEligibility, { params: { userId: '9715010000000' } }),
  ).toMatchObject({
    bookAppointmentEligibility: false,
  });
});
