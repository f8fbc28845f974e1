import { questionsOf } from './feedback';

jest.mock('@/base/store/handle', () => ({
  store: { getState: () => ({ userReducer: { storedLanguageCode: 'en' } }) },
}));

test('questions that nobody could answer are left out', () => {
  const entry = (fields: object) => ({ name: 'feeback_questionnaire', active: 'true', ...fields });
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
