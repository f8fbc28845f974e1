import { keepLeftToRight } from '@/base/texts/keepLeftToRight';

type Pressures = readonly [systolic: number, diastolic: number];

/** A blood pressure to insert into another text. That text keeps the two values in order. */
export const pressureValue = (...pressures: Pressures) => pressures.map(Math.round).join('/');

/** A blood pressure to show on its own. The systolic value comes first in Arabic, too: 101/162 would be impossible. */
export const pressureText = (...pressures: Pressures) => keepLeftToRight(pressureValue(...pressures));
