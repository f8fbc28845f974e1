import { randomUUID } from 'node:crypto';
import type { VisitRecord } from '../records.ts';
import type { LocalizedText } from '../refusals.ts';

const DAY = 24 * 60 * 60_000;

/** The name of a test, and its result in the report. */
type Result = LocalizedText & { value: string };

/** The examinations, and the results in their reports. */
export const examinations: Record<
  string,
  { kind: 'Lab' | 'Radiology'; name: LocalizedText; results: Result[] }
> = {
  'Blood test': {
    kind: 'Lab',
    name: { en: 'Blood test', ar: 'تحليل دم' },
    results: [
      { en: 'Complete blood count', ar: 'تعداد الدم الكامل', value: 'Haemoglobin 14.1 g/dL (13.0 - 17.0)' },
      { en: 'Fasting blood sugar', ar: 'سكر صيامي', value: '92 mg/dL (74 - 100)' },
      { en: 'Cholesterol', ar: 'الكوليسترول', value: '182 mg/dL (under 200)' },
      { en: 'Vitamin D', ar: 'فيتامين د', value: '34 ng/mL (30 - 100)' },
      { en: 'Thyroid hormone', ar: 'هرمون الغدة الدرقية', value: 'TSH 2.1 mIU/L (0.4 - 4.0)' },
    ],
  },
  'Blood fats': {
    kind: 'Lab',
    name: { en: 'Blood fats', ar: 'دهون الدم' },
    results: [
      { en: 'Total cholesterol', ar: 'الكوليسترول الكلي', value: '214 mg/dL (under 200)' },
      { en: 'HDL cholesterol', ar: 'الكوليسترول النافع', value: '46 mg/dL (40 or more)' },
      { en: 'LDL cholesterol', ar: 'الكوليسترول الضار', value: '127 mg/dL (under 100)' },
      { en: 'Triglycerides', ar: 'الدهون الثلاثية', value: '148 mg/dL (under 150)' },
      { en: 'Lipoprotein(a)', ar: 'البروتين الدهني (أ)', value: '18 mg/dL (under 30)' },
    ],
  },
  'Chest X-ray': {
    kind: 'Radiology',
    name: { en: 'Chest X-ray', ar: 'أشعة سينية للصدر' },
    results: [{ en: 'Chest X-ray', ar: 'أشعة سينية للصدر', value: 'Lungs clear, heart of normal size' }],
  },
  'Heart scan': {
    kind: 'Radiology',
    name: { en: 'Heart scan', ar: 'تصوير القلب' },
    results: [
      { en: 'Heart scan', ar: 'تصوير القلب', value: 'Chambers and valves normal, ejection fraction 62%' },
    ],
  },
};

/** The reports from the sample patients' past visits. `days` is the number of days before `now`. */
const visits: [id: string, patientId: string, service: string, doctor: string, days: number][] = [
  ['L400001', '9715010000070', 'Blood fats', 'Dr. Samir Toukan', 0.125],
  ['R3001', '9715010000070', 'Blood test', 'Dr. Sara Haddad', 40],
  ['R3002', '9715010000070', 'Chest X-ray', 'Dr. Karim Mansour', 190],
  ['R3003', '9715010000000', 'Blood test', 'Dr. Nour Khoury', 25],
  ['R3004', '9665510000000', 'Heart scan', 'Dr. Saud Al Rashid', 60],
  ['L400002', '9715010000400', 'Blood fats', 'Dr. Samir Toukan', 30],
  ['R3005', '9715010000401', 'Chest X-ray', 'Dr. Karim Mansour', 50],
  // Reports of a patient without an account, who gets a link.
  ['L400003', 'emiratesId-1', 'Blood test', 'Dr. Nour Khoury', 1],
  ['L400004', 'emiratesId-1', 'Blood fats', 'Dr. Nour Khoury', 0.1],
];

/** The number of available results, for reports that the laboratory hasn't completed yet. */
const readyResults: Record<string, number> = { L400001: 2, L400004: 0 };

/** The keys of the links that were sent for some reports. They are easy to type. */
const links: Record<string, string> = { L400002: 'existing', L400003: 'open', L400004: 'empty' };

export const visitRecords = (now: number): VisitRecord[] =>
  visits.map(([id, patientId, service, doctor, days]) => ({
    id,
    patientId,
    service,
    doctor,
    start: new Date(now - days * DAY).toISOString(),
    ready: readyResults[id] ?? examinations[service]!.results.length,
    key: randomUUID(),
    link: links[id],
    appointmentIds: [],
  }));
