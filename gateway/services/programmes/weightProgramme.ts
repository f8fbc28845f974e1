import { randomUUID } from 'node:crypto';
import type { PatientCall, Service } from '../../routers.ts';
import { page } from '../../page.ts';
import { getCart } from '../../pharmacy/carts.ts';
import type { WeightVisit } from '../../records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { wares } from '../../seed/pharmacy/catalogue.ts';
import { careMemberCalled } from '../../seed/programme.ts';
import { getWaitingRoom, waitingRoom } from '../../waitingRoom.ts';

/** How long after the call the doctor has written the prescription. */
const WRITING_MS = 8000;

/**
 * Whether the doctor has prescribed the medicine. Members of the care programme get none here: they are chronically
 * ill.
 */
const isPrescribed = ({ now }: PatientCall, { patientId, end }: WeightVisit) =>
  now - Date.parse(end) >= WRITING_MS && !careMemberCalled(patientId);

function doctorOf({ country, translate, url }: PatientCall) {
  const { id, name } = doctors.find(
    doctor => doctor.country === country && doctor.speciality.en === 'Internal Medicine',
  )!;
  return {
    doctor: {
      name: translate({ en: `Dr. ${name.en}`, ar: `د. ${name.ar}` }),
      picture: `${url.origin}/static/doctors/${id}.svg`,
    },
  };
}

/** Medicines for one's weight, which a doctor prescribes by video before they are ordered. */
export const weightProgramme: Service = ({ anyone, patients }, at) => {
  const room = '/website/:market/doctor-consultation';
  anyone.get(`${room}/waitingroom`, ({ translate }) =>
    page(translate, translate({ en: 'Waiting room', ar: 'غرفة الانتظار' }), waitingRoom),
  );
  patients.get(`${room}/visit`, call => getWaitingRoom(call, doctorOf));
  // The doctor has ended the call.
  patients.post(`${room}/visit`, call => {
    getCart(call, call.query.cartId);
    const skus = (call.query.itemids ?? '').split(',');
    const now = new Date(call.now).toISOString();
    const id = randomUUID();
    call.state.weightVisits[id] = {
      patientId: call.account.patientId,
      start: now,
      end: now,
      skus: wares.filter(ware => ware.isPrescribedByVideo && skus.includes(ware.sku)).map(({ sku }) => sku),
    };
    return { told: JSON.stringify({ isFromMounjaro: true, appointmentId: id }) };
  });

  patients.get(`${at.BASE_URL}${at.SHADOW_APPOINTMENT}:id`, call => {
    const visit = call.state.weightVisits[call.pathParams.id!];
    if (!visit) throw refuse(404, { en: 'There is no such visit.', ar: 'لا توجد زيارة بهذا الرقم.' });
    if (visit.patientId !== call.account.patientId) throw notYours();
    return {
      body: {
        patientName: call.state.patients[visit.patientId]?.name?.[0]?.text,
        startTime: visit.start,
        isPrescritptionAllowed: isPrescribed(call, visit),
      },
    };
  });

  // The application says what was prescribed, but only what the doctor has written counts.
  patients.put(`${at.BASE_URL}${at.CONSULTATION_STATUS}/:cartId`, call => {
    const cart = getCart(call, call.pathParams.cartId);
    const written = Object.values(call.state.weightVisits)
      .filter(visit => visit.patientId === call.account.patientId && isPrescribed(call, visit))
      .flatMap(({ skus }) => skus);
    const told = (call.body.intents ?? []) as { sku: string; isPrescribed: boolean }[];
    const prescribed = told.filter(intent => intent.isPrescribed && written.includes(intent.sku));
    cart.prescribed = [...new Set([...(cart.prescribed ?? []), ...prescribed.map(({ sku }) => sku)])];
    return { status: 200 };
  });
};
