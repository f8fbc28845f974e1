import { Dimensions } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The width of the screens in the design. Tablets and browser windows are scaled like a large phone. */
const DESIGN_WIDTH = 414;
const MAX_WIDTH = 480;

/** Converts a size in the design to the size on this screen. */
export const scale = (size: number) =>
  (size * Math.min(Dimensions.get('window').width, MAX_WIDTH)) / DESIGN_WIDTH;

/**
 * Scales half as much as `scale`, for elements that must not become too small or too large.
 *
 * @public
 */
export const moderateScale = (size: number) => (size + scale(size)) / 2;

/** The largest height of a status bar on a phone without a notch. */
const MAX_STATUS_BAR_HEIGHT = 24;
/** @public */
export const hasDeviceNotch = () => (initialWindowMetrics?.insets.top ?? 0) > MAX_STATUS_BAR_HEIGHT;

/** Props for lists that don't stretch or bounce at their end. */
export const overScrollMode = { bounces: false, overScrollMode: 'never' } as const;
