import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

/** A point of the view, as fractions of its size from the top left. */
interface Point {
  x: number;
  y: number;
}

interface Props {
  colors: readonly string[];
  start?: Point;
  end?: Point;
  /** The position of each colour between start (0) and end (1). */
  locations?: readonly number[];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A linear gradient behind its children. By default it runs from top to bottom. */
export const LinearGradientView = ({ style, children, ...gradient }: Props) => (
  <View style={[{ backgroundImage: linearGradient(gradient) }, style]}>{children}</View>
);

type Axis = 'x' | 'y';
const sideNames = { x: ['left', 'right'], y: ['top', 'bottom'] } as const;

function linearGradient({
  colors,
  locations,
  start = { x: 0.5, y: 0 },
  end = { x: 0.5, y: 1 },
}: Omit<Props, 'style'>) {
  const axes = (['x', 'y'] as const).filter(axis => start[axis] !== end[axis]);
  const isIncreasing = (axis: Axis) => end[axis] > start[axis];
  const side = axes.map(axis => sideNames[axis][isIncreasing(axis) ? 1 : 0]).join(' ');

  // The platform's gradient runs from side to side or corner to corner: start and end become positions on that line.
  const getPosition = (point: Point) =>
    axes.reduce((sum, axis) => sum + (isIncreasing(axis) ? point[axis] : 1 - point[axis]), 0) / axes.length;
  const [from, to] = [getPosition(start), getPosition(end)];
  const gradientColors = colors.length > 1 ? colors : [colors[0], colors[0]];
  const stops = gradientColors.map((color, index) => {
    const location = locations?.[index] ?? index / (gradientColors.length - 1);
    return `${color} ${100 * (from + location * (to - from))}%`;
  });
  return `linear-gradient(to ${side}, ${stops.join()})`;
}
