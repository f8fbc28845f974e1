import type { GlucoseKind, LipidKind } from '../../src/features/health/logic/bands.ts';

export interface Reading {
  /** With its offset from UTC. */
  timestamp: string;
  /** It comes from a hospital's laboratory. Its patient can't take it away. */
  syncStatus: boolean;
}
export interface BodyReading extends Reading {
  height: number | null;
  weight: number | null;
}
export interface PressureReading extends Reading {
  systolic: number;
  diastolic: number;
}
export interface ValueReading extends Reading {
  value: number;
}

export const riskLists = ['riskFactors', 'otherRiskFactors', 'pastSurgeries'] as const;
export const allergyLists = ['foodAllergies', 'medicationAllergies', 'otherAllergies'] as const;
type Lists = Record<(typeof riskLists | typeof allergyLists)[number], string[]>;

/** What somebody has told of their health, and all that was measured, in the order in which it was taken. */
export interface HealthRecord extends Lists {
  /** Its patient has begun it. What only a laboratory knows isn't a health profile yet. */
  isBegun: boolean;
  blood: { bloodGroup?: string; rhesusFactor?: string };
  noRisk: boolean;
  noAllergy: boolean;
  bodyMeasurement: BodyReading[];
  bloodPressure: PressureReading[];
  glucoseLevel: Record<GlucoseKind, ValueReading[]>;
  lipidProfile: Record<LipidKind, ValueReading[]>;
}

export const emptyRecord = (): HealthRecord => ({
  isBegun: false,
  blood: {},
  riskFactors: [],
  otherRiskFactors: [],
  pastSurgeries: [],
  noRisk: false,
  foodAllergies: [],
  medicationAllergies: [],
  otherAllergies: [],
  noAllergy: false,
  bodyMeasurement: [],
  bloodPressure: [],
  glucoseLevel: { rbs: [], fbs: [], ppbs: [], hba1c: [] },
  lipidProfile: { totalCholesterol: [], triglyceride: [], hdl: [], ldl: [] },
});
