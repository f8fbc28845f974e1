import { doctorName, doctorNameWithoutSpace } from './doctorName';

test.each([
  ['Dr', 'Dr. Sara Haddad', 'Dr.Sara Haddad'],
  ['Prof. Dr. med.', 'Prof. Dr. med. Sara Haddad', 'Prof. Dr. med.Sara Haddad'],
  ['د. ', 'د. Sara Haddad', 'د.Sara Haddad'],
  ['', 'Sara Haddad', 'Sara Haddad'],
  [null, 'Sara Haddad', 'Sara Haddad'],
])('a doctor with the title %j is called %s', (title, name, nameWithoutSpace) => {
  const doctor = { title, fullName: 'Sara Haddad' };
  expect([doctorName(doctor), doctorNameWithoutSpace(doctor)]).toEqual([name, nameWithoutSpace]);
});
