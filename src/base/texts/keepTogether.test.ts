import type * as Module from './keepTogether';

const { keepTogether } = jest.requireActual<typeof Module>('./keepTogether');

const [blank, mark] = ['\u00a0', '\u200f'];

it.each([
  ['Paracetamol 500 mg, 24 tablets', `Paracetamol 500${blank}mg, 24${blank}tablets`],
  ['AED 1,309, as before', `AED${blank}1,309, as before`],
  ['باراسيتامول 500 ملغ', `باراسيتامول 500${blank}ملغ`],
  // The size would change places with the factor.
  ['مرطب شفاه SPF 30، 5 غ', `مرطب شفاه ${mark}SPF${blank}30${mark}، 5${blank}غ`],
  ['عدسات يومية، -1.50', 'عدسات يومية، \u200e-1.50\u200f'],
  ['Mona Ali، أهلًا بك', `${mark}Mona Ali${mark}، أهلًا بك`],
  ['اكتب إلى help@pellio.example', `اكتب إلى ${mark}help@pellio.example${mark}`],
  ['احجز في بيليو: https://pellio.example/d/sara', 'احجز في بيليو: https://pellio.example/d/sara'],
])('%s', (text, shown) => expect(keepTogether(text)).toBe(shown));
