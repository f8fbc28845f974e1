// @ts-expect-error The phone's types don't know it.
import { unstable_createElement as createElement } from 'react-native';

// A browser draws by itself. In its builds this stands in the place of react-native-svg (see metro.config.js), which
// would be a tenth of all that the first picture waits for.

interface Place {
  x?: number;
  y?: number;
  scale?: number | string;
  rotation?: number;
  transform?: string;
  [attribute: string]: unknown;
}

/** An element with a place of its own: `x`, `y`, `scale` and `rotation` become its transform. */
const movable =
  (tag: string) =>
  ({ x, y, scale, rotation, transform, ...given }: Place) => {
    const steps = [
      (x || y) && `translate(${x ?? 0} ${y ?? 0})`,
      scale !== undefined && `scale(${scale})`,
      rotation !== undefined && `rotate(${rotation})`,
      transform,
    ].filter(Boolean);
    return createElement(tag, { ...given, ...(steps.length && { transform: steps.join(' ') }) });
  };

const sheet = movable('svg');
/** Screen readers say "image" for a drawing without a name, unless it is hidden from them. */
export const Svg = (given: Place) => sheet({ 'aria-hidden': !given.accessibilityLabel, ...given });
export const G = movable('g');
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

/** A whole drawing that is given as a text. */
export const SvgXml = ({ xml, ...size }: { xml: string; width: string; height: string }) =>
  createElement('img', { ...size, src: `data:image/svg+xml,${encodeURIComponent(xml)}`, alt: '' });
