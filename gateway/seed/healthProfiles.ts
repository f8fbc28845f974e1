import { emptyRecord, type HealthRecord, type Reading } from '../health/records.ts';

const DAY = 24 * 60 * 60_000;

/** When a reading was taken. "lab" marks readings from a hospital's laboratory. */
type Taken = [daysAgo: number, source?: 'lab'];
type Values = Record<string, [value: number, ...Taken][]>;

interface Seed extends Partial<
  Omit<HealthRecord, 'bodyMeasurement' | 'bloodPressure' | 'glucoseLevel' | 'lipidProfile'>
> {
  body?: [height: number | null, weight: number | null, ...Taken][];
  pressure?: [systolic: number, diastolic: number, ...Taken][];
  glucose?: Values;
  lipids?: Values;
}

/** A profile with all answers and readings. There is one month without a blood pressure. */
const complete: Seed = {
  isBegun: true,
  blood: { bloodGroup: 'A', rhesusFactor: '+' },
  riskFactors: ['High cholesterol'],
  pastSurgeries: ['Appendix, 2014'],
  foodAllergies: ['Peanuts', 'Shellfish'],
  otherAllergies: ['Dust'],
  body: [
    [178, 88, 160],
    [null, 87, 124, 'lab'],
    [null, 86.5, 96],
    [null, 85, 62],
    [null, 84.5, 33],
    [null, 84, 9],
    [null, 83.5, 2],
  ],
  pressure: [
    [152, 96, 150],
    [190, 115, 110],
    [150, 95, 35, 'lab'],
    [142, 88, 20],
    [134, 84, 6],
    [128, 80, 2],
    [118, 76, 0.1],
  ],
  glucose: {
    fbs: [
      [108, 150, 'lab'],
      [104, 64],
      [97, 21],
      [92, 3],
    ],
    rbs: [
      [168, 40],
      [131, 5],
    ],
    ppbs: [
      [146, 38],
      [128, 4],
    ],
    hba1c: [
      [6.4, 320, 'lab'],
      [5.9, 150, 'lab'],
      [5.6, 30, 'lab'],
    ],
  },
  lipids: {
    totalCholesterol: [
      [246, 320, 'lab'],
      [214, 30, 'lab'],
    ],
    triglyceride: [
      [212, 320, 'lab'],
      [148, 30, 'lab'],
    ],
    hdl: [
      [38, 320, 'lab'],
      [46, 30, 'lab'],
    ],
    ldl: [
      [168, 320, 'lab'],
      [127, 30, 'lab'],
    ],
  },
};

/** A woman whose fasting glucose is normal at her age, but would be high for her son. */
const mother: Seed = {
  isBegun: true,
  blood: { bloodGroup: 'O', rhesusFactor: '-' },
  riskFactors: ['Diabetes', 'High blood pressure'],
  medicationAllergies: ['Penicillin'],
  body: [[158, 71, 25]],
  pressure: [
    [165, 92, 48],
    [148, 86, 12, 'lab'],
  ],
  glucose: {
    fbs: [
      [121, 45, 'lab'],
      [110, 1],
    ],
    hba1c: [[6.9, 100, 'lab']],
  },
};

const healthy: Seed = {
  isBegun: true,
  blood: { bloodGroup: 'O', rhesusFactor: '+' },
  noRisk: true,
  foodAllergies: ['Peanuts'],
  body: [
    [176, 75.5, 75],
    [null, 74.5, 40],
    [null, 74, 12],
  ],
  pressure: [
    [126, 82, 47],
    [121, 79, 17],
    [118, 76, 3],
  ],
  glucose: {
    fbs: [
      [96, 80, 'lab'],
      [92, 21, 'lab'],
    ],
  },
};

/** A patient with diabetes whose blood pressure wasn't measured recently. */
const chronic: Seed = {
  isBegun: true,
  blood: { bloodGroup: 'A', rhesusFactor: '+' },
  riskFactors: ['Diabetes'],
  body: [[171, 88, 40]],
  pressure: [[136, 86, 45]],
  glucose: { hba1c: [[7.1, 40, 'lab']], fbs: [[134, 2]] },
};

/** A patient with a single reading and no answers. */
const started: Seed = { isBegun: true, pressure: [[124, 80, 5]] };

/** A patient with readings from a laboratory, who hasn't answered any questions yet. */
const imported: Seed = {
  body: [[165, 58, 200, 'lab']],
  glucose: { fbs: [[88, 200, 'lab']] },
  lipids: { totalCholesterol: [[182, 200, 'lab']] },
};

const seeds: Record<string, Seed> = {
  9715010000000: healthy,
  9665510000000: healthy,
  9715010000100: chronic,
  9665510000100: chronic,
  9715010000200: started,
  9665510000200: started,
  9715010000300: imported,
  9665510000300: imported,
  9715010000400: complete,
  9715010000401: mother,
  9665510000400: complete,
  9665510000401: mother,
};

function toRecord(
  { body = [], pressure = [], glucose = {}, lipids = {}, ...answers }: Seed,
  now: number,
): HealthRecord {
  const toReading = (daysAgo: number, source?: string): Reading => ({
    timestamp: new Date(now - daysAgo * DAY).toISOString(),
    syncStatus: source === 'lab',
  });
  const toReadings = (kinds: Values) =>
    Object.fromEntries(
      Object.entries(kinds).map(([kind, entries]) => [
        kind,
        entries.map(([value, ...timeAndSource]) => ({ value, ...toReading(...timeAndSource) })),
      ]),
    );
  const empty = emptyRecord();
  return {
    ...empty,
    ...answers,
    bodyMeasurement: body.map(([height, weight, ...timeAndSource]) => ({
      height,
      weight,
      ...toReading(...timeAndSource),
    })),
    bloodPressure: pressure.map(([systolic, diastolic, ...timeAndSource]) => ({
      systolic,
      diastolic,
      ...toReading(...timeAndSource),
    })),
    glucoseLevel: { ...empty.glucoseLevel, ...toReadings(glucose) },
    lipidProfile: { ...empty.lipidProfile, ...toReadings(lipids) },
  };
}

/** The sample patients' health records. All other patients have no record. */
export const healthProfiles = (now: number): Record<string, HealthRecord> =>
  Object.fromEntries(Object.entries(seeds).map(([id, seed]) => [id, toRecord(seed, now)]));
