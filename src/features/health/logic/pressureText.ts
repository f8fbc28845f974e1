import { keepLeftToRight } from '@/base/texts/keepLeftToRight';

type Pressures = readonly [systolic: number, diastolic: number];

/** A blood pressure as a value of a text, which keeps it in order. */
export const pressureValue = (...pressures: Pressures) => pressures.map(Math.round).join('/');

/** A blood pressure as it stands alone. In Arabic too the systolic one comes first: 101/162 is no pressure. */
export const pressureText = (...pressures: Pressures) => keepLeftToRight(pressureValue(...pressures));
