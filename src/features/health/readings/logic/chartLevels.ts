/** A level on a chart whose axis shows levels instead of numbers. The readings below these limits belong to it. */
export interface PressureLevel {
  systolic: number;
  diastolic: number;
  value: number;
}
export interface Level {
  data: number;
  value: number;
}

// The first level means "no reading". The last one has no limit, so that every reading has a level.
const MIN_READING = 1;

export const pressureLevels: readonly PressureLevel[] = [
  { systolic: MIN_READING, diastolic: MIN_READING, value: 0 },
  { systolic: 140, diastolic: 90, value: 1 },
  { systolic: 160, diastolic: 100, value: 2 },
  { systolic: 180, diastolic: 110, value: 3 },
  { systolic: Infinity, diastolic: Infinity, value: 4 },
];

export const thresholdRangeHba1c: readonly Level[] = [
  { data: 0, value: 0 },
  { data: 5.7, value: 1 },
  { data: 6.49, value: 2 },
  { data: Infinity, value: 3 },
];

/** Adds the first and the last level to levels from the remote configuration. */
export function withOuterLevels(levels: readonly Level[]): readonly Level[] {
  const first = levels[0]?.value === 0 ? [] : [{ data: MIN_READING, value: 0 }];
  const isOpen = levels.at(-1)?.data === Infinity;
  const highest = (levels.at(-1)?.value ?? 0) + 1;
  return [...first, ...levels, ...(isOpen ? [] : [{ data: Infinity, value: highest }])];
}

/** Both values have to be below the limits of a level. */
export const categorizeValue = (systolic = 0, diastolic = 0, levels: readonly PressureLevel[] = []) =>
  levels.find(level => Number(systolic) < level.systolic && Number(diastolic) < level.diastolic)?.value || 0;

/** An HbA1c that equals a limit belongs to the lower level, a blood fat to the higher one. */
export const hba1cLevel = (value = 0, levels: readonly Level[] = []) =>
  levels.find(({ data }) => value <= data)?.value ?? 0;
export const lipidLevel = (value = 0, levels: readonly Level[] = []) =>
  levels.find(({ data }) => value < data)?.value ?? 0;
