import { STATIC_NAME } from '@/base/constants/health';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { red } from '@/base/theme/colors';
import type { Reading } from '../data/readings';
import {
  dangerOf,
  isHighPressure,
  isPressure,
  type Danger,
  type GlucoseKind,
  type LipidKind,
  type Measured,
} from './bands';
import { worded } from './questions';
import { useIsGrown } from './useIsGrown';

/** A band as the configuration describes it. A field with "Ar" behind its name is its Arabic twin. */
export interface ShownBand {
  status: string;
  color?: string;
  /** The address of a picture. */
  icon?: string;
  value?: string;
  /** Of a blood pressure: its ranges in words. */
  systolic?: string;
  diastolic?: string;
  /** Finer grades within this band, shown in place of its own ranges. */
  subStatus?: Pick<ShownBand, 'status' | 'systolic' | 'diastolic'>[];
  /** Whether the table of the bands shows it. */
  visible?: boolean;
  medicalAdviceText?: string;
}
/** A piece of an explanation. */
export interface Paragraph {
  description?: string;
  isBold?: boolean;
}
/** What a kind of reading is called. */
interface Template {
  title?: string;
  cardTitle?: string;
  subValue?: string;
  /** When it is to be taken. */
  subTitle?: string;
  /** The name of the field for its value. */
  inputTitle?: string;
  sectionTitle?: string;
  /** The title of the explanation. */
  bottomText?: string;
}

/** What a reading means: the words, their colour, and a sign or the address of one. */
export interface BandShown {
  text: string;
  color?: string;
  icon?: Picture | string;
  isDanger?: boolean;
}

/** How a status of the server is shown: its words, and the colour and the picture of its band if that is known. */
export function bandOf(bands: readonly ShownBand[] | undefined, status?: string | null) {
  if (!status) return undefined;
  const band = bands?.find(one => one.status === status.trim());
  return { text: worded(band, 'status') || status, color: band?.color, icon: band?.icon };
}

type Stored = Measured & Pick<Reading, 'status'>;

/** The status of a reading. An impossible blood pressure has none: a mistyped 16/10 would count as normal. */
export function statusOf(reading: Stored) {
  const { systolic, diastolic, status } = reading;
  const isMistyped = systolic !== undefined && !isPressure(Number(systolic), Number(diastolic));
  return isMistyped ? undefined : status;
}

const dangers = {
  veryLow: 'HealthProfile.veryLow',
  low: 'HealthProfile.low',
  veryHigh: 'HealthProfile.veryHigh',
} satisfies Record<Danger, TextKey>;

/** How a dangerous reading is shown, in place of its band. */
export const dangerShown = (danger: Danger) => ({
  text: getLocalizedText(dangers[danger]),
  color: red._700,
  icon: CommonImages.DANGER,
  isDanger: true,
});

/**
 * Says how a reading of the patient in use is shown: as dangerous, or by its band. Without bands it has none. What the
 * grades of a blood pressure mean only doctors know, so a high one is called so.
 */
export function useMeaning() {
  const isGrown = useIsGrown();
  return (kind: string, reading: Stored, bands?: readonly ShownBand[]) => {
    const danger = dangerOf(kind, reading, isGrown);
    if (danger) return dangerShown(danger);
    const status = statusOf(reading);
    const band: BandShown | undefined = bands && bandOf(bands, status);
    const isHigh = band && kind === 'pressure' && isHighPressure(status);
    return isHigh
      ? { ...band, text: getLocalizedText('HealthProfile.highGrade', { grade: band.text }) }
      : band;
  };
}

const graphs = (key: string) => ({
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.GRAPHCONFIGURATION, key],
});
const pressure = graphs(FLAG_KEYS.BLOODPRESSURECONFIG);
const glucose = graphs(FLAG_KEYS.GLUCOSELEVEL);
const body = graphs(FLAG_KEYS.BODYMEASUREMENT);
const lipids = { flag: FLAGSMITH_FLAGS.HC_APP_LIPID_PROFILE, keys: [FLAG_KEYS.LIPIDPROFILE] };

interface PressureConfig {
  bpStatusReading?: ShownBand[];
}
interface GlucoseConfig {
  glStatusReading?: ShownBand[];
  glucoseTemplate?: Partial<Record<GlucoseKind, Template>>;
  /** Explains the HbA1c. */
  glucoseDescription?: Paragraph[];
  /** What the cards of the dashboard are called where they are chosen, by their keys. */
  customizeText?: Record<string, string>;
  customizeTextAr?: Record<string, string>;
}
/** What is said where a height or a weight isn't known yet. */
interface BodyTemplate {
  /** The address of a picture. */
  icon?: string;
  title?: string;
  subTitle?: string;
  /** The title of the sheet for a new one. */
  bottomText?: string;
}
interface BodyConfig {
  bodyMeasurementTemplate?: Partial<Record<string, BodyTemplate>>;
  bmiStatusReading?: ShownBand[];
  bmiDescription?: Paragraph[];
}
interface LipidConfig {
  yearlyDuration?: number;
  lpStatusReading?: Partial<Record<LipidKind, ShownBand[]>>;
  lpTemplate?: Partial<Record<LipidKind, Template>>;
}

export const usePressureConfig = (): PressureConfig => useEndFlagObject(pressure) ?? {};
export const useGlucoseConfig = (): GlucoseConfig => useEndFlagObject(glucose) ?? {};
export const useBodyConfig = (): BodyConfig => useEndFlagObject(body) ?? {};
export const useLipidConfig = (): LipidConfig => useEndFlagObject(lipids) ?? {};

/** Nothing for what isn't measured of a body. */
export function useBodyTemplate(kind: string) {
  const { bodyMeasurementTemplate = {} } = useBodyConfig();
  const name = { height: STATIC_NAME.KEY_HEIGHT, weight: STATIC_NAME.KEY_WEIGHT }[kind];
  return name && bodyMeasurementTemplate[name];
}
