const rules = new Intl.PluralRules('ar');

/** Formats whole numbers like "1,309", and all others like "19.50". */
const formatNumber = (number: number) =>
  number.toLocaleString('en', { minimumFractionDigits: Number.isInteger(number) ? 0 : 2 });

/** The Arabic forms of a noun for different numbers: for 1, 2, 3 to 10, 11 to 99, and more. For minutes: "دقيقة واحدة | دقيقتان | دقائق | دقيقة | دقيقة". */
export type ArabicForms = string;

/** A number with its noun in Arabic, where the forms for one and two contain no number. */
export function countInArabic(count: number, forms: ArabicForms) {
  const [one, two, few, many, other] = forms.split(' | ');
  const kind = rules.select(count);
  if (kind === 'one') return one!;
  if (kind === 'two') return two!;
  return `${formatNumber(count)} ${kind === 'few' ? few : kind === 'many' ? many : other}`;
}

const currencies = {
  // These nouns keep the number for one and two, since their own forms would depend on the sentence.
  AED: '1 درهم | 2 درهم | دراهم | درهمًا | درهم',
  SAR: '1 ريال | 2 ريال | ريالات | ريالًا | ريال',
};

/** An amount of money in both languages. */
export const formatAmount = (amount: number, currency: keyof typeof currencies) => ({
  en: `${currency} ${formatNumber(amount)}`,
  ar: countInArabic(amount, currencies[currency]),
});
