import { replaceStore } from '../../../../testing/held';
import { questionsOf } from './feedback';

const speak = (storedLanguageCode: string) => replaceStore({ userReducer: { storedLanguageCode } });
const entry = (fields: object) => ({ name: 'feeback_questionnaire', active: 'true', ...fields });

test('questions that nobody could answer are left out', () => {
  speak('en');
  const entries = [
    entry({ id: '1', type: 'star', maxValue: '5' }),
    entry({ id: '2', type: 'star' }),
    entry({ id: '3', type: 'smiley', maxValue: '5' }),
    entry({ id: '4', type: 'text' }),
  ];
  expect(questionsOf(entries).map(({ id, maxValue }) => [id, maxValue])).toEqual([
    ['1', 5],
    ['4', 100],
  ]);
});

test('a question without an Arabic text is asked in English', () => {
  speak('ar');
  const star = { type: 'star', maxValue: '5', description: 'How was it?' };
  const asked = questionsOf([entry(star), entry({ ...star, descriptionAr: 'كيف كانت زيارتك؟' })]);
  expect(asked.map(({ description }) => description)).toEqual(['How was it?', 'كيف كانت زيارتك؟']);
});
