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
 * Creates an icon of the icon library. In builds for browsers, this replaces the library's own function (see
 * `metro.config.js`), which converts the names of all attributes each time an icon is rendered.
 */
const createIcon =
  ({ node }: { node: readonly Shape[] }) =>
  ({ size = 24, width = size, height = size, color = 'currentColor', ...rest }: Props) =>
    createElement(
      Svg,
      {
        viewBox: '0 0 24 24',
        fill: 'none',
        strokeWidth: 2,
        strokeLinecap: 'round',
        strokeLinejoin: 'round',
        ...rest,
        width,
        height,
        stroke: color,
      },
      node.map(([tag, attributes]) => createElement(tag, attributes)),
    );
export default createIcon;
