/*
 * Checks that words over ten characters break after nine, while "Near/Above", with exactly ten,
 * stays whole.
 */
import { hyphenateLongWords } from './hyphenateLongWords';

it.each([
  ['Hyperglyceridemic', 'Hyperglyc-\neridemic'],
  ['Near/Above Optimal', 'Near/Above Optimal'],
  ['Pre-diabetic', 'Pre-diabetic'],
])('%s is displayed as %j', (text, shown) => expect(hyphenateLongWords(text)).toBe(shown));
