import {
  makeParamString,
  ofAllDoctors,
  ofClinic,
  ofOwnDoctors,
  pressValue,
  toSections,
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
const list = (facility: string): FilterList => ({
  '2_speciality': { title: 'Speciality', values: ['Dermatology', 'Cardiology'] },
  '1_sortBy': { title: 'Sort by', values: ['Nearest', 'Soonest'] },
  '4_facilityType': { title: 'Type', values: ['Clinics', 'Hospitals'] },
  [facility]: clinics,
  '6_gender': { title: 'Doctor', values: ['Female', 'Male'] },
});

test.each([
  [ofAllDoctors, ['Nearest', 'Soonest'], { sort: 'Soonest' }],
  [ofAllDoctors, ['Nearest', 'Nearest'], {}],
  [ofAllDoctors, ['Majaz', 'Marina', 'Female'], { facility: 'Marina,Majaz', gender: 'Female' }],
  [ofAllDoctors, ['Downtown', 'Marina', 'Clinics'], { facilityType: 'Clinics', facility: 'Marina' }],
  [ofAllDoctors, ['Clinics', 'Hospitals'], {}],
  [ofOwnDoctors, ['Soonest', 'Cardiology'], { speciality: 'Cardiology' }],
  [ofOwnDoctors, ['Clinics'], { facility: 'Marina,Majaz' }],
  [ofOwnDoctors, ['Clinics', 'Majaz'], { facility: 'Majaz' }],
  [ofOwnDoctors, ['Majaz', 'Hospitals'], { facility: 'Downtown' }],
])('%j: after presses on %j the list is asked for %j', (kind, presses, params) => {
  const given = list(kind.facility);
  const sections = presses.reduce(
    (held, value) => pressValue(held, value, given, kind),
    toSections(given, kind),
  );
  expect(makeParamString(sections, given, kind)).toEqual(params);
});

test('what was chosen before the sheet opened is marked in it, a clinic with its type', () => {
  const sections = toSections(list('5_facility'), ofAllDoctors, ['Downtown', 'Cardi%6Flogy']);
  expect(sections.map(({ key, chosen }) => [key, ...chosen])).toEqual([
    ['1_sortBy'],
    ['2_speciality', 'Cardiology'],
    ['4_facilityType', 'Hospitals'],
    ['5_facility', 'Downtown'],
    ['6_gender'],
  ]);
});

test('the clinics on offer follow the chosen types', () => {
  const offered = (kind: typeof ofOwnDoctors, ...presses: string[]) => {
    const given = list(kind.facility);
    const sections = presses.reduce(
      (held, value) => pressValue(held, value, given, kind),
      toSections(given, kind),
    );
    return sections.find(({ key }) => key === kind.facility)!.values;
  };
  for (const kind of [ofAllDoctors, ofOwnDoctors]) {
    expect(offered(kind, 'Hospitals')).toEqual(['Downtown']);
    expect(offered(kind, 'Hospitals', 'Clinics')).toEqual(clinics.values);
  }
});

test.each([
  [['Soonest', 'Soonest'], { sort: 'Soonest' }],
  [['Female', 'Male'], { gender: 'Male' }],
  [['Majaz', 'Marina', 'Marina'], { facility: 'Majaz' }],
  [['Majaz', 'Marina', 'Majaz', 'Marina'], { facility: 'Marina' }],
  [['Clinics'], {}],
])("in a clinic's list a choice can be changed, but not taken back: %j", (presses, params) => {
  const given = Object.fromEntries(
    Object.entries(list('5_facility')).map(([key, section]) => [key.slice(2), section]),
  );
  const sections = presses.reduce(
    (held, value) => pressValue(held, value, given, ofClinic),
    toSections(given, ofClinic),
  );
  expect(sections[0]!.key).toBe('sortBy');
  expect(makeParamString(sections, given, ofClinic)).toEqual(params);
});
