import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, type Doctor } from '../seed/doctors/doctors.ts';
/** The ids of booked slots. */
type TakenSlots = { takenSlots: string[] };

export type Mode = 'online' | 'offline';

/** A time at which a patient can see a doctor. Its id contains all other fields, so free slots don't have to be stored. */
export interface Slot {
  id: string;
  doctor: Doctor;
  clinic: Clinic;
  mode: Mode;
  /** With the market's UTC offset. */
  start: string;
  end: string;
  isFree: boolean;
}

const MINUTE = 60_000;
const SLOT_MINUTES = 20;
/** How many hours each market is ahead of UTC. */
export const utcOffsetHours = { AE: 4, SA: 3 } as const;
/** The weekly days off, where 0 is Sunday. */
const freeDays = { AE: [0], SA: [5] } as const;

const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The day in the market's time zone, as "YYYY-MM-DD". */
export const getMarketDay = (country: Clinic['country'], time: number) =>
  toDay(time + utcOffsetHours[country] * 60 * MINUTE);

/** The market's UTC offset, as in "+04:00". */
export const getUtcOffset = (country: Clinic['country']) => `+0${utcOffsetHours[country]}:00`;

const addDays = (day: string, count: number) => toDay(Date.parse(day) + count * 24 * 60 * MINUTE);

export function daysBetween(first: string, last: string) {
  const days = [first];
  while (days.at(-1)! < last && days.length < 62) days.push(addDays(days.at(-1)!, 1));
  return days;
}

/** A number that is always the same for the same text. */
export const hashOf = (text: string) =>
  [...text].reduce((sum, sign) => (sum * 31 + sign.charCodeAt(0)) % 9973, 7);

/** The working hours at the clinic and for video visits. They don't overlap, since a doctor can't do both at once. */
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
  state: TakenSlots,
  doctor: Doctor,
  clinic: Clinic,
  mode: Mode,
  day: string,
  minutes: number,
): Slot {
  const offset = getUtcOffset(clinic.country);
  const toTime = (minute: number) =>
    `${day}T${String(Math.floor(minute / 60)).padStart(2, '0')}:${String(minute % 60).padStart(2, '0')}:00${offset}`;
  const id = idOf(doctor, clinic, mode, day, minutes);
  const isTaken = hashOf(id) % 4 === 0 || state.takenSlots.includes(id);
  return {
    id,
    doctor,
    clinic,
    mode,
    start: toTime(minutes),
    end: toTime(minutes + SLOT_MINUTES),
    isFree: !isTaken,
  };
}

/** Whether a doctor works at this clinic on that day. Doctors with two clinics alternate between them. */
function worksAt(doctor: Doctor, clinic: Clinic, day: string) {
  const weekday = new Date(day).getUTCDay();
  if ((freeDays[clinic.country] as readonly number[]).includes(weekday)) return false;
  return doctor.clinicIds[weekday % doctor.clinicIds.length] === clinic.id;
}

/** The slots of one day that are still to come. */
export function getSlotsOn(
  state: TakenSlots,
  now: number,
  doctor: Doctor,
  clinic: Clinic,
  mode: Mode,
  day: string,
) {
  if (!doctor.modes.includes(mode) || !worksAt(doctor, clinic, day)) return [];
  const minutes = shifts[mode].flatMap(([from, to]) =>
    Array.from({ length: ((to - from) * 60) / SLOT_MINUTES }, (_, index) => from * 60 + index * SLOT_MINUTES),
  );
  return minutes
    .map(minute => toSlot(state, doctor, clinic, mode, day, minute))
    .filter(({ start }) => Date.parse(start) > now);
}

/** The slot with this id, if it exists. */
export function findSlot(state: TakenSlots, id: string): Slot | undefined {
  const [doctorId, clinicId, modeLetter, digits = ''] = id.split('-');
  const doctor = doctors.find(candidate => candidate.id === doctorId);
  const clinic = clinics.find(candidate => candidate.id === clinicId);
  if (!doctor?.clinicIds.includes(clinicId!) || !clinic || !/^\d{8}$/.test(digits)) return undefined;
  const mode = modeLetter === 'V' ? 'online' : 'offline';
  const day = digits.replace(/(\d{4})(\d\d)/, '$1-$2-');
  return getSlotsOn(state, 0, doctor, clinic, mode, day).find(slot => slot.id === id);
}

/** A doctor's next free slot within two weeks. */
export function findNextSlot(state: TakenSlots, now: number, doctor: Doctor, mode?: Mode, clinicId?: string) {
  const today = getMarketDay(doctor.country, now);
  const possibleClinics = clinics.filter(({ id }) =>
    clinicId ? id === clinicId : doctor.clinicIds.includes(id),
  );
  for (const day of daysBetween(today, addDays(today, 14))) {
    const freeSlots = (mode ? [mode] : doctor.modes)
      .flatMap(slotMode =>
        possibleClinics.flatMap(clinic => getSlotsOn(state, now, doctor, clinic, slotMode, day)),
      )
      .filter(({ isFree }) => isFree)
      .sort((a, b) => Date.parse(a.start) - Date.parse(b.start));
    if (freeSlots.length) return freeSlots[0];
  }
  return undefined;
}
