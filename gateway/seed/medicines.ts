import type { Words } from '../refusals.ts';

export interface Medicine {
  /** What the pharmacy sends for it. */
  sku: string;
  name: Words;
  description?: Words;
  dose?: [value: number, unit: Words];
  frequency: Words;
  duration?: Words;
  instruction?: Words;
  /** For what is no medicine. */
  quantity?: string;
}

/** What doctors prescribe. */
export const medicines: Medicine[] = [
  {
    sku: '11111',
    name: { en: 'Paracetamol 500 mg', ar: 'باراسيتامول 500 ملغ' },
    description: { en: 'For pain and fever', ar: 'للألم والحرارة' },
    dose: [1, { en: 'tablet', ar: 'قرص' }],
    frequency: { en: 'every 8 hours', ar: 'كل 8 ساعات' },
    duration: { en: '5 days', ar: '5 أيام' },
    instruction: { en: 'after food', ar: 'بعد الأكل' },
  },
  {
    sku: '12211',
    name: { en: 'Cetirizine 10 mg', ar: 'سيتريزين 10 ملغ' },
    description: { en: 'For a runny nose or itching', ar: 'لسيلان الأنف أو الحكة' },
    dose: [1, { en: 'tablet', ar: 'قرص' }],
    frequency: { en: 'once a day, in the evening', ar: 'مرة واحدة مساءً' },
    duration: { en: '7 days', ar: '7 أيام' },
  },
  {
    sku: '71211',
    name: { en: 'Digital thermometer', ar: 'ميزان حرارة رقمي' },
    frequency: { en: 'when you feel warm', ar: 'عند الشعور بالحرارة' },
    quantity: '1',
  },
];
