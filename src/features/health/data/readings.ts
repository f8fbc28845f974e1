import { removeNulls } from '@/base/helpers/removeNulls';
import { buildUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { get, post, remove } from '@/server/network/send';
import type { GlucoseKind, LipidKind } from '../logic/bands';
import type { Imports } from './readingImports';

export interface Reading {
  timestamp: string;
  /** The band in which the server has put it. */
  status?: string | null;
  /** It comes from the hospital: its laboratory, or a visit. */
  syncStatus?: boolean;
}
export interface BodyReading extends Reading {
  height?: number | null;
  weight?: number | null;
  bmi?: number | string | null;
}
export interface PressureReading extends Reading {
  systolic: number;
  diastolic: number;
}
export interface ValueReading extends Reading {
  value: number;
}

/** What somebody has answered. */
export interface HealthAnswers {
  blood?: { bloodGroup?: string; rhesusFactor?: string };
  riskFactors?: string[];
  otherRiskFactors?: string[];
  pastSurgeries?: string[];
  noRisk?: boolean;
  foodAllergies?: string[];
  medicationAllergies?: string[];
  otherAllergies?: string[];
  noAllergy?: boolean;
}

/** What is known of somebody: the answers, and the readings with the latest last. */
export interface HealthProfileRecord extends HealthAnswers, Imports {
  age?: number | string;
  bodyMeasurement?: BodyReading[];
  bloodPressure?: PressureReading[];
  /** The latest of each kind, and under `latestGlucose` the latest of all. */
  glucoseLevel?: Partial<Record<GlucoseKind, ValueReading>> & {
    latestGlucose?: Partial<Record<GlucoseKind, ValueReading>>;
  };
  lipidProfile?: Partial<Record<LipidKind, ValueReading>> & {
    latestLipid?: Partial<Record<LipidKind, ValueReading>>;
  };
}

/** Every reading of somebody, the latest first. */
export interface HealthProfileViewAll extends Imports {
  bodyMeasurement?: BodyReading[];
  bloodPressure?: PressureReading[];
  glucoseLevel?: Partial<Record<GlucoseKind, ValueReading[]>>;
  lipidProfile?: Partial<Record<LipidKind, ValueReading[]>>;
  /** How many days ago each kind was measured that is due again; -1 for the others. */
  reminder?: Record<string, number>;
}

type Entered<One extends Reading> = Omit<One, 'status' | 'syncStatus' | 'bmi'>;

/** New answers and readings. A list of answers replaces the stored one. */
export interface HealthProfileEntry extends HealthAnswers {
  userId: string;
  bodyMeasurement?: Entered<BodyReading>[];
  bloodPressure?: (Reading & { systolic: number | string; diastolic: number | string })[];
  glucoseLevel?: Partial<Record<GlucoseKind, Entered<ValueReading>[]>>;
  /** Who the person is, as sent with the first questions. */
  gender?: string;
  mobileNumber?: string;
  /** The date of birth. */
  age?: string;
  /** The entry is an answer to the first questions. */
  onboarding?: boolean;
}

interface Whose {
  userId: string;
}

const firstAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const secondAt = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;

const known = ({ body }: { body?: HealthProfileRecord }): HealthProfileRecord => body ?? {};

/** A reading without its values isn't there. */
const requiredFields = [
  'body.bloodPressure[].systolic',
  'body.bloodPressure[].diastolic',
  'body.glucoseLevel.latestGlucose.*.value',
  'body.lipidProfile.latestLipid.*.value',
  'body.glucoseLevel.*[].value',
  'body.lipidProfile.*[].value',
];

const lists = ['bodyMeasurement', 'bloodPressure', 'glucoseLevel', 'lipidProfile'] as const;

/** The readings stay as they came: the service finds one that is to be deleted by the whole of it. */
const allReadings = ({ body }: { body?: HealthProfileViewAll | null }): HealthProfileViewAll => ({
  ...removeNulls(body ?? {}),
  ...Object.fromEntries(lists.flatMap(name => (body?.[name] ? [[name, body[name]]] : []))),
});

const readings = defineRequests('velmocore', {
  getPatientWiseHPOnboardingData: {
    command: 'GET_PATIENT_HP_ONBOADING_DATA',
    slot: 'getPatientWiseHPOnboardingData',
    owner: 'patient',
    take: 'every',
    send: (
      wanted: Whose & { filterValues?: readonly string[] },
      token,
    ): Promise<{ body?: HealthProfileRecord }> =>
      get(buildUrl(secondAt(EndpointConst.GET_PATIENT_ONBOARDING_STATUS), { ...wanted }), token),
    requiredFields,
    select: known,
  },
  getHPViewAllData: {
    command: 'GET_HP_VIEW_ALL_DATA',
    slot: 'getHPViewAllData',
    owner: 'patient',
    take: 'every',
    send: (whose: Whose, token): Promise<{ body?: HealthProfileViewAll }> =>
      get(buildUrl(firstAt(EndpointConst.GET_HP_VIEW_ALL_DATA), { ...whose }), token),
    keepsNulls: true,
    requiredFields,
    select: allReadings,
  },
  /** Gives the parts of the record that have changed, a posted reading last. */
  postHPEntry: {
    command: 'POST_HP_ENTRY',
    slot: 'postHPEntry',
    owner: 'patient',
    send: ({ onboarding, ...entry }: HealthProfileEntry, token): Promise<{ body?: HealthProfileRecord }> =>
      post(secondAt(EndpointConst.POST_HP_ENTRY) + (onboarding ? '?onboarding=true' : ''), token, entry),
    requiredFields,
    select: known,
  },
  /** Takes readings exactly as `getHPViewAllData` gave them, and gives those that remain. */
  deleteHPEntry: {
    command: 'DELETE_HP_ENTRY',
    slot: 'deleteHPEntry',
    owner: 'patient',
    take: 'every',
    showsLoader: true,
    send: (
      shown: Whose & Omit<HealthProfileViewAll, keyof Imports | 'reminder'>,
      token,
    ): Promise<{ body?: HealthProfileViewAll }> =>
      remove(firstAt(EndpointConst.DELETE_HP_ENTRY), token, shown),
    keepsNulls: true,
    requiredFields,
    select: allReadings,
  },
});

export const { getPatientWiseHPOnboardingData, getHPViewAllData, postHPEntry, deleteHPEntry } =
  readings.commands;
