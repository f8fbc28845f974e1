import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, type Doctor } from '../seed/doctors/doctors.ts';
/** Which times are booked. */
type Taken = { takenSlots: string[] };

export type Mode = 'online' | 'offline';

/** A time at which a doctor can be seen. Its id contains everything else, so free times aren't stored. */
export interface Slot {
  id: string;
  doctor: Doctor;
  clinic: Clinic;
  mode: Mode;
  /** With the market's own offset. */
  start: string;
  end: string;
  isFree: boolean;
}

const MINUTE = 60_000;
const LENGTH = 20;
/** By how many hours each market is ahead of UTC. */
export const hoursAhead = { AE: 4, SA: 3 } as const;
/** The weekly days off, where 0 is Sunday. */
const freeDays = { AE: [0], SA: [5] } as const;

const dayFormat = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The market's calendar day, as "YYYY-MM-DD". */
export const dayIn = (country: Clinic['country'], time: number) =>
  dayFormat(time + hoursAhead[country] * 60 * MINUTE);

/** The market's offset, as in "+04:00". */
export const offsetOf = (country: Clinic['country']) => `+0${hoursAhead[country]}:00`;

const addDays = (day: string, count: number) => dayFormat(Date.parse(day) + count * 24 * 60 * MINUTE);

export function daysBetween(first: string, last: string) {
  const days = [first];
  while (days.at(-1)! < last && days.length < 62) days.push(addDays(days.at(-1)!, 1));
  return days;
}

/** A number that is always the same for the same text. */
export const numberOf = (text: string) =>
  [...text].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 9973, 7);

/** Hours of the day, in the clinic and by video: a doctor is at one place at a time. */
const shifts: Record<Mode, [from: number, to: number][]> = {
  offline: [
    [9, 12],
    [16, 18],
  ],
  online: [
    [12, 14],
    [18, 21],
  ],
};

const idOf = (doctor: Doctor, clinic: Clinic, mode: Mode, day: string, minutes: number) =>
  [doctor.id, clinic.id, mode === 'online' ? 'V' : 'P', day.replaceAll('-', ''), minutes].join('-');

function toSlot(
  state: Taken,
  doctor: Doctor,
  clinic: Clinic,
  mode: Mode,
  day: string,
  minutes: number,
): Slot {
  const offset = offsetOf(clinic.country);
  const at = (minute: number) =>
    `${day}T${String(Math.floor(minute / 60)).padStart(2, '0')}:${String(minute % 60).padStart(2, '0')}:00${offset}`;
  const id = idOf(doctor, clinic, mode, day, minutes);
  const isTaken = numberOf(id) % 4 === 0 || state.takenSlots.includes(id);
  return { id, doctor, clinic, mode, start: at(minutes), end: at(minutes + LENGTH), isFree: !isTaken };
}

/** Which of their clinics a doctor is in on that day. Those with two take turns. */
function worksAt(doctor: Doctor, clinic: Clinic, day: string) {
  const weekday = new Date(day).getUTCDay();
  if ((freeDays[clinic.country] as readonly number[]).includes(weekday)) return false;
  return doctor.clinicIds[weekday % doctor.clinicIds.length] === clinic.id;
}

/** The times of one day that are still to come. */
export function slotsOn(state: Taken, now: number, doctor: Doctor, clinic: Clinic, mode: Mode, day: string) {
  if (!doctor.modes.includes(mode) || !worksAt(doctor, clinic, day)) return [];
  const minutes = shifts[mode].flatMap(([from, to]) =>
    Array.from({ length: ((to - from) * 60) / LENGTH }, (_, index) => from * 60 + index * LENGTH),
  );
  return minutes
    .map(minute => toSlot(state, doctor, clinic, mode, day, minute))
    .filter(({ start }) => Date.parse(start) > now);
}

/** The time that an id names, if there is one. */
export function slotOf(state: Taken, id: string): Slot | undefined {
  const [doctorId, clinicId, sign, digits = ''] = id.split('-');
  const doctor = doctors.find(known => known.id === doctorId);
  const clinic = clinics.find(known => known.id === clinicId);
  if (!doctor?.clinicIds.includes(clinicId!) || !clinic || !/^\d{8}$/.test(digits)) return undefined;
  const mode = sign === 'V' ? 'online' : 'offline';
  const day = digits.replace(/(\d{4})(\d\d)/, '$1-$2-');
  return slotsOn(state, 0, doctor, clinic, mode, day).find(slot => slot.id === id);
}

/** The next free time of a doctor within a fortnight. */
export function nextSlot(state: Taken, now: number, doctor: Doctor, mode?: Mode, clinicId?: string) {
  const today = dayIn(doctor.country, now);
  const places = clinics.filter(({ id }) => (clinicId ? id === clinicId : doctor.clinicIds.includes(id)));
  for (const day of daysBetween(today, addDays(today, 14))) {
    const free = (mode ? [mode] : doctor.modes)
      .flatMap(wanted => places.flatMap(clinic => slotsOn(state, now, doctor, clinic, wanted, day)))
      .filter(({ isFree }) => isFree)
      .sort((a, b) => Date.parse(a.start) - Date.parse(b.start));
    if (free.length) return free[0];
  }
  return undefined;
}
