import { getPluralForm } from './getPluralForm';

test.each(['en', 'ar'] as const)('the plural forms are those of the language (%s)', language => {
  const rules = new Intl.PluralRules(language);
  const counts = [...Array(220).keys(), 1000, 1002, 1.5, 2.25, 11.5];
  expect(counts.map(count => getPluralForm(language, count))).toEqual(
    counts.map(count => rules.select(count)),
  );
});
