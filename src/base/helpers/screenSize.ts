import { Dimensions } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The screens are drawn for this width. Tablets and browser windows count as a large phone. */
const DESIGN_WIDTH = 414;
const WIDEST = 480;

/** A size of the design on this screen. */
export const scale = (size: number) =>
  (size * Math.min(Dimensions.get('window').width, WIDEST)) / DESIGN_WIDTH;

/**
 * Grows and shrinks half as much as `scale`, for what must not become too small or too large.
 *
 * @public
 */
export const moderateScale = (size: number) => (size + scale(size)) / 2;

/** An ordinary status bar is at most this high. */
const STATUS_BAR = 24;
/** @public */
export const hasDeviceNotch = () => (initialWindowMetrics?.insets.top ?? 0) > STATUS_BAR;

/** For lists that stop at their end instead of stretching. */
export const overScrollMode = { bounces: false, overScrollMode: 'never' } as const;
