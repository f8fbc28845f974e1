import { pluralForm } from './pluralForm';

test.each(['en', 'ar'] as const)('numbers take the forms that the language (%s) has for them', language => {
  const rules = new Intl.PluralRules(language);
  const counts = [...Array(220).keys(), 1000, 1002, 1.5, 2.25, 11.5];
  expect(counts.map(count => pluralForm(language, count))).toEqual(counts.map(count => rules.select(count)));
});
