import { createElement } from 'react';
import { Svg } from './index.web';

type Shape = [tag: string, attributes: { key: string }];

interface Props {
  size?: number;
  width?: number;
  height?: number;
  color?: string;
  accessibilityLabel?: string;
}

/**
 * An icon of the icon library. In builds for the browser this stands in the place of the library's own way (see
 * metro.config.js), which spells the names of all attributes anew for each icon that is drawn.
 */
const createIcon =
  ({ node }: { node: readonly Shape[] }) =>
  ({ size = 24, width = size, height = size, color = 'currentColor', ...given }: Props) =>
    createElement(
      Svg,
      {
        viewBox: '0 0 24 24',
        fill: 'none',
        strokeWidth: 2,
        strokeLinecap: 'round',
        strokeLinejoin: 'round',
        ...given,
        width,
        height,
        stroke: color,
      },
      node.map(([tag, attributes]) => createElement(tag, attributes)),
    );
export default createIcon;
