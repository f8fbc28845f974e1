import { removeNulls } from '@/base/helpers/removeNulls';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { get, post, remove } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';
import type { GlucoseKind, LipidKind } from '../logic/bands';
import type { ImportProgress } from './readingImports';

export interface Reading {
  timestamp: string;
  /** The band that the server has assigned. */
  status?: string | null;
  /** Whether the reading comes from the hospital: from its laboratory, or from a visit. */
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

/** A person's answers to the questions of the health profile. */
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

/** What is known about a person: the answers, and the readings with the latest last. */
export interface HealthProfileRecord extends HealthAnswers, ImportProgress {
  age?: number | string;
  bodyMeasurement?: BodyReading[];
  bloodPressure?: PressureReading[];
  /** The latest reading of each kind. `latestGlucose` contains the latest of all kinds. */
  glucoseLevel?: Partial<Record<GlucoseKind, ValueReading>> & {
    latestGlucose?: Partial<Record<GlucoseKind, ValueReading>>;
  };
  lipidProfile?: Partial<Record<LipidKind, ValueReading>> & {
    latestLipid?: Partial<Record<LipidKind, ValueReading>>;
  };
}

/** All readings of a person, the latest first. */
export interface HealthProfileViewAll extends ImportProgress {
  bodyMeasurement?: BodyReading[];
  bloodPressure?: PressureReading[];
  glucoseLevel?: Partial<Record<GlucoseKind, ValueReading[]>>;
  lipidProfile?: Partial<Record<LipidKind, ValueReading[]>>;
  /** For each kind that should be measured again: how many days ago it was last measured. -1 for the other kinds. */
  reminder?: Record<string, number>;
}

type NewReading<ReadingType extends Reading> = Omit<ReadingType, 'status' | 'syncStatus' | 'bmi'>;

/** New answers and readings. A list of answers replaces the stored list. */
export interface HealthProfileEntry extends HealthAnswers {
  userId: string;
  bodyMeasurement?: NewReading<BodyReading>[];
  bloodPressure?: (Reading & { systolic: number | string; diastolic: number | string })[];
  glucoseLevel?: Partial<Record<GlucoseKind, NewReading<ValueReading>[]>>;
  /** The person's details, which are sent with the first questions. */
  gender?: string;
  mobileNumber?: string;
  /** The date of birth. */
  age?: string;
  /** Whether the entry answers the first questions. */
  onboarding?: boolean;
}

interface UserParams {
  userId: string;
}

const getV1Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_CONST + path;
const getV2Url = (path: string) => EndpointConst.HP_URL + EndpointConst.COMMON_HP_V2_CONST + path;

const getRecord = ({ body }: { body?: HealthProfileRecord }): HealthProfileRecord => body ?? {};

/** Readings without these values are left out. */
const requiredFields = [
  'body.bloodPressure[].systolic',
  'body.bloodPressure[].diastolic',
  'body.glucoseLevel.latestGlucose.*.value',
  'body.lipidProfile.latestLipid.*.value',
  'body.glucoseLevel.*[].value',
  'body.lipidProfile.*[].value',
];

const readingLists = ['bodyMeasurement', 'bloodPressure', 'glucoseLevel', 'lipidProfile'] as const;

/** Keeps the readings exactly as they are, because the service needs the complete reading to delete it. */
const getAllReadings = ({ body }: { body?: HealthProfileViewAll | null }): HealthProfileViewAll => ({
  ...removeNulls(body ?? {}),
  ...Object.fromEntries(readingLists.flatMap(name => (body?.[name] ? [[name, body[name]]] : []))),
});

const readings = defineRequests('velmocore', {
  getPatientWiseHPOnboardingData: {
    command: 'GET_PATIENT_HP_ONBOADING_DATA',
    slot: 'getPatientWiseHPOnboardingData',
    owner: 'patient',
    take: 'every',
    send: (
      params: UserParams & { filterValues?: readonly string[] },
      token,
    ): Promise<{ body?: HealthProfileRecord }> =>
      get(buildUrl(getV2Url(EndpointConst.GET_PATIENT_ONBOARDING_STATUS), { ...params }), token),
    requiredFields,
    select: getRecord,
  },
  getHPViewAllData: {
    command: 'GET_HP_VIEW_ALL_DATA',
    slot: 'getHPViewAllData',
    owner: 'patient',
    take: 'every',
    send: (params: UserParams, token): Promise<{ body?: HealthProfileViewAll }> =>
      get(buildUrl(getV1Url(EndpointConst.GET_HP_VIEW_ALL_DATA), { ...params }), token),
    keepsNulls: true,
    requiredFields,
    select: getAllReadings,
  },
  /** Returns the changed parts of the health profile. A reading that was just sent is the last in its list. */
  postHPEntry: {
    command: 'POST_HP_ENTRY',
    slot: 'postHPEntry',
    owner: 'patient',
    send: ({ onboarding, ...entry }: HealthProfileEntry, token): Promise<{ body?: HealthProfileRecord }> =>
      post(getV2Url(EndpointConst.POST_HP_ENTRY) + (onboarding ? '?onboarding=true' : ''), token, entry),
    requiredFields,
    select: getRecord,
  },
  /** Expects readings exactly as `getHPViewAllData` has returned them, and returns the remaining ones. */
  deleteHPEntry: {
    command: 'DELETE_HP_ENTRY',
    slot: 'deleteHPEntry',
    owner: 'patient',
    take: 'every',
    showsLoader: true,
    send: (
      params: UserParams & Omit<HealthProfileViewAll, keyof ImportProgress | 'reminder'>,
      token,
    ): Promise<{ body?: HealthProfileViewAll }> =>
      remove(getV1Url(EndpointConst.DELETE_HP_ENTRY), token, params),
    keepsNulls: true,
    requiredFields,
    select: getAllReadings,
  },
});

export const { getPatientWiseHPOnboardingData, getHPViewAllData, postHPEntry, deleteHPEntry } =
  readings.commands;
