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
])('%s names the page "%s"', (fromLink, name) => expect(toSlug(fromLink)).toBe(name));
