import { countInArabic, type ArabicForms } from '../../formatAmount.ts';
import type { LocalizedText } from '../../refusals.ts';

/** What packs are counted in. */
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

/** What they are measured in, which is the same for every number. */
const measures: Record<string, string> = { ml: 'مل', g: 'غ' };

/** The size of a pack as people read it: "24 tablets", "M". Nothing for what comes in one size only. */
export function getSizeLabel(label: string): LocalizedText | undefined {
  if (label === '-') return undefined;
  const [count = '', unit = ''] = label.split(' ');
  if (measures[unit]) return { en: label, ar: `${count} ${measures[unit]}` };
  if (!units[unit]) return { en: label, ar: `مقاس ${label}` };
  const [one, forms] = units[unit];
  return { en: count === '1' ? `1 ${one}` : label, ar: countInArabic(Number(count), forms) };
}
