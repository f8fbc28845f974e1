import { baseQuery, narrowedQuery } from './doctorQuery';

test.each([
  [{ title: 'Cardiology' }, 'specialization:Cardiology'],
  // The service wants this one under another name.
  [{ title: 'Obstetrics & Gynaecology' }, 'specialization:Obstetrics%20and%20Gynaecology'],
  [{ title: 'ENT', facilitytype: 'clinic' }, 'specialization:ENT:facilityType:Clinic'],
  // What comes from a link can't add terms or fields of its own.
  [
    { title: 'ENT', facilitytype: 'x&page=9:gender' },
    'specialization:ENT:facilityType:X%26page%3D9%3Agender',
  ],
  [{ facilityid: 'Pellio Clinic: Al Reem', title: 'ENT' }, 'facility:Pellio%20Clinic%3A%20Al%20Reem'],
  [{}, ''],
])('%j is asked for as "%s"', (params, query) => expect(baseQuery(params)).toBe(query));

test('a complaint is asked for by its specialities', () =>
  expect(baseQuery({ title: 'Headache' }, ['Neurology', 'ENT'])).toBe('specialization:Neurology%24%2CENT'));

test('what narrows the list follows in one order, and leaves no trace', () => {
  const all = { isToday: true, isVideo: true, facets: 'gender:female' };
  expect(narrowedQuery('newDoctor:true', all)).toBe(
    'newDoctor:true:hasToday:true:appointmentMode:online:gender:female',
  );
  expect(narrowedQuery('', all)).toBe('hasToday:true:appointmentMode:online:gender:female');
  expect(narrowedQuery('specialization:ENT', { isToday: false, isVideo: false, facets: '' })).toBe(
    'specialization:ENT',
  );
});
