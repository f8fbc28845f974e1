import { decodeEntities } from './decodeEntities';

it('decodes the marks that editors’ programs put into Arabic texts', () => {
  expect(decodeEntities('بنادول&rlm; 500&lrm; mg &rarr; مرتين، می&zwnj;خورد ه&zwj;')).toBe(
    'بنادول\u200f 500\u200e mg → مرتين، می\u200cخورد ه\u200d',
  );
});

it('a name that a service has left out is empty', () => expect(decodeEntities(null)).toBe(''));
