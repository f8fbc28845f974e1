/*
 * Checks which lists `allergyCategories` finds under edited names: a single renamed category among
 * three is still recognised, but an unknown name is left out if two categories are missing or all
 * three are present.
 */
import { STATIC_NAME } from '@/base/constants/health';
import { allergyCategories } from './allergyCategories';

test.each([
  [
    ['Food', 'Medicines', 'Other'],
    ['foodAllergies', 'medicationAllergies', 'otherAllergies'],
  ],
  // An additional category isn't one that was renamed.
  [
    ['Food', 'Medication', 'Other', 'Pollen'],
    ['foodAllergies', 'medicationAllergies', 'otherAllergies'],
  ],
  [['Food', 'Medicines', 'Pollen'], ['foodAllergies']],
  [['Food', 'Pollen'], ['foodAllergies']],
])('if editors call the categories %j, they contain the answers in %j', (names, lists) => {
  const questions = [{ name: STATIC_NAME.ALLERGIES, values: names.map(text => ({ text })) }];
  expect(allergyCategories(questions).map(({ list }) => list)).toEqual(lists);
});
