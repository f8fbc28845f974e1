import type { GlucoseKind, LipidKind } from '../../src/features/health/logic/bands.ts';

export interface Reading {
  /** With its UTC offset. */
  timestamp: string;
  /** Whether the reading comes from a hospital's laboratory. The patient can't delete such a reading. */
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

/** What a patient has answered about their health, and all readings, sorted by time. */
export interface HealthRecord extends Lists {
  /** Whether the patient has started the health profile. Readings from laboratories alone don't start one. */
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
