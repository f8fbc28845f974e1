import { getLocalizedText } from '@/base/texts/text';
import { handleAuthErrorMessage } from './errorTexts';

const general = getLocalizedText('Button.alertMsg');
test('a login error without a text of its own has the general one', () => {
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: 'Wrong code' }] } })).toBe(
    'Wrong code',
  );
  expect(handleAuthErrorMessage({ data: { errors: [{ display_message: '' }] } })).toBe(general);
});
