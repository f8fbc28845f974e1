import { render, screen } from '@testing-library/react-native';
import { advanceClock } from '../../../../../testing/clock';
import { AppProviders } from '@/app/start/AppProviders';
import { startLanguages } from '@/app/start/languages';
import { updateLocaleCheck } from '@/base/texts/language';
import { PasswordPolicyChecklist } from './PasswordPolicyChecklist';

const checkIfPasswordValid = jest.fn();
const list = (password: string, isFocused: boolean) => (
  <AppProviders>
    <PasswordPolicyChecklist {...{ password, isFocused, checkIfPasswordValid }} />
  </AppProviders>
);
const met = () => screen.queryAllByLabelText(/: done$/).length;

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
  await render(list(password, true));
  expect(checkIfPasswordValid).toHaveBeenLastCalledWith(isValid);
  expect(met()).toBe(rules);
});

test.each([
  ['abc', 5],
  ['', 0],
  ['Pellio#2026', 0],
])('left behind, "%s" shows %i rules', async (password, shown) => {
  await render(list(password, false));
  expect(screen.queryAllByText(/./)).toHaveLength(shown);
});

test('the list doesn’t go before the press on something below it has ended', async () => {
  const { rerender } = await render(list('Pellio#2026', true));
  await rerender(list('Pellio#2026', false));
  await advanceClock(150);
  expect(met()).toBe(5);
  await advanceClock(50);
  expect(met()).toBe(0);
});
