/*
 * Checks that links yield page names without the query, or "" if decoding reveals a slash,
 * backslash or question mark.
 */
import { toSlug } from './slug';

it.each([
  ['deals', 'deals'],
  ['deals?utm=summer', 'deals'],
  ['%D8%B9%D8%B1%D9%88%D8%B6', 'عروض'],
  ['عروض', 'عروض'],
  ['100%', '100%'],
  ['..', ''],
  ['..%2F..%2Fpatients', ''],
  ['a%5Cb', ''],
  ['a%3Fpage=9', ''],
  ['.', ''],
  [undefined, ''],
])('the link %s opens the page "%s"', (link, name) => expect(toSlug(link)).toBe(name));
