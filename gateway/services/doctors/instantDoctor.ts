import { bookableDoctor } from '../../doctors/bookable.ts';
import { getTakenSlots } from '../../doctors/holds.ts';
import { findNextSlot } from '../../doctors/slots.ts';
import type { Service } from '../../routers.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { instantGuide } from '../../seed/instantGuide.ts';

/** Whoever is free within this time can be seen now. */
const SOON_MS = 60 * 60_000;

/** A general practitioner by video, as soon as there is one. */
export const instantDoctor: Service = ({ anyone, visitors }, at) => {
  anyone.get(at.BASE_URL + at.GET_INSTANTGP_CONTENT, ({ translate, url }) => ({
    data: {
      instantGPInfoScreen: instantGuide.items.map(({ icon, title, body }) => ({
        imageNative: `${url.origin}/static/signs/${icon}.svg`,
        title: translate(title),
        body: translate(body),
      })),
      instantGPInfoScreenMessages: { note: translate(instantGuide.note) },
    },
  }));

  visitors.get(`${at.TELE_SEARCH}/api/instant/gp`, call => {
    const { now, country } = call;
    const taken = getTakenSlots(call);
    const free = doctors
      .filter(doctor => doctor.country === country && doctor.speciality.en === 'General Medicine')
      .flatMap(doctor => {
        const slot = findNextSlot(taken, now, doctor, 'online');
        return slot ? [{ doctor, start: Date.parse(slot.start) }] : [];
      })
      .sort((a, b) => a.start - b.start);
    const data = free.map(({ doctor }) => bookableDoctor(call, doctor));
    return {
      instantGpAvailable: !!free[0] && free[0].start - now <= SOON_MS,
      instantGPDoctor: data[0] ?? null,
      data,
    };
  });
};
