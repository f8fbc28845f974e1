import { listMessage } from './listMessage';

const said = (valueString: string) => ({ meta: { extension: [{ url: 'message', valueString }] } });

test.each([
  ['a question', said('Nobody today? Try tomorrow'), ['Nobody today?', 'Try tomorrow']],
  ['an Arabic one', said('لا أحد اليوم؟ جرّب غدًا'), ['لا أحد اليوم؟', 'جرّب غدًا']],
  ['two parts', { ...said('Nobody today, try tomorrow'), entry: [] }, ['Nobody today', 'try tomorrow']],
  [
    'more than two',
    { ...said('Nobody today, tomorrow, or on Friday'), entry: [] },
    ['Nobody today', 'tomorrow, or on Friday'],
  ],
  ['a sentence', said('Nobody is free, nor tomorrow.'), ['Nobody is free, nor tomorrow.', '']],
  ['nothing', {}, ['', '']],
])('%s', (_, answer, expected) => expect(Object.values(listMessage(answer))).toEqual(expected));
