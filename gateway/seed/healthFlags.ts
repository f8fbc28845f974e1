import { STATIC_NAME } from '../../src/base/constants/health.ts';
import { gold, green, red } from '../../src/base/theme/colors.ts';
import {
  bmiBands,
  glucoseBands,
  lipidBands,
  lipidKinds,
  pressureGrades,
  type Band,
  type Tone,
} from '../../src/features/health/logic/bands.ts';
import type { IconName } from './pages/pictures.ts';

/** The dashboard's cards that users can hide. */
export const dashboardCards = [
  { key: STATIC_NAME.BG_NAME, en: 'Blood group', ar: 'فصيلة الدم' },
  { key: STATIC_NAME.RFs, en: 'Risk factors', ar: 'عوامل الخطر' },
  { key: 'allergies', en: 'Allergies', ar: 'الحساسية' },
  { key: 'bodyMeasurement', en: 'Body measurements', ar: 'قياسات الجسم' },
  { key: 'bloodPressure', en: 'Blood pressure', ar: 'ضغط الدم' },
  { key: 'glucoseLevel', en: 'Blood sugar', ar: 'سكر الدم' },
  { key: 'lipidProfile', en: 'Blood fats', ar: 'دهون الدم' },
];

const statusInArabic: Record<string, string> = {
  Normal: 'طبيعي',
  'Grade 1': 'الدرجة 1',
  'Grade 2': 'الدرجة 2',
  'Grade 3': 'الدرجة 3',
  Low: 'منخفض',
  High: 'مرتفع',
  'Very High': 'مرتفع جدًا',
  'Pre-diabetic': 'مقدمات السكري',
  Diabetic: 'سكري',
  Desirable: 'مثالي',
  Optimal: 'مثالي',
  'Near/Above Optimal': 'قريب من المثالي',
  Borderline: 'قريب من الارتفاع',
  Hyperglyceridemic: 'مرتفع بوضوح',
  Underweight: 'نقص الوزن',
  'Healthy weight': 'وزن صحي',
  Overweight: 'زيادة الوزن',
  'Obesity 1': 'سمنة 1',
  'Obesity 2': 'سمنة 2',
  'Obesity 3': 'سمنة 3',
};

/** The colours of texts, which are darker than those of the charts. */
export const getTextColor = (tone?: Tone) =>
  tone === 'good' ? green._700 : tone === 'poor' || tone === 'worst' ? red._700 : gold.dark;
const icons: Partial<Record<Tone, IconName | `${IconName}.red`>> = {
  good: 'circle-check',
  poor: 'circle-exclamation-point.red',
  worst: 'circle-exclamation-point.red',
};

const toBandAnswer = ({ status, tone }: Band) => ({
  status,
  statusAr: statusInArabic[status],
  color: getTextColor(tone),
  icon: `{origin}/static/signs/${icons[tone] ?? 'triangle-exclamation-point.gold'}.svg`,
});

/** Describes a range without signs such as "<", because they are read the wrong way round in Arabic. */
const describeRange = (from: string | undefined, to: string | undefined) =>
  from === undefined
    ? { en: `Under ${to}`, ar: `أقل من ${to}` }
    : to === undefined
      ? { en: `${from} or more`, ar: `${from} أو أكثر` }
      : { en: `${from}-${to}`, ar: `${from}-${to}` };

/** Adds to each band the range that it covers. */
const withRanges = (bands: readonly Band[], digits = 0) => {
  const step = 10 ** -digits;
  return bands.map((band, index) => {
    const previous = bands[index - 1];
    const from = previous && (previous.below ?? previous.upTo! + step).toFixed(digits);
    const end = band.below ?? (band.upTo && band.upTo + step);
    // The text of the first range contains the value where the next range begins. All others contain their own last
    // value.
    const to = end && (from === undefined ? end : end - step).toFixed(digits);
    const { en, ar } = describeRange(from, to || undefined);
    return { ...toBandAnswer(band), value: en, valueAr: ar };
  });
};

const pressureLimits = [
  [undefined, '140', undefined, '90'],
  ['140', '159', '90', '99'],
  ['160', '179', '100', '109'],
  ['180', undefined, '110', undefined],
] as const;

/** The grades within a normal blood pressure. */
const normalPressureGrades = [
  ['Optimal', 'مثالي', [undefined, '120', undefined, '80']],
  ['Normal', 'طبيعي', ['120', '129', '80', '84']],
  ['High normal', 'طبيعي مرتفع', ['130', '139', '85', '89']],
] as const;
const describePressure = ([systolic, toSystolic, diastolic, toDiastolic]: readonly (
  | string
  | undefined
)[]) => {
  const [upper, lower] = [describeRange(systolic, toSystolic), describeRange(diastolic, toDiastolic)];
  return { systolic: upper.en, systolicAr: upper.ar, diastolic: lower.en, diastolicAr: lower.ar };
};

const template = (
  cardTitle: string,
  cardTitleAr: string,
  unit: string,
  unitAr: string,
  maxLength: number,
  /** When to take the reading. */
  [subTitle, subTitleAr]: readonly string[] = [],
) => ({
  title: cardTitle,
  titleAr: cardTitleAr,
  cardTitle,
  cardTitleAr,
  subValue: cardTitle,
  subValueAr: cardTitleAr,
  unit,
  unitAr,
  maxLength,
  subTitle,
  subTitleAr,
});
/** One paragraph of an explanation. */
const paragraph = (description: string, descriptionAr: string, isBold = false) => ({
  description,
  descriptionAr,
  isBold,
});

const glucoseTemplate = {
  rbs: template('Random blood sugar', 'سكر الدم العشوائي', 'mg/dL', 'ملغ/دل', 3, [
    'At any time of the day',
    'في أي وقت من اليوم',
  ]),
  fbs: template('Fasting blood sugar', 'سكر الدم الصيامي', 'mg/dL', 'ملغ/دل', 3, [
    'After eight hours without food',
    'بعد ثماني ساعات دون طعام',
  ]),
  ppbs: template('Blood sugar after a meal', 'سكر الدم بعد الأكل', 'mg/dL', 'ملغ/دل', 3, [
    'Two hours after you began to eat',
    'بعد ساعتين من بدء الأكل',
  ]),
  hba1c: {
    ...template('HbA1c', 'السكر التراكمي', '%', '%', 4),
    bottomText: 'About the HbA1c',
    bottomTextAr: 'عن السكر التراكمي',
  },
};

const lipidTitles = {
  totalCholesterol: ['Total cholesterol', 'الكوليسترول الكلي'],
  triglyceride: ['Triglycerides', 'الدهون الثلاثية'],
  hdl: ['HDL (good) cholesterol', 'الكوليسترول النافع'],
  ldl: ['LDL (bad) cholesterol', 'الكوليسترول الضار'],
} as const;
const forEachLipid = <Value>(getValue: (kind: (typeof lipidKinds)[number]) => Value) =>
  Object.fromEntries(lipidKinds.map(kind => [kind, getValue(kind)]));

/** The texts and settings of the health profile's screens. Fields that end in "Ar" contain the Arabic texts. */
export const healthProfileFlag = {
  touchPointsEnable: { homePage: true, reports: true },
  config: { chartDuration: 365 },
  graphConfiguration: {
    bloodPressureConfig: {
      bpStatusReading: pressureLimits.map((ranges, grade) => ({
        ...toBandAnswer(pressureGrades[grade]!),
        visible: true,
        ...describePressure(ranges),
        ...(!grade && {
          subStatus: normalPressureGrades.map(([status, statusAr, part]) => ({
            status,
            statusAr,
            ...describePressure(part),
          })),
        }),
      })),
    },
    glucoseLevel: {
      customizeText: Object.fromEntries(dashboardCards.map(({ key, en }) => [key, en])),
      customizeTextAr: Object.fromEntries(dashboardCards.map(({ key, ar }) => [key, ar])),
      glStatusReading: [
        ...glucoseBands('fbs').map(band => ({ ...toBandAnswer(band), key: band.status })),
        ...withRanges(glucoseBands('hba1c'), 1),
      ],
      glucoseTemplate,
      glucoseDescription: [
        paragraph(
          'It tells how high your blood sugar was on average in the last two to three months.',
          'يبيّن متوسط سكر الدم لديك خلال الشهرين أو الأشهر الثلاثة الماضية.',
        ),
        paragraph(
          'A laboratory finds it in a drop of blood. You can eat and drink as usual before the test.',
          'يُقاس في المختبر من عينة دم صغيرة، ويمكنك الأكل والشرب كالمعتاد قبل الفحص.',
        ),
        paragraph('Your doctor knows which value is right for you.', 'طبيبك يعرف القيمة المناسبة لك.', true),
      ],
    },
    bodyMeasurement: {
      bmiStatusReading: withRanges(bmiBands, 1),
      bmiDescription: [
        paragraph(
          'It sets your weight against your height, and so tells whether both go together well.',
          'يقارن وزنك بطولك ليبيّن مدى تناسبهما.',
        ),
        paragraph(
          'It counts for adults. Muscles weigh more than fat, so it can be high in people who do much sport.',
          'يصلح للبالغين. العضلات أثقل من الدهون، لذلك قد يرتفع لدى من يمارسون الرياضة كثيرًا.',
        ),
        paragraph(
          'Please ask your doctor before you change much.',
          'استشر طبيبك قبل إجراء تغييرات كبيرة.',
          true,
        ),
      ],
    },
  },
};
const advice = {
  medicalAdviceText: 'Less fried food and more movement help. Please talk to your doctor about this result.',
  medicalAdviceTextAr: 'يساعدك تقليل المقليات وزيادة الحركة. يرجى مناقشة هذه النتيجة مع طبيبك.',
};
export const lipidProfileFlag = {
  lipidProfile: {
    yearlyDuration: 5,
    lpTemplate: forEachLipid(kind => ({
      sectionTitle: lipidTitles[kind][0],
      sectionTitleAr: lipidTitles[kind][1],
      unit: 'mg/dL',
      unitAr: 'ملغ/دل',
    })),
    lpStatusReading: forEachLipid(kind =>
      withRanges(lipidBands(kind)).map((band, index) => ({
        ...band,
        ...(lipidBands(kind)[index]!.tone !== 'good' && advice),
      })),
    ),
  },
};
