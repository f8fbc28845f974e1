import { randomUUID } from 'node:crypto';
import { page } from '../../page.ts';
import { getCart } from '../../pharmacy/carts.ts';
import type { WeightVisit } from '../../records.ts';
import { notYours, refuse } from '../../refusals.ts';
import type { PatientCall, Service } from '../../routers.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { allProducts } from '../../seed/pharmacy/catalogue.ts';
import { findCareMember } from '../../seed/programme.ts';
import { getWaitingRoom, waitingRoom } from '../../waitingRoom.ts';

/** How long the doctor needs to write the prescription after the call. */
const WRITING_MS = 8000;

/**
 * Whether the doctor has prescribed the medicine. Members of the care programme don't get it, because they have a
 * chronic illness.
 */
const isPrescribed = ({ now }: PatientCall, { patientId, end }: WeightVisit) =>
  now - Date.parse(end) >= WRITING_MS && !findCareMember(patientId);

function getDoctorOfVisit({ country, translate, url }: PatientCall) {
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

/** Medicines for losing weight. A doctor has to prescribe them in a video visit before they can be ordered. */
export const weightProgramme: Service = ({ anyone, patients }, endpoints) => {
  const roomUrl = '/website/:market/doctor-consultation';
  anyone.get(`${roomUrl}/waitingroom`, ({ translate }) =>
    page(translate, translate({ en: 'Waiting room', ar: 'غرفة الانتظار' }), waitingRoom),
  );
  patients.get(`${roomUrl}/visit`, call => getWaitingRoom(call, getDoctorOfVisit));
  // Ends the video call, as the doctor would.
  patients.post(`${roomUrl}/visit`, call => {
    getCart(call, call.query.cartId);
    const skus = (call.query.itemids ?? '').split(',');
    const now = new Date(call.now).toISOString();
    const id = randomUUID();
    call.state.weightVisits[id] = {
      patientId: call.account.patientId,
      start: now,
      end: now,
      skus: allProducts
        .filter(product => product.isPrescribedByVideo && skus.includes(product.sku))
        .map(({ sku }) => sku),
    };
    return { messageToApp: JSON.stringify({ isFromMounjaro: true, appointmentId: id }) };
  });

  patients.get(`${endpoints.BASE_URL}${endpoints.SHADOW_APPOINTMENT}:id`, call => {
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

  // The app sends which products were prescribed, but only the doctor's own prescriptions count.
  patients.put(`${endpoints.BASE_URL}${endpoints.CONSULTATION_STATUS}/:cartId`, call => {
    const cart = getCart(call, call.pathParams.cartId);
    const prescribedSkus = Object.values(call.state.weightVisits)
      .filter(visit => visit.patientId === call.account.patientId && isPrescribed(call, visit))
      .flatMap(({ skus }) => skus);
    const intents = (call.body.intents ?? []) as { sku: string; isPrescribed: boolean }[];
    const confirmedIntents = intents.filter(
      intent => intent.isPrescribed && prescribedSkus.includes(intent.sku),
    );
    cart.prescribed = [...new Set([...(cart.prescribed ?? []), ...confirmedIntents.map(({ sku }) => sku)])];
    return { status: 200 };
  });
};
