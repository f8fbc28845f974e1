// @ts-expect-error React Native's types don't contain this function.
import { unstable_createElement as createElement } from 'react-native';

// Browsers can draw SVG elements themselves. In builds for browsers, this file replaces react-native-svg (see
// `metro.config.js`), which would be a tenth of the code that the first screen has to wait for.

interface DrawingProps {
  x?: number;
  y?: number;
  scale?: number | string;
  rotation?: number;
  transform?: string;
  [attribute: string]: unknown;
}

/** Creates an SVG component that converts `x`, `y`, `scale` and `rotation` to a transform. */
const createTransformable =
  (tag: string) =>
  ({ x, y, scale, rotation, transform, ...rest }: DrawingProps) => {
    const transforms = [
      (x || y) && `translate(${x ?? 0} ${y ?? 0})`,
      scale !== undefined && `scale(${scale})`,
      rotation !== undefined && `rotate(${rotation})`,
      transform,
    ].filter(Boolean);
    return createElement(tag, { ...rest, ...(transforms.length && { transform: transforms.join(' ') }) });
  };

const renderSvg = createTransformable('svg');
/** Hides a drawing without a label from screen readers, which would otherwise announce it as "image". */
export const Svg = (props: DrawingProps) => renderSvg({ 'aria-hidden': !props.accessibilityLabel, ...props });
export const G = createTransformable('g');
export const Circle = 'circle';
export const ClipPath = 'clipPath';
export const Defs = 'defs';
export const Ellipse = 'ellipse';
export const Line = 'line';
export const LinearGradient = 'linearGradient';
export const Path = 'path';
export const Polygon = 'polygon';
export const Polyline = 'polyline';
export const RadialGradient = 'radialGradient';
export const Rect = 'rect';
export const Stop = 'stop';
export default Svg;

/** A drawing from the text of an SVG file. */
export const SvgXml = ({ xml, ...size }: { xml: string; width: string; height: string }) =>
  createElement('img', { ...size, src: `data:image/svg+xml,${encodeURIComponent(xml)}`, alt: '' });
