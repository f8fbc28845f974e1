import type { Words } from '../refusals.ts';

type Answers = Record<string, unknown>;

export interface Reading {
  /** What the application knows it by, and its name. */
  kind: 'BP' | 'FBS' | 'HBA1C';
  value: string;
  daysAgo: number;
  /** Where it lies. */
  status: 'Normal' | 'Elevated' | 'High';
  isFromLaboratory?: boolean;
}

export interface HealthProfile {
  /** In centimetres and kilograms, and when they were taken. */
  body?: { height: number; weight: number; daysAgo: number };
  blood?: Answers;
  riskFactors?: Answers;
  allergies?: Answers;
  /** The latest of each kind. */
  readings: Reading[];
}

export const readingNames: Record<Reading['kind'] | 'BMI', { name: Words; unit: Words; again: Words }> = {
  BP: {
    name: { en: 'Blood pressure', ar: 'ضغط الدم' },
    unit: { en: 'mmHg', ar: 'ملم زئبق' },
    again: { en: 'Measure your blood pressure again', ar: 'حان وقت قياس ضغط الدم' },
  },
  FBS: {
    name: { en: 'Fasting glucose', ar: 'سكر الدم الصيامي' },
    unit: { en: 'mg/dL', ar: 'ملغ/دل' },
    again: { en: 'Measure your blood sugar again', ar: 'حان وقت قياس سكر الدم' },
  },
  HBA1C: {
    name: { en: 'HbA1c', ar: 'السكر التراكمي' },
    unit: { en: '%', ar: '%' },
    again: { en: 'Your HbA1c is due', ar: 'حان موعد فحص السكر التراكمي' },
  },
  BMI: {
    name: { en: 'Body mass index', ar: 'مؤشر كتلة الجسم' },
    unit: { en: 'kg/m²', ar: 'كغ/م²' },
    again: { en: 'Weigh yourself again', ar: 'حان وقت قياس الوزن' },
  },
};

const noRisks = { riskFactors: null, otherRiskFactors: null, pastSurgeries: null, noRisk: true };
const noAllergies = {
  foodAllergies: null,
  medicationAllergies: null,
  otherAllergies: null,
  noAllergy: true,
};

const complete: HealthProfile = {
  body: { height: 176, weight: 74, daysAgo: 12 },
  blood: { bloodGroup: 'O', rhesusFactor: '+' },
  riskFactors: noRisks,
  allergies: { ...noAllergies, foodAllergies: ['Peanuts'], noAllergy: null },
  readings: [
    { kind: 'BP', value: '118/76', daysAgo: 3, status: 'Normal' },
    { kind: 'FBS', value: '92', daysAgo: 21, status: 'Normal', isFromLaboratory: true },
  ],
};

/** Somebody with diabetes, whose pressure hasn't been measured for some time. */
const chronic: HealthProfile = {
  body: { height: 171, weight: 88, daysAgo: 40 },
  blood: { bloodGroup: 'A', rhesusFactor: '+' },
  riskFactors: { ...noRisks, riskFactors: ['Diabetes'], noRisk: null },
  readings: [
    { kind: 'HBA1C', value: '7.1', daysAgo: 40, status: 'Elevated', isFromLaboratory: true },
    { kind: 'FBS', value: '134', daysAgo: 2, status: 'High' },
    { kind: 'BP', value: '136/86', daysAgo: 45, status: 'Elevated' },
  ],
};

/** Has begun it: one reading, and nothing else is known. */
const begun: HealthProfile = {
  readings: [{ kind: 'BP', value: '124/80', daysAgo: 5, status: 'Normal' }],
};

/** Who has a health profile, by patient. */
export const healthProfiles: Record<string, HealthProfile | undefined> = {
  9715010000000: complete,
  9665510000000: complete,
  9715010000100: chronic,
  9665510000100: chronic,
  9715010000200: begun,
  9665510000200: begun,
};
