import { countInArabic, type ArabicForms } from '../../formatAmount.ts';
import type { LocalizedText } from '../../refusals.ts';

/** Units that are counted. Their Arabic names depend on the number. */
const units: Record<string, [en: string, ar: ArabicForms]> = {
  tablets: ['tablet', 'قرص واحد | قرصان | أقراص | قرصًا | قرص'],
  capsules: ['capsule', 'كبسولة واحدة | كبسولتان | كبسولات | كبسولة | كبسولة'],
  sachets: ['sachet', 'كيس واحد | كيسان | أكياس | كيسًا | كيس'],
  patches: ['patch', 'لصقة واحدة | لصقتان | لصقات | لصقة | لصقة'],
  wipes: ['wipe', 'منديل واحد | منديلان | مناديل | منديلًا | منديل'],
  nappies: ['nappy', 'حفاض واحد | حفاضان | حفاضات | حفاضًا | حفاض'],
  strips: ['strip', 'شريحة واحدة | شريحتان | شرائح | شريحة | شريحة'],
  pens: ['pen', 'قلم واحد | قلمان | أقلام | قلمًا | قلم'],
  pieces: ['piece', 'قطعة واحدة | قطعتان | قطع | قطعة | قطعة'],
  lenses: ['lens', 'عدسة واحدة | عدستان | عدسات | عدسة | عدسة'],
};

/** Units of measurement. Their names are the same for every number. */
const measures: Record<string, string> = { ml: 'مل', g: 'غ' };

/** The size of a pack for users, such as "24 tablets" or "M". `undefined` for products with a single size. */
export function getSizeLabel(label: string): LocalizedText | undefined {
  if (label === '-') return undefined;
  const [count = '', unit = ''] = label.split(' ');
  if (measures[unit]) return { en: label, ar: `${count} ${measures[unit]}` };
  if (!units[unit]) return { en: label, ar: `مقاس ${label}` };
  const [singular, forms] = units[unit];
  return { en: count === '1' ? `1 ${singular}` : label, ar: countInArabic(Number(count), forms) };
}
