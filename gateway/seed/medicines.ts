import type { LocalizedText } from '../refusals.ts';

export interface Medicine {
  /** The pharmacy's product for this medicine. */
  sku: string;
  name: LocalizedText;
  /** The ages for which the medicine is suitable, in whole years. Without them, it's for everyone. */
  minAge?: number;
  maxAge?: number;
  description?: LocalizedText;
  dose?: [value: number, unit: LocalizedText];
  frequency: LocalizedText;
  duration?: LocalizedText;
  instruction?: LocalizedText;
  /** The quantity, for products that aren't medicines. */
  quantity?: string;
}

/** From this age on, children take the same medicines as adults. */
const ADULT_DOSE_AGE = 12;
const MAX_CHILD_AGE = ADULT_DOSE_AGE - 1;

const tablet: LocalizedText = { en: 'tablet', ar: 'قرص' };
const onceADay: LocalizedText = { en: 'once a day', ar: 'مرة يوميًا' };
const fiveDays: LocalizedText = { en: '5 days', ar: '5 أيام' };
const afterFood: LocalizedText = { en: 'after food', ar: 'بعد الأكل' };
const untilNext: LocalizedText = { en: 'until your next consultation', ar: 'حتى استشارتك التالية' };
/** A child's dose depends on the weight. It's printed on the pack. */
const byWeight: LocalizedText = {
  en: 'as much as the pack says for the weight',
  ar: 'بالكمية المذكورة على العبوة حسب الوزن',
};

const paracetamol: Medicine = {
  sku: '11111',
  minAge: ADULT_DOSE_AGE,
  name: { en: 'Paracetamol 500 mg', ar: 'باراسيتامول 500 ملغ' },
  description: { en: 'For pain and fever', ar: 'للألم والحرارة' },
  dose: [1, tablet],
  frequency: { en: 'every 8 hours', ar: 'كل 8 ساعات' },
  duration: fiveDays,
  instruction: afterFood,
};
const paracetamolSyrup: Medicine = {
  sku: '11211',
  maxAge: MAX_CHILD_AGE,
  name: { en: 'Paracetamol syrup', ar: 'شراب باراسيتامول' },
  description: { en: 'For pain and fever in children', ar: 'للألم والحرارة عند الأطفال' },
  frequency: { en: 'every 8 hours', ar: 'كل 8 ساعات' },
  duration: { en: '3 days', ar: '3 أيام' },
  instruction: byWeight,
};
const cetirizine: Medicine = {
  sku: '12211',
  minAge: ADULT_DOSE_AGE,
  name: { en: 'Cetirizine 10 mg', ar: 'سيتريزين 10 ملغ' },
  description: { en: 'For a runny nose or itching', ar: 'لسيلان الأنف أو الحكة' },
  dose: [1, tablet],
  frequency: { en: 'once a day, in the evening', ar: 'مرة واحدة مساءً' },
  duration: { en: '7 days', ar: '7 أيام' },
};
const loratadineSyrup: Medicine = {
  sku: '12221',
  minAge: 2,
  maxAge: MAX_CHILD_AGE,
  name: { en: 'Loratadine syrup', ar: 'شراب لوراتادين' },
  description: { en: 'For itching', ar: 'للحكة' },
  frequency: onceADay,
  duration: fiveDays,
  instruction: byWeight,
};
const salts: Medicine = {
  sku: '13211',
  name: { en: 'Rehydration salts', ar: 'أملاح تعويض السوائل' },
  description: { en: 'Replace water and salts', ar: 'تعوّض الماء والأملاح' },
  dose: [1, { en: 'sachet', ar: 'كيس' }],
  frequency: { en: 'after each loose stool', ar: 'بعد كل إسهال' },
  duration: { en: '2 days', ar: 'يومان' },
};
/** A prescribed product that isn't a medicine. */
const aid = (
  sku: string,
  name: LocalizedText,
  frequency: LocalizedText,
  ages?: Pick<Medicine, 'minAge' | 'maxAge'>,
): Medicine => ({
  sku,
  name,
  frequency,
  ...ages,
  quantity: '1',
});
const twiceADay: LocalizedText = { en: 'twice a day', ar: 'مرتين يوميًا' };
const mildWash = aid(
  '51211',
  { en: 'Wash without perfume', ar: 'غسول خالٍ من العطور' },
  { en: 'in place of soap', ar: 'بدل الصابون' },
);
const thermometer = aid(
  '71211',
  { en: 'Digital thermometer', ar: 'ميزان حرارة رقمي' },
  { en: 'when you feel warm', ar: 'عند الشعور بالحرارة' },
);
const noseSpray = aid('12111', { en: 'Sea water nasal spray', ar: 'بخاخ ماء البحر للأنف' }, twiceADay);
const patches = aid(
  '11321',
  { en: 'Warming patches', ar: 'لصقات حرارية' },
  { en: 'where it is tense, for up to 8 hours', ar: 'على موضع الشد، حتى 8 ساعات' },
  { minAge: ADULT_DOSE_AGE },
);
const compresses = aid(
  '72131',
  { en: 'Sterile gauze pads', ar: 'شاش معقّم' },
  { en: 'for cool compresses', ar: 'للكمادات الباردة' },
);

const vitamin = (sku: string, name: LocalizedText, ages: Pick<Medicine, 'minAge' | 'maxAge'>): Medicine => ({
  sku,
  name,
  ...ages,
  frequency: onceADay,
  duration: { en: '2 months', ar: 'شهران' },
  instruction: afterFood,
});

const pain = [paracetamol, paracetamolSyrup];
const vitamins = [
  vitamin('21111', { en: 'Vitamin D3 1000 IU', ar: 'فيتامين د3 1000 وحدة' }, { minAge: ADULT_DOSE_AGE }),
  vitamin('21231', { en: 'Chewable vitamins', ar: 'فيتامينات للمضغ' }, { minAge: 4, maxAge: MAX_CHILD_AGE }),
  vitamin('21121', { en: 'Vitamin D drops', ar: 'نقط فيتامين د' }, { maxAge: 3 }),
];

/** What doctors prescribe, by their speciality. It matches `visitNotes`. */
export const medicines: Record<string, Medicine[]> = {
  'General Medicine': [...pain, cetirizine, thermometer],
  'Internal Medicine': [salts],
  Pediatrics: [...pain, thermometer],
  Dermatology: [cetirizine, loratadineSyrup, mildWash],
  Cardiology: [patches, ...pain],
  Orthopaedics: [patches, ...pain],
  Ophthalmology: [compresses],
  ENT: [noseSpray, ...pain],
  Neurology: pain,
  'Obstetrics and Gynaecology': vitamins,
  Dentistry: [
    aid('61211', { en: 'Soft toothbrush', ar: 'فرشاة أسنان ناعمة' }, twiceADay, { minAge: ADULT_DOSE_AGE }),
    aid('61231', { en: 'Toothbrush for children', ar: 'فرشاة أسنان للأطفال' }, twiceADay, {
      maxAge: MAX_CHILD_AGE,
    }),
  ],
  Dietetics: vitamins,
};

/** What members of the programme for chronic illness take, by their diagnosis. Each amount lasts for a month. */
export const programmeMedicines: Record<string, Medicine[]> = {
  'Type 2 diabetes': [
    {
      sku: '14212',
      name: { en: 'Metformin 500 mg', ar: 'ميتفورمين 500 ملغ' },
      description: { en: 'Lowers blood sugar', ar: 'يخفض سكر الدم' },
      dose: [1, tablet],
      frequency: { en: 'twice a day', ar: 'مرتين يوميًا' },
      duration: untilNext,
      instruction: { en: 'with food', ar: 'مع الأكل' },
    },
    aid(
      '71321',
      { en: 'Test strips', ar: 'شرائح فحص السكر' },
      { en: 'for your blood sugar meter', ar: 'لجهاز قياس السكر' },
    ),
  ],
  'High blood pressure': [
    {
      sku: '14111',
      name: { en: 'Amlodipine 5 mg', ar: 'أملوديبين 5 ملغ' },
      description: { en: 'Lowers blood pressure', ar: 'يخفض ضغط الدم' },
      dose: [1, tablet],
      frequency: { en: 'once a day, in the morning', ar: 'مرة واحدة صباحًا' },
      duration: untilNext,
    },
  ],
};
