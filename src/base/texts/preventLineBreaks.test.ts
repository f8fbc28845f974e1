import type * as Module from './preventLineBreaks';
import type * as Texts from './text';

// The test setup replaces this module with one that adds no invisible characters, so load the real one.
jest.resetModules();
jest.unmock('./preventLineBreaks');
const { preventLineBreaks } = jest.requireActual<typeof Module>('./preventLineBreaks');
const { getLocalizedText, showTexts } = jest.requireActual<typeof Texts>('./text');

const [noBreakSpace, mark, wideSpace] = ['\u00a0', '\u200f', '\u2003'];
const amount = (text: string) => `${mark}\u2066${text.replaceAll(' ', noBreakSpace)}\u2069`;

it.each([
  ['Paracetamol 500 mg, 24 tablets', `Paracetamol 500${noBreakSpace}mg, 24${noBreakSpace}tablets`],
  ['AED 1,309, as before', `AED${noBreakSpace}1,309, as before`],
  ['باراسيتامول 500 ملغ', `باراسيتامول 500${noBreakSpace}ملغ`],
  // Without the marks, "SPF 30" and the size would change places.
  ['مرطب شفاه SPF 30، 5 غ', `مرطب شفاه ${mark}SPF${noBreakSpace}30${mark}، 5${noBreakSpace}غ`],
  ['عدسات يومية، -1.50', 'عدسات يومية، \u200e-1.50\u200f'],
  ['فيتامين D3+ للأطفال', `فيتامين ${mark}D3+\u200e${mark}${noBreakSpace}للأطفال`],
  ['Mona Ali، أهلًا بك', `${mark}Mona Ali${mark}، أهلًا بك`],
  ['اكتب إلى help@pellio.example', `اكتب إلى ${mark}help@pellio.example${mark}`],
  ['احجز في بيليو: https://pellio.example/d/sara', 'احجز في بيليو: https://pellio.example/d/sara'],
  // Otherwise this looks like "3 mg, 500 times".
  ['خذ 500 mg 3 مرات.', `خذ ${amount('500 mg')}${wideSpace}3${noBreakSpace}مرات.`],
  ['خذ ٥٠٠ mg ٣ مرات', `خذ ${mark}\u2066٥٠٠ mg\u2069${wideSpace}٣ مرات`],
  ['خذ Panadol 500mg 3 مرات', `خذ ${mark}Panadol 500mg${mark}${wideSpace}3${noBreakSpace}مرات`],
  ['خذ 1 tablet - 3 مرات', `خذ ${amount('1 tablet')} -${wideSpace}3${noBreakSpace}مرات`],
  ['Augmentin 1g tablet 2 مرات', `${mark}Augmentin 1g tablet${mark}${wideSpace}2${noBreakSpace}مرات`],
  // Without the mark, browsers would write this from left to right.
  ['5 ml صباحًا', `${amount('5 ml')} صباحًا`],
  ['التركيز 120 mg/5 ml.', `التركيز ${amount('120 mg/5 ml')}.`],
  ['الجرعة 2.5 mg/kg/day، ثم 1–2 tablets', `الجرعة ${amount('2.5 mg/kg/day')}، ثم ${amount('1–2 tablets')}`],
  ['شقة 12 Marina Tower', `شقة 12${noBreakSpace}${mark}Marina Tower${mark}`],
])('%s', (text, expected) => expect(preventLineBreaks(text)).toBe(expected));

const url = 'https://pellio.example/d/sara';
it.each([
  ['فصيلة دمك {{value}}', 'O+', 'فصيلة دمك \u2068O+\u2069'],
  ['ضغطك {{value}}، وهو جيد', '118/76', 'ضغطك \u2068118/76\u2069، وهو جيد'],
  ['بقيت {{value}}', 3, 'بقيت 3'],
  ['مرحبًا {{value}}', 'منى', 'مرحبًا منى'],
  ['احجز هنا: {{value}}', url, `احجز هنا: ${url}`],
  ['health profile {{value}}', 'O+', 'health profile O+'],
])('%s with %s', (text, value, expected) => {
  showTexts('ar', { text });
  expect(getLocalizedText('text' as Texts.TextKey<'value'>, { value })).toBe(expected);
});
