/*
 * Checks what people find when they type everyday words, in Arabic or English, into the searches
 * for doctors, pharmacy products and care at home. Tables pair a search text with the names it
 * must find. The searches run without mocks, so renaming a speciality, category, product or
 * service in the data can fail a row here.
 */
import { findByText } from './doctors/find.ts';
import { findCare } from './homecare/find.ts';
import { findCategories, findProducts } from './pharmacy/find.ts';
import { getTitle } from './pharmacy/records.ts';

// The word حُمّى ends in ى, so it must equal a whole word: otherwise its normalized form حمي would
// also match the start of حميه, the diet word in a later row. "cardiolgy" lacks one letter and
// still matches, but "hert" has four letters, below the five from which typos are allowed.
test.each([
  ['حُمّى', ['الطب العام', 'طب الأطفال']],
  ['طفح جلدي', ['الأمراض الجلدية']],
  ['حكة في الجلد', ['الأمراض الجلدية']],
  ['كحه', ['الطب العام']],
  ['وجع بطن', ['الطب الباطني']],
  ['ألم بالظهر', ['جراحة العظام']],
  ['ضيق التنفس', ['الطب العام', 'أمراض القلب']],
  ['ألم الاسنان', ['طب الأسنان']],
  ['حمية', ['التغذية العلاجية']],
  ['back pain', ['جراحة العظام']],
  ['pain in the chest', ['أمراض القلب']],
  ['cardiolgy', ['أمراض القلب']],
  ['dermatolgoist', ['الأمراض الجلدية']],
  ['skin doctor', ['الأمراض الجلدية']],
  ['Children’s doctor', ['طب الأطفال']],
  // An unknown word, and a typo in a short one.
  ['zebra', []],
  ['hert', []],
])('a search for "%s" finds the specialities %j', (searchText, expected) => {
  const { specialities, doctors } = findByText('AE', searchText);
  expect(specialities.map(({ ar }) => ar)).toEqual(expected);
  // Sets ignore the order and repeated specialities, but each expected speciality needs at least
  // one doctor in the Emirates.
  expect(new Set(doctors.map(({ speciality }) => speciality.ar))).toEqual(new Set(expected));
});

test.each([
  ['sunscreen', 'Sun care for the body', 'Sun care for the face'],
  ['diapers', 'Nappies'],
  ['حفايظ', 'Nappies'],
  ['headache', 'Tablets for pain'],
  ['diarrhea', 'Digestion'],
  ['weight loss', 'Weight'],
  ['مسكن', 'Tablets for pain'],
  ['لصقة جروح', 'Plasters and bandages'],
  ['ألم الركبة', 'Knee and back'],
])('a search for "%s" finds the category %s', (searchText, ...names) => {
  // The names are compared after sorting, so a row with several categories must list them
  // alphabetically.
  expect(
    findCategories(searchText)
      .map(({ name }) => name.en)
      .sort(),
  ).toEqual(names);
  // One product from one of these categories is enough; others may match too.
  expect(findProducts(searchText).some(({ category }) => names.includes(category.name.en))).toBe(true);
});

// Here the order of the results counts. The word بالأرغان is also searched as ارغان, without its
// particle and article.
test.each([
  ['paracetmol', 'Zohrel Paracetamol 500 mg, 24 tablets'],
  ['باراسيتمول', 'Zohrel Paracetamol 500 mg, 24 tablets'],
  ['blood pressure monitor', 'Tibbex Upper arm blood pressure monitor'],
  ['شامبو بالأرغان', 'Harireen Argan shampoo, 250 ml'],
])('the first result for "%s" is %s', (searchText, name) =>
  expect(getTitle(findProducts(searchText)[0]!).en).toBe(name),
);

test.each([
  ['تحليل دم', 'Blood test at home'],
  ['تحاليل', 'Blood test at home'],
  ['تمريض', 'Wound dressing'],
  ['ممرضة منزلية', 'Carer for a day'],
  ['جرح', 'Wound dressing'],
  ['ضماد', 'Wound dressing'],
  ['إبرة', 'Injection at home'],
  ['حقنة', 'Injection at home'],
  ['مسنين', 'Help for older people'],
  ['رضيع', 'Newborn care'],
  ['elderly', 'Help for older people'],
  ['home nurse', 'Wound dressing'],
])('a search for "%s" in care at home finds %s, and no drips', (searchText, name) => {
  const names = findCare(searchText).map(service => service.name.en);
  expect(names).toContain(name);
  // Comparing the filtered list with an empty one makes a failure show which drips were found.
  expect(names.filter(serviceName => serviceName.includes('drip'))).toEqual([]);
});

// The table above only proves that the injection is among the results for this word, not that it
// comes first.
test('a search for a needle lists the injection before the vaccines', () =>
  expect(findCare('إبرة')[0]!.name.en).toBe('Injection at home'));
