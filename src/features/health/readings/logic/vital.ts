import type { TextKey } from '@/base/texts/text';
import type { HealthProfileEntry, HealthProfileViewAll, Reading } from '../../data/readings';
import type { Doubt } from '../../logic/doubts';
import type { ChartWindow } from './buckets';
import type { ChartPoint } from './chartPoints';
import type { Period } from './periods';

/** What somebody types for a reading. */
export interface Field {
  name: string;
  label: TextKey;
  maxLength: number;
  /** Whether the field takes a text. */
  takes: (text: string) => boolean;
  /** Shown when nothing is typed. The text can contain the field's name, as `message`. */
  error: TextKey<'message'>;
}

interface Drawn {
  period: Period;
  window: ChartWindow;
  age: number | '';
  /** Without bands the values stand on the chart as they are. */
  hasBands: boolean;
  /** A later good reading doesn't hide a dangerous one. */
  dangersFirst?: boolean;
}

/** What a list of all readings has to know of their kind. */
export interface Listed {
  title: TextKey;
  /** Whether somebody can enter such a reading, and so take it away again. */
  isOwn: boolean;
  /** Whether the time of its day matters. */
  hasTime: boolean;
  listOf: (all: HealthProfileViewAll) => readonly Reading[];
  /** What was measured, by name where it is more than one thing. */
  valuesOf(reading: Reading): readonly { name?: TextKey; value?: string | number | null; unit?: TextKey }[];
  /** What is posted, or taken away, for these readings. */
  membersOf(...readings: readonly Reading[]): Partial<HealthProfileEntry>;
}

/** What is measured again and again: how it is entered, shown and drawn. */
export interface Vital extends Omit<Listed, 'isOwn' | 'valuesOf'> {
  /** The title of the sheet for a new reading, where `title` isn't enough. */
  addTitle?: TextKey;
  unit: TextKey;
  fields: readonly Field[];
  /** What to ask before these numbers are saved, which stand under the names of the fields. */
  doubtAbout?: (numbers: Record<string, number>, isGrown: boolean) => Doubt | undefined;
  /** Its service takes texts in place of numbers. */
  isSentAsText?: boolean;
  /** At which time of its day it counts as taken: a chosen one, that of the entry, or none. */
  time: 'chosen' | 'now' | 'none';
  /** None for what hardly changes. */
  periods: readonly Period[];
  /** Its axis has the bands as levels, or numbers up to at least this one. */
  axis: 'bands' | { most: number };
  /** The key in `reminder` that says that it is due again. */
  offset?: string;
  valueOf(reading: Reading): string;
  /** What reports hear of a new one. */
  reported(reading: Partial<Reading>): Record<string, unknown>;
  points: (readings: readonly Reading[], drawn: Drawn) => ChartPoint[];
}
