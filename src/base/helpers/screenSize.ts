import { Dimensions } from 'react-native';

/** The screens are drawn for this width. Tablets and browser windows count as a large phone. */
const DESIGN_WIDTH = 414;
const WIDEST = 480;

/** A size of the design on this screen. */
export const scale = (size: number) =>
  (size * Math.min(Dimensions.get('window').width, WIDEST)) / DESIGN_WIDTH;

/** For lists that stop at their end instead of stretching. */
export const overScrollMode = { bounces: false, overScrollMode: 'never' } as const;
