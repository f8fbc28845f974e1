import { leftToRight } from '@/base/texts/leftToRight';

/** A blood pressure as it is written everywhere. In Arabic too the systolic one comes first: 101/162 is no pressure. */
export const pressureText = (...pressures: readonly [systolic: number, diastolic: number]) =>
  leftToRight(pressures.map(Math.round).join('/'));
