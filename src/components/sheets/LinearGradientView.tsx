import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

/** In fractions of the view, from its top left. */
interface Point {
  x: number;
  y: number;
}

interface Props {
  colors: readonly string[];
  start?: Point;
  end?: Point;
  /** Where each colour stands between start (0) and end (1). */
  locations?: readonly number[];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A linear gradient behind its children, from top to bottom unless told otherwise. */
export const LinearGradientView = ({ style, children, ...gradient }: Props) => (
  <View style={[{ backgroundImage: linearGradient(gradient) }, style]}>{children}</View>
);

type Axis = 'x' | 'y';
const names = { x: ['left', 'right'], y: ['top', 'bottom'] } as const;

function linearGradient({
  colors,
  locations,
  start = { x: 0.5, y: 0 },
  end = { x: 0.5, y: 1 },
}: Omit<Props, 'style'>) {
  const axes = (['x', 'y'] as const).filter(axis => start[axis] !== end[axis]);
  const runsUp = (axis: Axis) => end[axis] > start[axis];
  const side = axes.map(axis => names[axis][runsUp(axis) ? 1 : 0]).join(' ');

  // The platform's gradient runs from side to side or corner to corner; start and end are places on that line.
  const along = (point: Point) =>
    axes.reduce((sum, axis) => sum + (runsUp(axis) ? point[axis] : 1 - point[axis]), 0) / axes.length;
  const [from, to] = [along(start), along(end)];
  const shown = colors.length > 1 ? colors : [colors[0], colors[0]];
  const stops = shown.map((color, index) => {
    const location = locations?.[index] ?? index / (shown.length - 1);
    return `${color} ${100 * (from + location * (to - from))}%`;
  });
  return `linear-gradient(to ${side}, ${stops.join()})`;
}
