/*
 * Finds doctors in two ways: by free text, together with specialities, clinics and packages, and
 * by a structured query of filters. A query is parsed into keys with values, and the list of
 * doctors then passes through one filter after the other. Values of the same filter are
 * alternatives, while different filters all have to match. Keys without a filter, such as "sort",
 * leave the list as it is. The distances to clinics are calculated here as well.
 */
import type { LocalizedText } from '../refusals.ts';
import { normalizeText, search } from '../search.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { doctors, languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { specialities } from '../seed/doctors/specialities.ts';
import { healthPackages } from '../seed/packages.ts';
import type { State } from '../state.ts';
import { getMarketDay, getSlotsOn, type Mode } from './slots.ts';

const inBothLanguages = ({ en, ar }: LocalizedText) => `${en} ${ar}`;

/** Titles before a doctor's name, and the words for a search for any doctor. */
const doctorTitles = 'dr doctor د دكتور دكتورة طبيب طبيبة';

/** The specialities, doctors, clinics and packages that match a search text. */
export const findByText = (country: string, text: string) =>
  search(text, matches => {
    const localClinics = clinics.filter(clinic => clinic.country === country);
    // A search for "doctor" alone finds all doctors.
    const isAnyDoctor = matches(doctorTitles);
    // If the titles alone match the search text, they are left out here. Otherwise a search for
    // "doctor" would suggest every speciality.
    const matchingSpecialities = specialities.filter(speciality =>
      matches(inBothLanguages(speciality), speciality.searchTerms, isAnyDoctor ? '' : doctorTitles),
    );
    // Doctors of a matching speciality are found by object identity, so a doctor must refer to the
    // same object that the list of specialities contains.
    return {
      specialities: matchingSpecialities,
      doctors: doctors.filter(
        doctor =>
          doctor.country === country &&
          (matchingSpecialities.includes(doctor.speciality) ||
            matches(inBothLanguages(doctor.name), inBothLanguages(doctor.speciality), doctorTitles)),
      ),
      clinics: localClinics.filter(({ name, area, city, kind }) =>
        matches(inBothLanguages(name), inBothLanguages(area), inBothLanguages(city), kind),
      ),
      packages: healthPackages.filter(({ name, searchTerms }) => matches(inBothLanguages(name), searchTerms)),
    };
  });

const isSameName = (searchedName: string, { en, ar }: LocalizedText) =>
  [en, ar].some(name => normalizeText(name) === normalizeText(searchedName));

/**
 * Relies on the seed data: an id without a clinic would put undefined into the list, and reading
 * its name would throw.
 */
const clinicsOf = (doctor: Doctor) => doctor.clinicIds.map(id => clinics.find(clinic => clinic.id === id)!);

interface Context {
  state: State;
  now: number;
}

/**
 * Years for doctors with a tenure label, which takes precedence over isNew. Without a label, new
 * doctors have 4 years and others 5 to 12: the id "1001" gives 5 + 1001 % 8 = 6.
 */
const tenures = { legend: 22, icon: 17 };

/** For how many years a doctor has worked. */
export const experienceOf = ({ id, isNew, tenure }: Doctor) =>
  (tenure && tenures[tenure]) ?? (isNew ? 4 : 5 + (Number(id) % 8));

/** Whether a doctor has the value of a filter. */
const filters: Record<string, (doctor: Doctor, value: string, context: Context) => boolean> = {
  specialization: ({ speciality }, value) => isSameName(value, speciality),
  facility: (doctor, value) => clinicsOf(doctor).some(({ name }) => isSameName(value, name)),
  facilityType: (doctor, value) =>
    clinicsOf(doctor).some(({ kind }) => isSameName(value, { en: kind, ar: kind })),
  gender: ({ gender }, value) => gender === value.toLowerCase(),
  language: ({ languages }, value) =>
    languages.some(language => isSameName(value, { en: language, ar: languageNames[language] ?? '' })),
  // A value that isn't a number becomes NaN, and no doctor passes the comparison.
  experience: (doctor, value) => experienceOf(doctor) >= Number(value),
  appointmentMode: ({ modes }, value) => modes.includes(value as Mode),
  newDoctor: ({ isNew }, value) => isNew === (value === 'true'),
  // The day depends on the doctor's market, since the date can already differ between two markets.
  // Any value other than "true" keeps the doctor.
  hasToday: (doctor, value, { state, now }) => {
    const today = getMarketDay(doctor.country, now);
    const isFree = clinicsOf(doctor).some(clinic =>
      doctor.modes.some(mode =>
        getSlotsOn(state, now, doctor, clinic, mode, today).some(slot => slot.isFree),
      ),
    );
    return value !== 'true' || isFree;
  },
};

/** A query such as "specialization:Cardiology:language:Arabic$,French". */
export const parseQuery = (query = '') =>
  [...query.matchAll(/([a-zA-Z_]+):([^:]*)/g)].map(([, key, values]) => ({
    key: key!,
    values: values!.split('$,').filter(Boolean),
  }));

/** The doctors that match all filters in the query, except for `ignoredFilter`. */
export const applyFilters = (
  doctorsToFilter: Doctor[],
  query: string | undefined,
  context: Context,
  ignoredFilter?: string,
) =>
  parseQuery(query).reduce(
    (remaining, { key, values }) =>
      filters[key] && values.length && key !== ignoredFilter
        ? remaining.filter(doctor => values.some(value => filters[key]!(doctor, value, context)))
        : remaining,
    doctorsToFilter,
  );

const RADIUS_KM = 6371;
const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The distance to a clinic in kilometres, or undefined if the location is unknown. */
export function distanceTo(clinic: Clinic, lat?: string, long?: string) {
  // Missing and unreadable coordinates count as unknown, and so does a coordinate of exactly 0.
  if (!Number(lat) || !Number(long)) return undefined;
  const [south, north] = [toRadians(Number(lat)), toRadians(clinic.latitude)];
  const haversine = (angle: number) => Math.sin(angle / 2) ** 2;
  // The haversine formula, which stays accurate for the short distances within a city.
  const squaredHalfChord =
    haversine(north - south) +
    Math.cos(south) * Math.cos(north) * haversine(toRadians(clinic.longitude - Number(long)));
  // Rounds to one decimal: 3.14 becomes 31.4, then 31, then 3.1.
  return Math.round(2 * RADIUS_KM * Math.asin(Math.sqrt(squaredHalfChord)) * 10) / 10;
}

/** A distance as a text, such as "3 km away". */
export const describeDistance = (kilometres: number): LocalizedText =>
  kilometres < 1
    ? { en: 'Less than 1 km away', ar: 'على بُعد أقل من كيلومتر' }
    : { en: `${kilometres} km away`, ar: `على بُعد ${kilometres} كم` };
