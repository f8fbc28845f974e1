import { fireEvent, render, screen } from '@testing-library/react-native';
import { ClinicChoice } from './ClinicChoice';

const names = ['عيادة الراعي', 'مستشفى النور', 'Al Ra’i Clinic'];
const clinics = names.map(name => ({ id: name, name }));

test.each([
  ['عياده', [names[0]]],
  ['الراعى', [names[0]]],
  ['مستشفي النـــور', [names[1]]],
  ['al rai', [names[2]]],
  ["ra'i", [names[2]]],
  [' ', names],
])('the search for "%s" finds the clinics %j', async (text, expectedNames) => {
  await render(<ClinicChoice clinics={clinics} pictureOf={() => undefined} onChoose={() => {}} />);
  await fireEvent.changeText(screen.getByPlaceholderText(/./), text);
  expect(names.filter(name => screen.queryByText(name))).toEqual(expectedNames);
});
