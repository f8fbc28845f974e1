/*
 * Checks how the parameters of a page and the chosen filters become one query, in which colons
 * separate names and values.
 */
import { baseQuery, filteredQuery } from './doctorQuery';

// Values are encoded, so a colon inside one becomes %3A and can't start a new term. A clinic's id
// takes precedence: with `facilityid` set, the title "ENT" doesn't appear.
test.each([
  [{ title: 'Cardiology' }, 'specialization:Cardiology'],
  // The service has a different name for this speciality.
  [{ title: 'Obstetrics & Gynaecology' }, 'specialization:Obstetrics%20and%20Gynaecology'],
  [{ title: 'ENT', facilitytype: 'clinic' }, 'specialization:ENT:facilityType:Clinic'],
  // Parameters from a link can't add further terms or fields.
  [
    { title: 'ENT', facilitytype: 'x&page=9:gender' },
    'specialization:ENT:facilityType:X%26page%3D9%3Agender',
  ],
  [{ facilityid: 'Pellio Clinic: Al Reem', title: 'ENT' }, 'facility:Pellio%20Clinic%3A%20Al%20Reem'],
  [{}, ''],
])('the parameters %j become the query "%s"', (params, query) => expect(baseQuery(params)).toBe(query));

// The specialities replace the symptom's title and are joined by "$,", which is encoded as %24%2C.
test('a symptom is searched by its specialities', () =>
  expect(baseQuery({ title: 'Headache' }, ['Neurology', 'ENT'])).toBe('specialization:Neurology%24%2CENT'));

test('filters are added in a fixed order, and leave nothing behind when they are off', () => {
  const filters = { isToday: true, isVideo: true, facets: 'gender:female' };
  expect(filteredQuery('newDoctor:true', filters)).toBe(
    'newDoctor:true:hasToday:true:appointmentMode:online:gender:female',
  );
  // An empty base must not leave a colon at the start.
  expect(filteredQuery('', filters)).toBe('hasToday:true:appointmentMode:online:gender:female');
  expect(filteredQuery('specialization:ENT', { isToday: false, isVideo: false, facets: '' })).toBe(
    'specialization:ENT',
  );
});
