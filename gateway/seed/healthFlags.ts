import { STATIC_NAME } from '../../src/base/constants/health.ts';
import { gold, green, red } from '../../src/base/theme/ramps.ts';
import {
  bodyBands,
  glucoseBands,
  lipidBands,
  lipidKinds,
  pressureGrades,
  type Band,
  type Tone,
} from '../../src/features/health/logic/bands.ts';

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
  'Pre-diabetic': 'ما قبل السكري',
  Diabetic: 'سكري',
  Desirable: 'مثالي',
  Optimal: 'مثالي',
  'Near/Above Optimal': 'قريب من المثالي',
  Borderline: 'حدّي',
  Hyperglyceridemic: 'مرتفع الدهون',
  Underweight: 'نقص الوزن',
  'Healthy weight': 'وزن صحي',
  Overweight: 'زيادة الوزن',
  'Obesity 1': 'سمنة 1',
  'Obesity 2': 'سمنة 2',
  'Obesity 3': 'سمنة 3',
};

/** Words are written in them, so they are darker than those of the charts. */
export const colourOf = (tone?: Tone) =>
  tone === 'good' ? green._700 : tone === 'poor' || tone === 'worst' ? red._700 : gold.dark;
const signs = { good: 'circle-check', poor: 'circle-alert.red', worst: 'circle-alert.red' } as Partial<
  Record<Tone, string>
>;

const shown = ({ status, tone }: Band) => ({
  status,
  statusAr: arabic[status],
  color: colourOf(tone),
  icon: `{origin}/static/signs/${signs[tone] ?? 'triangle-alert.gold'}.svg`,
});

/** Each band with the range that it covers, in words. */
const ranged = (bands: readonly Band[], digits = 0) =>
  bands.map((band, index) => {
    const before = bands[index - 1];
    const from = before && (before.below ?? before.upTo! + 10 ** -digits);
    const to = band.upTo ?? (band.below && band.below - 10 ** -digits);
    const written = (bound: number) => bound.toFixed(digits);
    const value =
      from === undefined
        ? `< ${written(band.below ?? to! + 10 ** -digits)}`
        : to
          ? `${written(from)}-${written(to)}`
          : `≥ ${written(from)}`;
    return { ...shown(band), value };
  });

const pressures = [
  ['< 140', '< 90'],
  ['140-159', '90-99'],
  ['160-179', '100-109'],
  ['≥ 180', '≥ 110'],
] as const;

const template = (
  cardTitle: string,
  cardTitleAr: string,
  unit: string,
  unitAr: string,
  maxLength: number,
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
});
const glucoseTemplate = {
  rbs: template('Random glucose', 'سكر الدم العشوائي', 'mg/dL', 'ملغ/دل', 3),
  fbs: template('Fasting glucose', 'سكر الدم الصائم', 'mg/dL', 'ملغ/دل', 3),
  ppbs: template('Glucose after a meal', 'سكر الدم بعد الأكل', 'mg/dL', 'ملغ/دل', 3),
  hba1c: template('HbA1c', 'السكر التراكمي', '%', '%', 4),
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
  touchPointsEnable: { homePage: true },
  config: { chartDuration: 365 },
  graphConfiguration: {
    bloodPressureConfig: {
      bpStatusReading: pressures.map(([systolic, diastolic], grade) => ({
        ...shown(pressureGrades[grade]!),
        visible: true,
        systolic,
        diastolic,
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
    },
    bodyMeasurement: { bmiStatusReading: ranged(bodyBands, 1) },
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
