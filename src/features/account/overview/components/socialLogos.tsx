/*
 * Draws four social network logos as vector pictures on a 24 by 24 grid, with colours from the
 * theme's tables. Each component spreads its props onto the Drawing after the view box, so a prop
 * from the caller wins over the default. Shapes are painted in the order in which they appear, so
 * later ones cover earlier ones.
 */
import { Circle, Path, Rect } from 'react-native-svg';
import { Drawing, type Picture } from '@/base/pictures/picture';
import { brands, neutral } from '@/base/theme/colors';

export const TwitterLogo: Picture = props => (
  <Drawing viewBoxSize={[24, 24]} {...props}>
    <Path d="M4 4h4.200L20 20h-4.200Z" fill="none" stroke={neutral._900} strokeWidth={1.8} />
    <Path d="M19 4l-6.200 7M11 13.200L5 20" stroke={neutral._900} strokeWidth={2} strokeLinecap="round" />
  </Drawing>
);

export const TikTokLogo: Picture = props => {
  const notePath = 'M13 4v11.500a3.500 3.500 0 1 1-3.500-3.500M13 4c.3 2.600 2 4.300 4.600 4.500';
  // Without `as const` the type of `strokeLinecap` would widen to string, which the shape's props
  // don't accept.
  const pathProps = { d: notePath, fill: 'none', strokeWidth: 2.8, strokeLinecap: 'round' } as const;
  // The order of the pair matters: the first colour is shifted up and left, the second down and
  // right. The dark copy comes last and covers their middle, so just the coloured edges stay
  // visible.
  const [coolColour, warmColour] = brands.tiktok;
  return (
    <Drawing viewBoxSize={[24, 24]} {...props}>
      <Path {...pathProps} stroke={coolColour} x={-0.8} y={-0.6} />
      <Path {...pathProps} stroke={warmColour} x={0.8} y={0.6} />
      <Path {...pathProps} stroke={neutral._900} />
    </Drawing>
  );
};

export const YouTubeLogo: Picture = props => (
  <Drawing viewBoxSize={[24, 24]} {...props}>
    <Rect x={1.5} y={4.5} width={21} height={15} rx={4.5} fill={brands.youtube} />
    <Path d="M10 8.800v6.400l5.500-3.200Z" fill={neutral.white} />
  </Drawing>
);

export const SnapchatLogo: Picture = props => (
  <Drawing viewBoxSize={[24, 24]} {...props}>
    <Circle cx={12} cy={12} r={11} fill={brands.snapchat} />
    <Path
      d="M8 17V10.500a4 4 0 0 1 8 0V17l-2-1.200-2 1.500-2-1.500Z"
      fill={neutral.white}
      stroke={neutral._900}
      strokeWidth={1}
      strokeLinejoin="round"
    />
  </Drawing>
);
