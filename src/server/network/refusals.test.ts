/*
 * Checks which answers count as refusals: a pharmacy code in the answer or its body, or an outer
 * numeric error status. A 409 inside the body doesn't count.
 */
import { refusalIn } from './refusals';

const texts = { en: 'It has ended', ar: 'انتهت' };

test.each<[object | undefined, [number | string, string?] | undefined]>([
  [{ status: 200, body: { statusCode: '10001', data: 'It has ended' } }, ['10001', 'It has ended']],
  [{ status: 200, body: { status: 10002, message: 'It has ended' } }, [10002, 'It has ended']],
  [{ statusCode: '10002', data: texts }, ['10002', 'It has ended']],
  [{ status: 409, message: 'It has ended', data: {} }, [409, 'It has ended']],
  [{ status: 500 }, [500]],
  [{ status: 200, body: { status: 409 } }, undefined],
  [{ status: 'refused', statusCode: '409' }, undefined],
  [{ status: 201, data: [] }, undefined],
  [undefined, undefined],
])('the answer %j contains the refusal %j', (answer, expected) => {
  const refusal = refusalIn(answer);
  // Cut to the expected length, so a case that names only a code, such as 500, ignores the
  // message.
  expect(refusal && [refusal.errorCode, refusal.data.message].slice(0, expected?.length)).toEqual(expected);
});
