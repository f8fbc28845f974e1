/*
 * Checks that both ways of building suggestion rows give the same order and types, from one mixed
 * list or from three separate ones.
 */
import { getUpdatedSearchData, getUpdatedSearchDataForConsultADoctor } from './suggestions';

const heart = { id: '1', name: 'Cardiology' };
const omar = { id: '2', name: 'Dr. Omar', specialization: 'Cardiology' };
const clinic = { id: '3', name: 'Pellio Clinic', hospitalType: 'Clinic' };
/**
 * Only the speciality's title is passed in, because its wording is what differs between the two
 * functions. The doctor's title isn't checked.
 */
const rows = (speciality: string) => [
  expect.objectContaining({ id: '1', type: 'speciality', title: speciality }),
  expect.objectContaining({ id: '2', type: 'practitioner', subTitle: 'Cardiology' }),
  expect.objectContaining({ id: '3', type: 'facility', title: 'Pellio Clinic', subTitle: 'Clinic' }),
];

test('suggestions are sorted by category, whether the server sends one list or three', () => {
  // Deliberately out of order, with a medicine that must not become a row.
  const listed = [
    { ...clinic, categoryName: 'Facilities' },
    { ...omar, categoryName: 'Doctors' },
    { id: '4', name: 'Aspirin', categoryName: 'Medicines' },
    { ...heart, categoryName: 'Specialities' },
  ];
  expect(getUpdatedSearchDataForConsultADoctor(listed)).toEqual(rows('Cardiology in Specialities'));
  const lists = { hospitalList: [clinic], doctorList: [omar], specialityList: [heart] };
  expect(getUpdatedSearchData(lists)).toEqual(rows('Cardiology in Specialties'));
  // Missing lists add no rows, so only the doctor's row is left.
  expect(getUpdatedSearchData({ doctorList: [omar] })).toEqual([rows('')[1]]);
});
