/*
 * Draws a figure from the `figures` table as SVG paths, in the order of the table, and scales it
 * around its chin.
 */
import { G, Path } from 'react-native-svg';
import { figures } from './figures';

interface Props {
  /** The position of the chin. */
  x: number;
  y: number;
  scale?: number;
  figure: keyof typeof figures;
}

export const Person = ({ x, y, scale = 1, figure }: Props) => (
  <G x={x} y={y} scale={scale}>
    {figures[figure].map((shape, index) => (
      <Path key={index} {...shape} />
    ))}
  </G>
);
