import { STATIC_NAME } from '@/base/constants/health';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { CommonImages } from '@/base/pictures/commonImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { red } from '@/base/theme/colors';
import type { BodyReading, Reading } from '../data/readings';
import {
  bmiBands,
  dangerOf,
  findBand,
  isHighPressure,
  isPossiblePressure,
  parseMeasuredNumber,
  type Danger,
  type GlucoseKind,
  type LipidKind,
  type MeasuredValue,
} from './bands';
import { localizedField } from './questions';
import { useIsAdult } from './useIsAdult';

/** A band in the remote configuration. Fields whose names end in "Ar" contain the Arabic texts. */
export interface BandConfig {
  status: string;
  color?: string;
  /** The URL of a picture. */
  icon?: string;
  value?: string;
  /** The ranges of a blood pressure, as texts. */
  systolic?: string;
  diastolic?: string;
  /** Finer grades within this band. They are shown instead of the band's own ranges. */
  subStatus?: Pick<BandConfig, 'status' | 'systolic' | 'diastolic'>[];
  /** Whether the table of bands shows this band. */
  visible?: boolean;
  medicalAdviceText?: string;
}
/** One paragraph of an explanation. */
export interface Paragraph {
  description?: string;
  isBold?: boolean;
}
/** The texts for one kind of reading. */
interface ReadingTexts {
  title?: string;
  cardTitle?: string;
  subValue?: string;
  /** When the patient should take the reading. */
  subTitle?: string;
  /** The label of the input field. */
  inputTitle?: string;
  sectionTitle?: string;
  /** The title of the explanation. */
  bottomText?: string;
}

/** How the app shows what a reading means. `icon` is an image or its URL. */
export interface ReadingDisplay {
  text: string;
  color?: string;
  icon?: Picture | string;
  isDanger?: boolean;
}

/** Returns how a status from the server is shown. If its band is known, the status gets the band's colour and icon. */
export function getBandDisplay(bands: readonly BandConfig[] | undefined, status?: string | null) {
  if (!status) return undefined;
  const band = bands?.find(config => config.status === status.trim());
  return { text: localizedField(band, 'status') || status, color: band?.color, icon: band?.icon };
}

const roundBmi = (bmi: BodyReading['bmi']) => Number(bmi).toFixed(1);

/**
 * Returns how a body mass index is shown. The hospital may have its own name for the band, which is the status of the
 * reading with this index. The latest of the `readings` has to be the last.
 */
export function getBmiDisplay(bands: readonly BandConfig[], index: number, readings: readonly BodyReading[]) {
  const reading = readings.findLast(({ bmi }) => roundBmi(bmi) === roundBmi(index));
  return getBandDisplay(bands, reading?.status || findBand(index, bmiBands).status)!;
}

type StoredReading = MeasuredValue & Pick<Reading, 'status'>;

/**
 * The status of a reading. An impossible blood pressure has none, because a mistyped 16/10 would count as normal. A
 * laboratory's comment has none either, because the server compares it with the limits as if it were a number.
 */
export function statusOf(reading: StoredReading) {
  const { systolic, diastolic, status } = reading;
  const isMistyped = systolic !== undefined && !isPossiblePressure(Number(systolic), Number(diastolic));
  return isMistyped || isComment(reading) ? undefined : status;
}

/** Whether the laboratory has written a comment instead of a number, such as "Not calculated". */
export const isComment = ({ value }: StoredReading) =>
  value != null && Number.isNaN(parseMeasuredNumber(value));

const dangerTexts = {
  veryLow: 'HealthProfile.veryLow',
  low: 'HealthProfile.low',
  veryHigh: 'HealthProfile.veryHigh',
} satisfies Record<Danger, TextKey>;

/** How a dangerous reading is shown. This replaces its band. */
export const getDangerDisplay = (danger: Danger) => ({
  text: getLocalizedText(dangerTexts[danger]),
  color: red._700,
  icon: CommonImages.DANGER,
  isDanger: true,
});

/**
 * Returns a function that says how a reading of the active patient is shown: as dangerous, or by its band. Without
 * `bands`, only dangerous readings are marked. For a high blood pressure the text says that it's high, since only
 * doctors know what the grades mean.
 */
export function useReadingDisplay() {
  const isAdult = useIsAdult();
  return (kind: string, reading: StoredReading, bands?: readonly BandConfig[]) => {
    const danger = dangerOf(kind, reading, isAdult);
    if (danger) return getDangerDisplay(danger);
    const status = statusOf(reading);
    const band: ReadingDisplay | undefined = bands && getBandDisplay(bands, status);
    const isHigh = band && kind === 'pressure' && isHighPressure(status);
    return isHigh
      ? { ...band, text: getLocalizedText('HealthProfile.highGrade', { grade: band.text }) }
      : band;
  };
}

const graphFlag = (key: string) => ({
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.GRAPHCONFIGURATION, key],
});
const pressureFlag = graphFlag(FLAG_KEYS.BLOODPRESSURECONFIG);
const glucoseFlag = graphFlag(FLAG_KEYS.GLUCOSELEVEL);
const bodyFlag = graphFlag(FLAG_KEYS.BODYMEASUREMENT);
const lipidFlag = { flag: FLAGSMITH_FLAGS.HC_APP_LIPID_PROFILE, keys: [FLAG_KEYS.LIPIDPROFILE] };

interface PressureConfig {
  bpStatusReading?: BandConfig[];
}
interface GlucoseConfig {
  glStatusReading?: BandConfig[];
  glucoseTemplate?: Partial<Record<GlucoseKind, ReadingTexts>>;
  /** Explains the HbA1c. */
  glucoseDescription?: Paragraph[];
  /** The names of the dashboard's cards where users choose them, by the keys of the cards. */
  customizeText?: Record<string, string>;
  customizeTextAr?: Record<string, string>;
}
/** The texts for a height or a weight that isn't known yet. */
interface BodyTemplate {
  /** The URL of a picture. */
  icon?: string;
  title?: string;
  subTitle?: string;
  /** The title of the sheet where the user enters a new value. */
  bottomText?: string;
}
interface BodyConfig {
  bodyMeasurementTemplate?: Partial<Record<string, BodyTemplate>>;
  bmiStatusReading?: BandConfig[];
  bmiDescription?: Paragraph[];
}
interface LipidConfig {
  yearlyDuration?: number;
  lpStatusReading?: Partial<Record<LipidKind, BandConfig[]>>;
  lpTemplate?: Partial<Record<LipidKind, ReadingTexts>>;
}

export const usePressureConfig = (): PressureConfig => useEndFlagObject(pressureFlag) ?? {};
export const useGlucoseConfig = (): GlucoseConfig => useEndFlagObject(glucoseFlag) ?? {};
export const useBodyConfig = (): BodyConfig => useEndFlagObject(bodyFlag) ?? {};
export const useLipidConfig = (): LipidConfig => useEndFlagObject(lipidFlag) ?? {};

/** Undefined unless `kind` is `'height'` or `'weight'`. */
export function useBodyTemplate(kind: string) {
  const { bodyMeasurementTemplate = {} } = useBodyConfig();
  const name = { height: STATIC_NAME.KEY_HEIGHT, weight: STATIC_NAME.KEY_WEIGHT }[kind];
  return name && bodyMeasurementTemplate[name];
}
