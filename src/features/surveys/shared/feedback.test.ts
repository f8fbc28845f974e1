/*
 * Checks which configuration entries become questions and which language their texts use, with a
 * replaced store that supplies the language code.
 */
import { replaceStore } from '../../../../testing/replaceStore';
import { getFeedbackQuestions } from './feedback';

const setLanguage = (storedLanguageCode: string) => replaceStore({ userReducer: { storedLanguageCode } });
const entry = (fields: object) => ({ name: 'feeback_questionnaire', active: 'true', ...fields });

test('questions that nobody can answer are left out', () => {
  setLanguage('en');
  const entries = [
    entry({ id: '1', type: 'star', maxValue: '5' }),
    entry({ id: '2', type: 'star' }),
    entry({ id: '3', type: 'smiley', maxValue: '5' }),
    entry({ id: '4', type: 'text' }),
  ];
  // Entry 2 has no `maxValue`, so it counts as 0 and is dropped, and entry 3 has an unknown type.
  // The text question gets the default limit of 100.
  expect(getFeedbackQuestions(entries).map(({ id, maxValue }) => [id, maxValue])).toEqual([
    ['1', 5],
    ['4', 100],
  ]);
});

test('a question without an Arabic text is shown in English', () => {
  setLanguage('ar');
  const star = { type: 'star', maxValue: '5', description: 'How was it?' };
  const questions = getFeedbackQuestions([
    entry(star),
    entry({ ...star, descriptionAr: 'كيف كانت زيارتك؟' }),
  ]);
  expect(questions.map(({ description }) => description)).toEqual(['How was it?', 'كيف كانت زيارتك؟']);
});
