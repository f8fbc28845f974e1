import { render, screen } from '@testing-library/react-native';
import { AppProviders } from '@/app/start/AppProviders';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { advanceClock } from '../../../../../testing/clock';
import { PasswordPolicyChecklist } from './PasswordPolicyChecklist';

const checkIfPasswordValid = jest.fn();
const renderChecklist = (password: string, isFocused: boolean) => (
  <AppProviders>
    <PasswordPolicyChecklist {...{ password, isFocused, checkIfPasswordValid }} />
  </AppProviders>
);
const countMetRules = () => screen.queryAllByLabelText(/: done$/).length;

beforeAll(() => {
  startLanguages();
  return updateLocaleCheck('en', false);
});

test.each([
  ['', false, 0],
  ['Ab1 efgh', true, 5],
  ['Ab1 efg', false, 4],
  ['abcdefgh#1', false, 4],
  // Letters and digits of another script don't count.
  ['كلمةالمرور١٢٣', false, 1],
])('"%s" is valid: %s, with %i rules met', async (password, isValid, rules) => {
  await render(renderChecklist(password, true));
  expect(checkIfPasswordValid).toHaveBeenLastCalledWith(isValid);
  expect(countMetRules()).toBe(rules);
});

test.each([
  ['abc', 5],
  ['', 0],
  ['Pellio#2026', 0],
])('after the field is left, the password "%s" shows %i rules', async (password, shown) => {
  await render(renderChecklist(password, false));
  expect(screen.queryAllByText(/./)).toHaveLength(shown);
});

test('the list stays until a press on something below it has ended', async () => {
  const { rerender } = await render(renderChecklist('Pellio#2026', true));
  await rerender(renderChecklist('Pellio#2026', false));
  await advanceClock(150);
  expect(countMetRules()).toBe(5);
  await advanceClock(50);
  expect(countMetRules()).toBe(0);
});
