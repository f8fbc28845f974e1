import { safeDecodeURIComponent } from '@/base/helpers/links';

/** The filters of a list as the server sends them, by the key of their section. */
export type FilterList = Record<
  string,
  { title: string; values: string[]; mapOfValues?: { name: string; facilityType: string }[] }
>;

export interface FilterSection {
  key: string;
  title: string;
  values: string[];
  selectedValues: string[];
}

/**
 * The parameters of a request, by the key of the section that sets them. In some lists, the keys begin with a number.
 */
const parameterNames: Record<string, string> = {
  sortBy: 'sort',
  speciality: 'speciality',
  consultationDate: 'consultAvailable',
  facilityType: 'facilityType',
  facility: 'facility',
  FacilityNames: 'facility',
  gender: 'gender',
  language: 'languages',
  experience: 'experience',
};
const withoutNumber = (key: string) => key.replace(/^\d_/, '');

const TYPE_KEY = '4_facilityType';
const multiSelectKeys = [TYPE_KEY, '5_facility', '5_FacilityNames', 'facility'];

/** The differences between the filters of all doctors, of a clinic, and of "My doctors". */
interface FilterRules {
  facility: '5_facility' | '5_FacilityNames' | 'facility';
  isMyDoctors: boolean;
  /** A selection can be changed, but not removed. */
  keepsSelection?: true;
}
export const allDoctorsRules: FilterRules = { facility: '5_facility', isMyDoctors: false };
export const clinicRules: FilterRules = { facility: 'facility', isMyDoctors: false, keepsSelection: true };
export const myDoctorsRules: FilterRules = { facility: '5_FacilityNames', isMyDoctors: true };

/** Returns the clinics with their types. */
const getClinics = (list: FilterList, { facility }: FilterRules) =>
  (list[facility] ?? Object.values(list).find(({ title }) => title === 'Facility'))?.mapOfValues ?? [];

const hasTypeIn = (filterList: FilterList, rules: FilterRules, types: string[]) => {
  const lowerCaseTypes = types.map(type => type.toLowerCase());
  const matchingClinics = getClinics(filterList, rules).filter(entry =>
    lowerCaseTypes.includes(entry.facilityType.toLowerCase()),
  );
  return (name: string) => matchingClinics.some(entry => entry.name === name);
};

const isSortSection = ({ key }: FilterSection) => withoutNumber(key) === 'sortBy';

/** Creates the sections, with the sort order first. The values in `preselected` may be URL-encoded. */
export function createSections(
  list: FilterList,
  rules: FilterRules,
  preselected: (string | undefined)[] = [],
) {
  const names = preselected.map(safeDecodeURIComponent).filter(Boolean);
  const type = getClinics(list, rules).find(({ name }) => names.includes(name))?.facilityType;
  const initialValues = [...names, type];
  const sections = Object.entries(list).map(([key, { title, values }]): FilterSection => ({
    key,
    title,
    values,
    selectedValues: values.filter(value => initialValues.includes(value)),
  }));
  return rules.isMyDoctors
    ? sections
    : sections.sort((a, b) => Number(isSortSection(b)) - Number(isSortSection(a)));
}

const getSelectedValues = (sections: FilterSection[], key: string) =>
  sections.find(section => section.key === key)?.selectedValues ?? [];

/** Returns the sections after a press on a value. The selected types decide which clinics are offered. */
export function toggleValue(
  sections: FilterSection[],
  value: string,
  list: FilterList,
  rules: FilterRules,
): FilterSection[] {
  const updatedSections = sections.map(section => {
    if (!section.values.includes(value)) return section;
    const otherValues = multiSelectKeys.includes(section.key)
      ? section.selectedValues.filter(other => other !== value)
      : [];
    const isRemoved =
      section.selectedValues.includes(value) && (otherValues.length > 0 || !rules.keepsSelection);
    return { ...section, selectedValues: isRemoved ? otherValues : [...otherValues, value] };
  });
  const types = getSelectedValues(updatedSections, TYPE_KEY);
  const isTypePressed = list[TYPE_KEY]?.values.includes(value) ?? false;
  const allClinics = list[rules.facility]?.values ?? [];
  const matchesTypes = hasTypeIn(list, rules, types);

  if (!rules.isMyDoctors) {
    if (!types.length) return updatedSections;
    return updatedSections.map(section => {
      if (section.key !== rules.facility) return section;
      const values = allClinics.filter(matchesTypes);
      return {
        ...section,
        values,
        selectedValues: section.selectedValues.filter(name => values.includes(name)),
      };
    });
  }
  if (!isTypePressed) return updatedSections;
  // "My doctors" is a short list, so the clinics are the last section.
  const sectionsUpToTypes = updatedSections.slice(
    0,
    updatedSections.findIndex(({ key }) => key === TYPE_KEY) + 1,
  );
  const values = types.length === 1 ? allClinics.filter(matchesTypes) : allClinics;
  const title = list[rules.facility]?.title ?? '';
  return [...sectionsUpToTypes, { key: rules.facility, title, values, selectedValues: [] }];
}

export const countSectionValues = (sections: FilterSection[]) =>
  sections.flatMap(({ selectedValues }) => selectedValues).length;

/**
 * Returns the parameters of the request. Several values of a section are joined by commas, in the order of the section.
 */
export function makeParamString(sections: FilterSection[], list: FilterList, rules: FilterRules) {
  const params: Record<string, string> = {};
  for (const { key, values, selectedValues } of sections) {
    const name = parameterNames[withoutNumber(key)];
    if (name && selectedValues.length)
      params[name] = values.filter(value => selectedValues.includes(value)).join(',');
  }
  const types = getSelectedValues(sections, TYPE_KEY);
  if (types.length !== 1 || rules.isMyDoctors) delete params.facilityType;
  if (!rules.isMyDoctors) return params;
  delete params.sort;
  // The request for "My doctors" has no parameter for the type of a clinic, only for names.
  if (types.length && !params.facility) {
    const names = getClinics(list, rules).map(({ name }) => name);
    params.facility = names.filter(hasTypeIn(list, rules, types)).join(',');
  }
  return params;
}
