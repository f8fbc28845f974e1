/*
 * Serves the introduction to instant video visits and finds the general practitioners who can take
 * one soonest. The search looks up the next free online slot of the country's practitioners, sorts
 * by its start and answers with the bookable doctors in that order.
 */
import { bookableDoctor } from '../../doctors/bookable.ts';
import { getTakenSlots } from '../../doctors/holds.ts';
import { findNextSlot } from '../../doctors/slots.ts';
import type { Service } from '../../routers.ts';
import { doctors } from '../../seed/doctors/doctors.ts';
import { instantGuide } from '../../seed/instantGuide.ts';

/** A doctor with a free time within this period is available now. */
const AVAILABLE_WITHIN_MS = 60 * 60_000;

/** Video visits with a general practitioner as soon as possible. */
export const instantDoctor: Service = ({ anyone, visitors }, endpoints) => {
  anyone.get(endpoints.BASE_URL + endpoints.GET_INSTANTGP_CONTENT, ({ translate, url }) => ({
    data: {
      instantGPInfoScreen: instantGuide.items.map(({ icon, title, body }) => ({
        imageNative: `${url.origin}/static/signs/${icon}.svg`,
        title: translate(title),
        body: translate(body),
      })),
      instantGPInfoScreenMessages: { note: translate(instantGuide.note) },
    },
  }));

  visitors.get(`${endpoints.TELE_SEARCH}/api/instant/gp`, call => {
    const { now, country } = call;
    const takenSlots = getTakenSlots(call);
    const freeDoctors = doctors
      .filter(doctor => doctor.country === country && doctor.speciality.en === 'General Medicine')
      .flatMap(doctor => {
        // A doctor without a free slot becomes an empty list, which flatMap drops.
        const slot = findNextSlot(takenSlots, now, doctor, 'online');
        return slot ? [{ doctor, start: Date.parse(slot.start) }] : [];
      })
      .sort((a, b) => a.start - b.start);
    const data = freeDoctors.map(({ doctor }) => bookableDoctor(call, doctor));
    // The first doctor is returned even if the slot is too late to count as available. A start
    // exactly 60 minutes from now still counts, one at 61 minutes doesn't.
    return {
      instantGpAvailable: !!freeDoctors[0] && freeDoctors[0].start - now <= AVAILABLE_WITHIN_MS,
      instantGPDoctor: data[0] ?? null,
      data,
    };
  });
};
