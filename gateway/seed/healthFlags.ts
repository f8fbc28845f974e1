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

/** The cards of the dashboard that somebody can put away, by the key of each. */
export const dashboardCards = [
  { key: STATIC_NAME.BG_NAME, en: 'Blood group', ar: 'فصيلة الدم' },
  { key: STATIC_NAME.RFs, en: 'Risk factors', ar: 'عوامل الخطر' },
  { key: 'allergies', en: 'Allergies', ar: 'الحساسية' },
  { key: 'bodyMeasurement', en: 'Body measurements', ar: 'قياسات الجسم' },
  { key: 'bloodPressure', en: 'Blood pressure', ar: 'ضغط الدم' },
  { key: 'glucoseLevel', en: 'Blood sugar', ar: 'سكر الدم' },
  { key: 'lipidProfile', en: 'Blood fats', ar: 'دهون الدم' },
];

const arabic: Record<string, string> = {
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

/** The colours for texts, which are darker than those of the charts. */
export const getTextColor = (tone?: Tone) =>
  tone === 'good' ? green._700 : tone === 'poor' || tone === 'worst' ? red._700 : gold.dark;
const signs: Partial<Record<Tone, IconName | `${IconName}.red`>> = {
  good: 'circle-check',
  poor: 'circle-exclamation-point.red',
  worst: 'circle-exclamation-point.red',
};

const shown = ({ status, tone }: Band) => ({
  status,
  statusAr: arabic[status],
  color: getTextColor(tone),
  icon: `{origin}/static/signs/${signs[tone] ?? 'triangle-exclamation-point.gold'}.svg`,
});

/** A range in words: signs such as "<" are read the wrong way round from right to left. */
const rangeIn = (from: string | undefined, to: string | undefined) =>
  from === undefined
    ? { en: `Under ${to}`, ar: `أقل من ${to}` }
    : to === undefined
      ? { en: `${from} or more`, ar: `${from} أو أكثر` }
      : { en: `${from}-${to}`, ar: `${from}-${to}` };

/** Each band with the range that it covers. */
const ranged = (bands: readonly Band[], digits = 0) => {
  const step = 10 ** -digits;
  return bands.map((band, index) => {
    const before = bands[index - 1];
    const from = before && (before.below ?? before.upTo! + step).toFixed(digits);
    const end = band.below ?? (band.upTo && band.upTo + step);
    // The first range names the value where the next one begins, all others their own last value.
    const to = end && (from === undefined ? end : end - step).toFixed(digits);
    const { en, ar } = rangeIn(from, to || undefined);
    return { ...shown(band), value: en, valueAr: ar };
  });
};

const pressures = [
  [undefined, '140', undefined, '90'],
  ['140', '159', '90', '99'],
  ['160', '179', '100', '109'],
  ['180', undefined, '110', undefined],
] as const;

/** The finer grades of a normal pressure. */
const normalParts = [
  ['Optimal', 'مثالي', [undefined, '120', undefined, '80']],
  ['Normal', 'طبيعي', ['120', '129', '80', '84']],
  ['High normal', 'طبيعي مرتفع', ['130', '139', '85', '89']],
] as const;
const pressureRanges = ([systolic, toSystolic, diastolic, toDiastolic]: readonly (string | undefined)[]) => {
  const [upper, lower] = [rangeIn(systolic, toSystolic), rangeIn(diastolic, toDiastolic)];
  return { systolic: upper.en, systolicAr: upper.ar, diastolic: lower.en, diastolicAr: lower.ar };
};

const template = (
  cardTitle: string,
  cardTitleAr: string,
  unit: string,
  unitAr: string,
  maxLength: number,
  /** When it is to be taken. */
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
/** A paragraph of an explanation. */
const told = (description: string, descriptionAr: string, isBold = false) => ({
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
  hdl: ['HDL cholesterol', 'الكوليسترول النافع'],
  ldl: ['LDL cholesterol', 'الكوليسترول الضار'],
} as const;
const ofLipids = <Value>(make: (kind: (typeof lipidKinds)[number]) => Value) =>
  Object.fromEntries(lipidKinds.map(kind => [kind, make(kind)]));

/** What the screens of the health profile say and how they are set. A field with "Ar" behind its name is its Arabic twin. */
export const healthProfileFlag = {
  touchPointsEnable: { homePage: true, reports: true },
  config: { chartDuration: 365 },
  graphConfiguration: {
    bloodPressureConfig: {
      bpStatusReading: pressures.map((ranges, grade) => ({
        ...shown(pressureGrades[grade]!),
        visible: true,
        ...pressureRanges(ranges),
        ...(!grade && {
          subStatus: normalParts.map(([status, statusAr, part]) => ({
            status,
            statusAr,
            ...pressureRanges(part),
          })),
        }),
      })),
    },
    glucoseLevel: {
      customizeText: Object.fromEntries(dashboardCards.map(({ key, en }) => [key, en])),
      customizeTextAr: Object.fromEntries(dashboardCards.map(({ key, ar }) => [key, ar])),
      glStatusReading: [
        ...glucoseBands('fbs').map(band => ({ ...shown(band), key: band.status })),
        ...ranged(glucoseBands('hba1c'), 1),
      ],
      glucoseTemplate,
      glucoseDescription: [
        told(
          'It tells how high your blood sugar was on average in the last two to three months.',
          'يبيّن متوسط سكر الدم لديك خلال الشهرين أو الأشهر الثلاثة الماضية.',
        ),
        told(
          'A laboratory finds it in a drop of blood. You can eat and drink as usual before the test.',
          'يُقاس في المختبر من عينة دم صغيرة، ويمكنك الأكل والشرب كالمعتاد قبل الفحص.',
        ),
        told('Your doctor knows which value is right for you.', 'طبيبك يعرف القيمة المناسبة لك.', true),
      ],
    },
    bodyMeasurement: {
      bmiStatusReading: ranged(bmiBands, 1),
      bmiDescription: [
        told(
          'It sets your weight against your height, and so tells whether both go together well.',
          'يقارن وزنك بطولك ليبيّن مدى تناسبهما.',
        ),
        told(
          'It counts for adults. Muscles weigh more than fat, so it can be high in people who do much sport.',
          'يصلح للبالغين. العضلات أثقل من الدهون، لذلك قد يرتفع لدى من يمارسون الرياضة كثيرًا.',
        ),
        told('Please ask your doctor before you change much.', 'استشر طبيبك قبل إجراء تغييرات كبيرة.', true),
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
    lpTemplate: ofLipids(kind => ({
      sectionTitle: lipidTitles[kind][0],
      sectionTitleAr: lipidTitles[kind][1],
      unit: 'mg/dL',
      unitAr: 'ملغ/دل',
    })),
    lpStatusReading: ofLipids(kind =>
      ranged(lipidBands(kind)).map((band, index) => ({
        ...band,
        ...(lipidBands(kind)[index]!.tone !== 'good' && advice),
      })),
    ),
  },
};
