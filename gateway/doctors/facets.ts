/*
 * Builds the filters that a user can choose from, with texts in the language of the call. The
 * detailed form takes the doctors through the other active filters, lets a facet turn the
 * remaining ones into values, and counts these in buckets. The short form collects the distinct
 * names from a list of doctors without counting. Filter keys and value keys have to fit the
 * filters in find.ts, since they come back in the query.
 */
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { languageNames, type Doctor } from '../seed/doctors/doctors.ts';
import { experienceOf, applyFilters, parseQuery } from './find.ts';

interface Facet {
  key: string;
  name: LocalizedText;
  dataType: 'single_select' | 'multi_select';
  placeholder?: LocalizedText;
  /**
   * The values that a doctor counts towards. There can be several, as for a doctor with two
   * languages.
   */
  valuesOf: (doctor: Doctor) => { key: string; name: LocalizedText }[];
}

const genders = { female: { en: 'Female', ar: 'طبيبة' }, male: { en: 'Male', ar: 'طبيب' } };

const sortOptions = [
  { key: 'soonest', name: { en: 'Free soonest', ar: 'أقرب موعد' } },
  { key: 'nearest', name: { en: 'Nearest', ar: 'الأقرب مسافة' } },
  { key: 'experience', name: { en: 'Most experience', ar: 'الأكثر خبرة' } },
];
/**
 * The keys are the minimum years as text, and are compared as numbers.
 */
const experienceOptions = [
  { key: '5', name: { en: '5 years or more', ar: '5 سنوات فأكثر' } },
  { key: '10', name: { en: '10 years or more', ar: '10 سنوات فأكثر' } },
  { key: '15', name: { en: '15 years or more', ar: '15 سنة فأكثر' } },
];

/** The filters for doctors, in the order of the filter sheet. */
const facets: Facet[] = [
  {
    key: 'sort',
    name: { en: 'Sort by', ar: 'الترتيب حسب' },
    dataType: 'single_select',
    // Doesn't depend on the doctor, so one remaining doctor is enough to offer the whole list.
    // Without doctors, the filter has no buckets.
    valuesOf: () => sortOptions,
  },
  {
    key: 'specialization',
    name: { en: 'Speciality', ar: 'التخصص' },
    dataType: 'multi_select',
    placeholder: { en: 'Search specialities', ar: 'ابحث عن تخصص' },
    // The key is the English name in both languages, so a selection stays valid when the language
    // changes.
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
    // The steps include each other: 12 years count for both "5" and "10", but not for "15".
    valuesOf: doctor => experienceOptions.filter(({ key }) => experienceOf(doctor) >= Number(key)),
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
 * The filters for these doctors, with the number of doctors for each value. The selected values of a filter don't narrow
 * that filter itself, so that the user can select more of them.
 */
export function facetsOf(call: VisitorCall, doctors: Doctor[]) {
  const { translate, query } = call;
  const selectedValues = new Map(parseQuery(query.q).map(({ key, values }) => [key, values]));
  return facets.map(({ key, name, dataType, placeholder, valuesOf }, index) => {
    // Sorting excludes no doctors, so it has no numbers.
    const isCounted = key !== 'sort';
    const buckets = new Map<
      string,
      { key: string; displayName: string; count: number; isSelected: boolean }
    >();
    // For "specialization:Cardiology:gender:female", the specialities are counted among all women,
    // but the genders among all cardiologists.
    for (const value of applyFilters(doctors, query.q, call, key).flatMap(valuesOf)) {
      const isSelected = !!selectedValues.get(key)?.includes(value.key);
      // A bucket starts with the first doctor who has the value. A value that no remaining doctor
      // has gets none, even if it is selected.
      const bucket = buckets.get(value.key) ?? {
        key: value.key,
        displayName: translate(value.name),
        count: 0,
        isSelected,
      };
      bucket.count += isCounted ? 1 : 0;
      buckets.set(value.key, bucket);
    }
    // Sorting is stable, so values with equal counts keep the order in which they were found. This
    // keeps the sort options, which all count 0, in their own order.
    return {
      key,
      name: translate(name),
      priority: index + 1,
      dataType,
      placeholder: placeholder && translate(placeholder),
      facetBuckets: [...buckets.values()].sort((a, b) => b.count - a.count),
    };
  });
}

const types = {
  Clinic: { en: 'Clinics', ar: 'العيادات' },
  Hospital: { en: 'Hospitals', ar: 'المستشفيات' },
};

/** The filters for a short list, which only contains the names of specialities and clinics. */
export function filterList({ translate }: VisitorCall, doctors: Doctor[]) {
  // Starts from the clinics and not from the doctors, so a clinic with several of these doctors
  // appears once, in the order of the seed data.
  const facilities = clinics.filter(({ id }) => doctors.some(({ clinicIds }) => clinicIds.includes(id)));
  const kinds = [...new Set(facilities.map(({ kind }) => kind))];
  return {
    '2_speciality': {
      title: translate({ en: 'Speciality', ar: 'التخصص' }),
      values: [...new Set(doctors.map(({ speciality }) => translate(speciality)))],
    },
    '4_facilityType': {
      title: translate({ en: 'Clinic or hospital', ar: 'عيادة أو مستشفى' }),
      values: kinds.map(kind => translate(types[kind])),
    },
    '5_FacilityNames': {
      title: translate({ en: 'Where', ar: 'المكان' }),
      values: facilities.map(({ name }) => translate(name)),
      mapOfValues: facilities.map(({ name, kind }) => ({
        name: translate(name),
        facilityType: translate(types[kind]),
      })),
    },
  };
}
