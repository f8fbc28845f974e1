const rules = new Intl.PluralRules('ar');

/** Writes "1,309" for a whole number, and "19.50" for any other. */
const written = (number: number) =>
  number.toLocaleString('en', { minimumFractionDigits: Number.isInteger(number) ? 0 : 2 });

/** "دقيقة واحدة | دقيقتان | دقائق | دقيقة | دقيقة": one, two, up to ten, up to ninety-nine, and more. */
export type Counted = string;

/** A number with what it counts, as Arabic says it: one and two have words of their own. */
export function countedInArabic(count: number, forms: Counted) {
  const [one, two, few, many, other] = forms.split(' | ');
  const kind = rules.select(count);
  if (kind === 'one') return one!;
  if (kind === 'two') return two!;
  return `${written(count)} ${kind === 'few' ? few : kind === 'many' ? many : other}`;
}

const currencies = {
  // Words for one and two would have to change with the sentence around them.
  AED: '1 درهم | 2 درهم | دراهم | درهمًا | درهم',
  SAR: '1 ريال | 2 ريال | ريالات | ريالًا | ريال',
};

/** An amount of money in both languages. */
export const amountCalled = (amount: number, currency: keyof typeof currencies) => ({
  en: `${currency} ${written(amount)}`,
  ar: countedInArabic(amount, currencies[currency]),
});
