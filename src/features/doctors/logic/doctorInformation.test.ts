import { getInformationData } from './doctorInformation';

test('returns only the sections with a text, in a fixed order', () => {
  const doctor = {
    servicesLabel: 'Services',
    servicesText: 'Check-ups',
    introductionLabel: 'About',
    introductionText: 'Here since 2010',
    qualificationsLabel: 'Qualifications',
    qualificationsText: '-',
    specializationText: '',
  };
  expect(getInformationData(doctor)).toEqual([
    { title: 'About', value: ['Here since 2010'] },
    { title: 'Services', value: ['Check-ups'] },
  ]);
  expect(getInformationData(undefined)).toEqual([]);
});
