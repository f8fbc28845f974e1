import { toggleFilter } from './selectedFilters';

const female = { title: 'Gender', value: 'Female' };
const male = { title: 'Gender', value: 'Male' };
const english = { title: 'Language', value: 'English' };

it.each([
  ['chooses in a group without a choice', [english], female, [english, female]],
  ['takes a chosen value away', [female, english], female, [english]],
  ['moves the choice of a group, at its old place', [female, english], male, [male, english]],
  [
    'keeps groups with equal values apart',
    [female],
    { title: 'Ward', value: 'Female' },
    [female, { title: 'Ward', value: 'Female' }],
  ],
])('%s', (_, before, pressed, after) => {
  const list = before.map(filter => ({ ...filter }));
  toggleFilter(list, pressed);
  expect(list).toEqual(after);
});
