import { listMessage } from './listMessage';

const createAnswer = (valueString: string) => ({ meta: { extension: [{ url: 'message', valueString }] } });

test.each([
  ['a question', createAnswer('Nobody today? Try tomorrow'), ['Nobody today?', 'Try tomorrow']],
  ['an Arabic one', createAnswer('لا أحد اليوم؟ جرّب غدًا'), ['لا أحد اليوم؟', 'جرّب غدًا']],
  [
    'two parts',
    { ...createAnswer('Nobody today, try tomorrow'), entry: [] },
    ['Nobody today', 'try tomorrow'],
  ],
  [
    'more than two',
    { ...createAnswer('Nobody today, tomorrow, or on Friday'), entry: [] },
    ['Nobody today', 'tomorrow, or on Friday'],
  ],
  ['a sentence', createAnswer('Nobody is free, nor tomorrow.'), ['Nobody is free, nor tomorrow.', '']],
  ['an empty list', { message: 'Nobody is free.', data: [] }, ['Nobody is free.', '']],
  ['a successful request', { message: 'Success', data: [{ id: '1', name: 'A' }] }, ['', '']],
])('the message is split into a title and a text: %s', (_, answer, expected) =>
  expect(Object.values(listMessage(answer))).toEqual(expected),
);
