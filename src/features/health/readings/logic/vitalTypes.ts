import type { TextKey } from '@/base/texts/text';
import type { HealthProfileEntry, HealthProfileViewAll, Reading } from '../../data/readings';
import type { Band } from '../../logic/bands';
import type { PossibleTypo } from '../../logic/typos';
import type { ChartPoint } from './chartPoints';
import type { ChartWindow } from './chartSections';
import type { Period } from './periods';

/** An input field for a new reading. */
export interface ReadingField {
  name: string;
  label: TextKey;
  maxLength: number;
  accepts: (text: string) => boolean;
  /** Shown if the field is empty. The text can contain the field's label, as `message`. */
  error: TextKey<'message'>;
}

interface ChartOptions {
  period: Period;
  window: ChartWindow;
  age: number | '';
  /** Without bands, the chart shows the values themselves. */
  hasBands: boolean;
  /** Shows a dangerous reading even if there is a later good one. */
  dangersFirst?: boolean;
}

/** What a list of all readings needs to know about their kind. */
export interface ReadingListConfig {
  title: TextKey;
  /** Whether users can enter such readings, and so delete them, too. */
  canBeEntered: boolean;
  /** Whether the time of day matters. */
  hasTime: boolean;
  selectReadings: (all: HealthProfileViewAll) => readonly Reading[];
  /** The measured values. They have names if there are several. */
  valuesOf(reading: Reading): readonly { name?: TextKey; value?: string | number | null; unit?: TextKey }[];
  /** The entry that saves or deletes these readings. */
  toEntry(...readings: readonly Reading[]): Partial<HealthProfileEntry>;
}

/** A value that patients measure repeatedly: how they enter it, and how the app shows it. */
export interface Vital extends Omit<ReadingListConfig, 'canBeEntered' | 'valuesOf'> {
  /** The title of the sheet for a new reading, if `title` doesn't fit there. */
  addTitle?: TextKey;
  unit: TextKey;
  fields: readonly ReadingField[];
  /** Finds a possible typing error in the typed numbers, whose keys are the names of the fields. */
  findTypo?: (texts: Record<string, string>, age: number | undefined) => PossibleTypo | undefined;
  /** The service expects texts instead of numbers. */
  isSentAsText?: boolean;
  /** The time of a new reading: the one that the user chooses, the time of saving, or none. */
  time: 'chosen' | 'now' | 'none';
  /** The periods of the chart. Empty for values that hardly change. */
  periods: readonly Period[];
  /** The chart's axis shows these bands as levels from the bottom up, or numbers up to at least `max`. */
  axis: readonly Band[] | { max: number };
  /** The key in `reminder` for this kind of reading. */
  reminderKey?: string;
  valueOf(reading: Reading): string;
  /** What analytics learns about a new reading. */
  toAnalytics(reading: Partial<Reading>): Record<string, unknown>;
  points: (readings: readonly Reading[], options: ChartOptions) => ChartPoint[];
}
