import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { experienceOf, narrow, readQuery } from './find.ts';

interface Facet {
  key: string;
  name: Words;
  dataType: 'single_select' | 'multi_select';
  placeholder?: Words;
  valuesOf: (doctor: Doctor) => { key: string; name: Words }[];
}

const genders = { female: { en: 'Female', ar: 'طبيبة' }, male: { en: 'Male', ar: 'طبيب' } };

const orders = [
  { key: 'soonest', name: { en: 'Free soonest', ar: 'أقرب موعد' } },
  { key: 'nearest', name: { en: 'Nearest', ar: 'الأقرب مسافة' } },
  { key: 'experience', name: { en: 'Most experience', ar: 'الأكثر خبرة' } },
];
const years = [
  { key: '5', name: { en: '5 years or more', ar: '5 سنوات فأكثر' } },
  { key: '10', name: { en: '10 years or more', ar: '10 سنوات فأكثر' } },
  { key: '15', name: { en: '15 years or more', ar: '15 سنة فأكثر' } },
];

/** The filters for doctors, in the order of the sheet. */
const facets: Facet[] = [
  {
    key: 'sort',
    name: { en: 'Sort by', ar: 'الترتيب حسب' },
    dataType: 'single_select',
    valuesOf: () => orders,
  },
  {
    key: 'specialization',
    name: { en: 'Speciality', ar: 'التخصص' },
    dataType: 'multi_select',
    placeholder: { en: 'Search specialities', ar: 'ابحث عن تخصص' },
    valuesOf: ({ speciality }) => [{ key: speciality.en, name: speciality }],
  },
  {
    key: 'gender',
    name: { en: 'Doctor', ar: 'الطبيب' },
    dataType: 'single_select',
    valuesOf: ({ gender }) => [{ key: gender, name: genders[gender] }],
  },
  {
    key: 'language',
    name: { en: 'Language', ar: 'اللغة' },
    dataType: 'multi_select',
    placeholder: { en: 'Search languages', ar: 'ابحث عن لغة' },
    valuesOf: ({ languages }) =>
      languages.map(language => ({ key: language, name: { en: language, ar: languageNames[language]! } })),
  },
  {
    key: 'experience',
    name: { en: 'Experience', ar: 'الخبرة' },
    dataType: 'single_select',
    valuesOf: doctor => years.filter(({ key }) => experienceOf(doctor) >= Number(key)),
  },
  {
    key: 'facility',
    name: { en: 'Clinic', ar: 'العيادة' },
    dataType: 'multi_select',
    placeholder: { en: 'Search clinics', ar: 'ابحث عن عيادة' },
    valuesOf: ({ clinicIds }) =>
      clinicIds
        .map(id => clinics.find(clinic => clinic.id === id)!)
        .map(({ name }) => ({ key: name.en, name })),
  },
];

/**
 * The filters for these doctors, with the number of doctors for each value, and the chosen values marked. A filter
 * isn't narrowed by its own choice, or nobody could add a second value.
 */
export function facetsOf(call: VisitorCall, among: Doctor[]) {
  const { say, query } = call;
  const chosen = new Map(readQuery(query.q).map(({ key, values }) => [key, values]));
  return facets.map(({ key, name, dataType, placeholder, valuesOf }, index) => {
    // Sorting leaves nobody out, so it has no numbers.
    const isCounted = key !== 'sort';
    const buckets = new Map<
      string,
      { key: string; displayName: string; count: number; isSelected: boolean }
    >();
    for (const value of narrow(among, query.q, call, key).flatMap(valuesOf)) {
      const isSelected = !!chosen.get(key)?.includes(value.key);
      const bucket = buckets.get(value.key) ?? {
        key: value.key,
        displayName: say(value.name),
        count: 0,
        isSelected,
      };
      bucket.count += isCounted ? 1 : 0;
      buckets.set(value.key, bucket);
    }
    return {
      key,
      name: say(name),
      priority: index + 1,
      dataType,
      placeholder: placeholder && say(placeholder),
      facetBuckets: [...buckets.values()].sort((a, b) => b.count - a.count),
    };
  });
}

const types = {
  Clinic: { en: 'Clinics', ar: 'العيادات' },
  Hospital: { en: 'Hospitals', ar: 'المستشفيات' },
};

/** The same for a short list, which knows specialities and clinics by their names alone. */
export function filterList({ say }: VisitorCall, among: Doctor[]) {
  const places = clinics.filter(({ id }) => among.some(({ clinicIds }) => clinicIds.includes(id)));
  const kinds = [...new Set(places.map(({ kind }) => kind))];
  return {
    '2_speciality': {
      title: say({ en: 'Speciality', ar: 'التخصص' }),
      values: [...new Set(among.map(({ speciality }) => say(speciality)))],
    },
    '4_facilityType': {
      title: say({ en: 'Clinic or hospital', ar: 'عيادة أو مستشفى' }),
      values: kinds.map(kind => say(types[kind])),
    },
    '5_FacilityNames': {
      title: say({ en: 'Where', ar: 'المكان' }),
      values: places.map(({ name }) => say(name)),
      mapOfValues: places.map(({ name, kind }) => ({ name: say(name), facilityType: say(types[kind]) })),
    },
  };
}
