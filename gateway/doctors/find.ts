import type { Words } from '../refusals.ts';
import { plain, search } from '../search.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { specialities } from '../seed/doctors/specialities.ts';
import { healthPackages } from '../seed/packages.ts';
import type { State } from '../state.ts';
import { dayIn, slotsOn, type Mode } from './slots.ts';

const both = ({ en, ar }: Words) => `${en} ${ar}`;

/** What people put before a doctor's name, or look for when anyone will do. */
const title = 'dr doctor د دكتور دكتورة طبيب طبيبة';

/** What fits a text that somebody has typed. */
export const findByText = (country: string, text: string) =>
  search(text, fits => {
    const here = clinics.filter(clinic => clinic.country === country);
    // Anyone will do for whoever types "doctor" alone.
    const isAnyone = fits(title);
    const found = specialities.filter(speciality =>
      fits(both(speciality), speciality.also, isAnyone ? '' : title),
    );
    return {
      specialities: found,
      doctors: doctors.filter(
        doctor =>
          doctor.country === country &&
          (found.includes(doctor.speciality) || fits(both(doctor.name), both(doctor.speciality), title)),
      ),
      clinics: here.filter(({ name, area, city, kind }) => fits(both(name), both(area), both(city), kind)),
      packages: healthPackages.filter(({ name, also }) => fits(both(name), also)),
    };
  });

const same = (wanted: string, { en, ar }: Words) => [en, ar].some(name => plain(name) === plain(wanted));

const clinicsOf = (doctor: Doctor) => doctor.clinicIds.map(id => clinics.find(clinic => clinic.id === id)!);

interface Moment {
  state: State;
  now: number;
}

const tenures = { legend: 22, icon: 17 };

/** For how many years a doctor has seen people. */
export const experienceOf = ({ id, isNew, tenure }: Doctor) =>
  (tenure && tenures[tenure]) ?? (isNew ? 4 : 5 + (Number(id) % 8));

/** What the terms of a query ask of a doctor. */
const terms: Record<string, (doctor: Doctor, wanted: string, moment: Moment) => boolean> = {
  specialization: ({ speciality }, wanted) => same(wanted, speciality),
  facility: (doctor, wanted) => clinicsOf(doctor).some(({ name }) => same(wanted, name)),
  facilityType: (doctor, wanted) =>
    clinicsOf(doctor).some(({ kind }) => same(wanted, { en: kind, ar: kind })),
  gender: ({ gender }, wanted) => gender === wanted.toLowerCase(),
  language: ({ languages }, wanted) =>
    languages.some(language => same(wanted, { en: language, ar: languageNames[language] ?? '' })),
  experience: (doctor, wanted) => experienceOf(doctor) >= Number(wanted),
  appointmentMode: ({ modes }, wanted) => modes.includes(wanted as Mode),
  newDoctor: ({ isNew }, wanted) => isNew === (wanted === 'true'),
  hasToday: (doctor, wanted, { state, now }) => {
    const today = dayIn(doctor.country, now);
    const isFree = clinicsOf(doctor).some(clinic =>
      doctor.modes.some(mode => slotsOn(state, now, doctor, clinic, mode, today).some(slot => slot.isFree)),
    );
    return wanted !== 'true' || isFree;
  },
};

/** A query such as "specialization:Cardiology:language:Arabic$,French". */
export const readQuery = (query = '') =>
  [...query.matchAll(/([a-zA-Z_]+):([^:]*)/g)].map(([, key, values]) => ({
    key: key!,
    values: decode(values!).split('$,').filter(Boolean),
  }));

// Some senders encode twice.
function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Keeps the doctors that have one of the wanted values for each key, leaving out the key `except`. */
export const narrow = (among: Doctor[], query: string | undefined, moment: Moment, except?: string) =>
  readQuery(query).reduce(
    (left, { key, values }) =>
      terms[key] && values.length && key !== except
        ? left.filter(doctor => values.some(wanted => terms[key]!(doctor, wanted, moment)))
        : left,
    among,
  );

const RADIUS_KM = 6371;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** How far a clinic is from where somebody is, if that is known. */
export function distanceTo(clinic: Clinic, lat?: string, long?: string) {
  if (!Number(lat) || !Number(long)) return undefined;
  const [south, north] = [radians(Number(lat)), radians(clinic.latitude)];
  const half = (angle: number) => Math.sin(angle / 2) ** 2;
  const turn =
    half(north - south) + Math.cos(south) * Math.cos(north) * half(radians(clinic.longitude - Number(long)));
  return Math.round(2 * RADIUS_KM * Math.asin(Math.sqrt(turn)) * 10) / 10;
}

/** "3 km away", for whoever is told in words. */
export const awayText = (kilometres: number): Words =>
  kilometres < 1
    ? { en: 'Less than 1 km away', ar: 'على بُعد أقل من كيلومتر' }
    : { en: `${kilometres} km away`, ar: `على بُعد ${kilometres} كم` };
