import {
  makeParamString,
  ofAllDoctors,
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
