import { showTexts } from '@/base/texts/text';
import { createAnswerTranslator } from './questions';

test.each([
  ['are equally long', ['Cats', 'Dogs'], ['قطط', 'كلاب'], 'كلاب'],
  ['differ, since one option has no translation yet', ['Bees', 'Cats', 'Dogs'], ['قطط', 'كلاب'], 'Dogs'],
  ['differ, since one option is only in Arabic', ['Cats', 'Dogs'], ['نحل', 'قطط', 'كلاب'], 'Dogs'],
])('if the lists of both languages %s, “Dogs” is shown correctly', (_, subValues, subValuesAr, expected) => {
  showTexts('ar', {});
  const option = { text: 'Animals', subValues, subValuesAr };
  expect(createAnswerTranslator([{ name: 'allergies', values: [option] }] as never)('Dogs')).toBe(expected);
});
