/*
 * Replays presses with toggleValue on the sections from createSections, then compares the sections
 * or the request parameters under the rules of each kind of list. The sections carry the selection
 * from press to press, while the filter list stays unchanged as the source of all clinics and
 * their types.
 */
import {
  makeParamString,
  allDoctorsRules,
  clinicRules,
  myDoctorsRules,
  toggleValue,
  createSections,
  type FilterList,
} from './keyedFilters';

const clinics = {
  title: 'المنشأة',
  values: ['Marina', 'Majaz', 'Downtown'],
  mapOfValues: [
    { name: 'Marina', facilityType: 'Clinics' },
    { name: 'Majaz', facilityType: 'Clinics' },
    { name: 'Downtown', facilityType: 'Hospitals' },
  ],
};
/**
 * The sort order is second here, so finding it first in a result shows that createSections has
 * moved it. The key of the clinics must equal the `facility` of the rules, by which toggleValue
 * finds them.
 */
const createFilterList = (facility: string): FilterList => ({
  '2_speciality': { title: 'Speciality', values: ['Dermatology', 'Cardiology'] },
  '1_sortBy': { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  '4_facilityType': { title: 'Type', values: ['Clinics', 'Hospitals'] },
  [facility]: clinics,
  '6_gender': { title: 'Doctor', values: ['Female', 'Male'] },
});

// Majaz and Marina come out in the order of the section, not of the presses. A press on Clinics
// drops Downtown, which is a hospital, and selecting both types sends no type at all. For "My
// doctors" a type is sent as the names of its clinics, and pressing one clears the clinics chosen
// before: Majaz, then Hospitals gives Downtown.
test.each([
  [allDoctorsRules, ['Nearest', 'Soonest'], { sort: 'Soonest' }],
  [allDoctorsRules, ['Nearest', 'Nearest'], {}],
  [allDoctorsRules, ['Majaz', 'Marina', 'Female'], { facility: 'Marina,Majaz', gender: 'Female' }],
  [allDoctorsRules, ['Downtown', 'Marina', 'Clinics'], { facilityType: 'Clinics', facility: 'Marina' }],
  [allDoctorsRules, ['Clinics', 'Hospitals'], {}],
  [myDoctorsRules, ['Soonest', 'Cardiology'], { speciality: 'Cardiology' }],
  [myDoctorsRules, ['Clinics'], { facility: 'Marina,Majaz' }],
  [myDoctorsRules, ['Clinics', 'Majaz'], { facility: 'Majaz' }],
  [myDoctorsRules, ['Majaz', 'Hospitals'], { facility: 'Downtown' }],
])('%j: after presses on %j the request has the parameters %j', (rules, presses, params) => {
  const filterList = createFilterList(rules.facility);
  const sections = presses.reduce(
    (sections, value) => toggleValue(sections, value, filterList, rules),
    createSections(filterList, rules),
  );
  expect(makeParamString(sections, filterList, rules)).toEqual(params);
});

test('values that were selected before the sheet opened are selected in it, and with a clinic its type', () => {
  // "%6F" is an encoded "o", so the second value selects Cardiology.
  const sections = createSections(createFilterList('5_facility'), allDoctorsRules, [
    'Downtown',
    'Cardi%6Flogy',
  ]);
  expect(sections.map(({ key, selectedValues }) => [key, ...selectedValues])).toEqual([
    ['1_sortBy'],
    ['2_speciality', 'Cardiology'],
    ['4_facilityType', 'Hospitals'],
    ['5_facility', 'Downtown'],
    ['6_gender'],
  ]);
});

test('the clinics depend on the selected types', () => {
  // Returns the clinics on offer, whether selected or not.
  const getClinics = (rules: typeof myDoctorsRules, ...presses: string[]) => {
    const filterList = createFilterList(rules.facility);
    const sections = presses.reduce(
      (current, value) => toggleValue(current, value, filterList, rules),
      createSections(filterList, rules),
    );
    return sections.find(({ key }) => key === rules.facility)!.values;
  };
  for (const filterRules of [allDoctorsRules, myDoctorsRules]) {
    expect(getClinics(filterRules, 'Hospitals')).toEqual(['Downtown']);
    // With both types selected, the first rules filter by two types that cover every clinic,
    // whereas "My doctors" skips the filter unless exactly one type is selected.
    expect(getClinics(filterRules, 'Hospitals', 'Clinics')).toEqual(clinics.values);
  }
});

// The second press on Marina removes it only while Majaz is still selected. In the fourth case
// Majaz has already been removed, so the last press leaves Marina in place.
test.each([
  [['Soonest', 'Soonest'], { sort: 'Soonest' }],
  [['Female', 'Male'], { gender: 'Male' }],
  [['Majaz', 'Marina', 'Marina'], { facility: 'Majaz' }],
  [['Majaz', 'Marina', 'Majaz', 'Marina'], { facility: 'Marina' }],
  [['Clinics'], {}],
])('in the list of a clinic, a selection can be changed but not removed: %j', (presses, params) => {
  // Cuts off the number and underscore, as in "5_facility", because clinicRules looks for the
  // plain key "facility".
  const filterList = Object.fromEntries(
    Object.entries(createFilterList('5_facility')).map(([key, section]) => [key.slice(2), section]),
  );
  const sections = presses.reduce(
    (current, value) => toggleValue(current, value, filterList, clinicRules),
    createSections(filterList, clinicRules),
  );
  expect(sections[0]!.key).toBe('sortBy');
  expect(makeParamString(sections, filterList, clinicRules)).toEqual(params);
});
