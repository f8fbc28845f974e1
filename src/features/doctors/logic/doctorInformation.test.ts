import { getInformationData } from './doctorInformation';

test('only the sections that say something are there, in their order', () => {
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
