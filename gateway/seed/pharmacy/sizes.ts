import type { Words } from '../../refusals.ts';

/** What packs are counted in: in English one and several; in Arabic up to ten, up to ninety-nine, and more. */
const units: Record<string, [one: string, few: string, many: string, other: string]> = {
  tablets: ['tablet', 'أقراص', 'قرصًا', 'قرص'],
  capsules: ['capsule', 'كبسولات', 'كبسولة', 'كبسولة'],
  sachets: ['sachet', 'أكياس', 'كيسًا', 'كيس'],
  patches: ['patch', 'لصقات', 'لصقة', 'لصقة'],
  wipes: ['wipe', 'مناديل', 'منديلًا', 'منديل'],
  nappies: ['nappy', 'حفاضات', 'حفاضًا', 'حفاض'],
  strips: ['strip', 'شرائح', 'شريحة', 'شريحة'],
  pens: ['pen', 'أقلام', 'قلمًا', 'قلم'],
  lenses: ['lens', 'عدسات', 'عدسة', 'عدسة'],
  pieces: ['piece', 'قطع', 'قطعة', 'قطعة'],
  ml: ['ml', 'مل', 'مل', 'مل'],
  g: ['g', 'غ', 'غ', 'غ'],
};

const arabic = new Intl.PluralRules('ar');

/** The size of a pack as people read it: "24 tablets", "M". Nothing for what comes in one size only. */
export function sizeCalled(label: string): Words | undefined {
  if (label === '-') return undefined;
  const [count = '', unit = ''] = label.split(' ');
  const words = units[unit];
  if (!words) return { en: label, ar: `مقاس ${label}` };
  const [one, few, many, other] = words;
  const kind = arabic.select(Number(count));
  if (kind === 'one') return { en: `1 ${one}`, ar: `${many} واحدة` };
  if (kind === 'two') return { en: label, ar: unit === 'pieces' ? 'قطعتان' : `${count} ${few}` };
  return { en: label, ar: `${count} ${kind === 'few' ? few : kind === 'many' ? many : other}` };
}
