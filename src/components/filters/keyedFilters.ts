import { safeDecodeURIComponent } from '@/base/helpers/links';

/** What a list can be narrowed by, section by section, as the server names them. */
export type FilterList = Record<
  string,
  { title: string; values: string[]; mapOfValues?: { name: string; facilityType: string }[] }
>;

export interface FilterSection {
  key: string;
  title: string;
  values: string[];
  chosen: string[];
}

/** The parameters of a request, and the sections that fill them. Some lists number their sections. */
const parameters: Record<string, string> = {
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

const TYPE = '4_facilityType';
const severalAtOnce = [TYPE, '5_facility', '5_FacilityNames', 'facility'];

/** How the filters of all doctors, those of a clinic and one's own differ. */
interface Kind {
  facility: '5_facility' | '5_FacilityNames' | 'facility';
  isOfOwnDoctors: boolean;
  /** A choice can be changed, but not taken back. */
  keepsChoice?: true;
}
export const ofAllDoctors: Kind = { facility: '5_facility', isOfOwnDoctors: false };
export const ofClinic: Kind = { facility: 'facility', isOfOwnDoctors: false, keepsChoice: true };
export const ofOwnDoctors: Kind = { facility: '5_FacilityNames', isOfOwnDoctors: true };

/** Which clinic is of which type. */
const catalogue = (list: FilterList, { facility }: Kind) =>
  (list[facility] ?? Object.values(list).find(({ title }) => title === 'Facility'))?.mapOfValues ?? [];

const isOfType = (list: FilterList, kind: Kind, types: string[]) => {
  const wanted = types.map(type => type.toLowerCase());
  const fitting = catalogue(list, kind).filter(entry => wanted.includes(entry.facilityType.toLowerCase()));
  return (name: string) => fitting.some(entry => entry.name === name);
};

const isSort = ({ key }: FilterSection) => withoutNumber(key) === 'sortBy';

/** The sections as they stand at first, the order of sorting before all others. `preselected` may come encoded. */
export function toSections(list: FilterList, kind: Kind, preselected: (string | undefined)[] = []) {
  const names = preselected.map(safeDecodeURIComponent).filter(Boolean);
  const type = catalogue(list, kind).find(({ name }) => names.includes(name))?.facilityType;
  const chosen = [...names, type];
  const sections = Object.entries(list).map(([key, { title, values }]): FilterSection => ({
    key,
    title,
    values,
    chosen: values.filter(value => chosen.includes(value)),
  }));
  return kind.isOfOwnDoctors ? sections : sections.sort((a, b) => Number(isSort(b)) - Number(isSort(a)));
}

const chosenIn = (sections: FilterSection[], key: string) =>
  sections.find(section => section.key === key)?.chosen ?? [];

/** The sections after a press on a value. The types of clinics say which clinics are offered. */
export function pressValue(
  sections: FilterSection[],
  value: string,
  list: FilterList,
  kind: Kind,
): FilterSection[] {
  const pressed = sections.map(section => {
    if (!section.values.includes(value)) return section;
    const others = severalAtOnce.includes(section.key) ? section.chosen.filter(other => other !== value) : [];
    const isTakenBack = section.chosen.includes(value) && (others.length > 0 || !kind.keepsChoice);
    return { ...section, chosen: isTakenBack ? others : [...others, value] };
  });
  const types = chosenIn(pressed, TYPE);
  const isTypePressed = list[TYPE]?.values.includes(value) ?? false;
  const all = list[kind.facility]?.values ?? [];
  const fits = isOfType(list, kind, types);

  if (!kind.isOfOwnDoctors) {
    if (!types.length) return pressed;
    return pressed.map(section => {
      if (section.key !== kind.facility) return section;
      const values = all.filter(fits);
      return { ...section, values, chosen: section.chosen.filter(name => values.includes(name)) };
    });
  }
  if (!isTypePressed) return pressed;
  // One's own doctors are few: after their clinics nothing else is asked.
  const upToTypes = pressed.slice(0, pressed.findIndex(({ key }) => key === TYPE) + 1);
  const values = types.length === 1 ? all.filter(fits) : all;
  const title = list[kind.facility]?.title ?? '';
  return [...upToTypes, { key: kind.facility, title, values, chosen: [] }];
}

export const countValues = (sections: FilterSection[]) => sections.flatMap(({ chosen }) => chosen).length;

/** What the list is asked for. Several values of a section are joined, in the order in which they are offered. */
export function makeParamString(sections: FilterSection[], list: FilterList, kind: Kind) {
  const params: Record<string, string> = {};
  for (const { key, values, chosen } of sections) {
    const name = parameters[withoutNumber(key)];
    if (name && chosen.length) params[name] = values.filter(value => chosen.includes(value)).join(',');
  }
  const types = chosenIn(sections, TYPE);
  if (types.length !== 1 || kind.isOfOwnDoctors) delete params.facilityType;
  if (!kind.isOfOwnDoctors) return params;
  delete params.sort;
  // The list of one's own doctors knows clinics by their names alone.
  if (types.length && !params.facility) {
    const names = catalogue(list, kind).map(({ name }) => name);
    params.facility = names.filter(isOfType(list, kind, types)).join(',');
  }
  return params;
}
