/*
 * Draws four brand logos as vectors, each in the units of its own view box, and hands the caller's
 * props on to Drawing. The colours come from the theme, but the payment badge lets the caller
 * replace its line colour. Within a logo, the shapes are painted in source order, so a later shape
 * covers an earlier one.
 */
import { useId } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { brands, neutral } from '@/base/theme/colors';
import { Drawing, type Picture } from './picture';

/**
 * The four arcs follow one circle of radius 8 around 12, 12, and the stroke of 4 turns them into a
 * ring from radius 6 to 10. The blue path starts at the centre, so it draws the bar as well as its
 * arc.
 */
export const GoogleLogo: Picture = props => (
  <Drawing viewBoxSize={[24, 24]} {...props}>
    <G fill="none" strokeWidth={4}>
      <Path d="M5.070 8A8 8 0 0 1 17.660 6.340" stroke={brands.google.red} />
      <Path d="M5.070 16A8 8 0 0 1 5.070 8" stroke={brands.google.yellow} />
      <Path d="M17.660 17.660A8 8 0 0 1 5.070 16" stroke={brands.google.green} />
      <Path d="M12 12h8A8 8 0 0 1 17.660 17.660" stroke={brands.google.blue} />
    </G>
  </Drawing>
);

export const FacebookLogo: Picture = props => (
  <Drawing viewBoxSize={[24, 24]} {...props}>
    <Circle cx={12} cy={12} r={10.5} fill={brands.facebook} />
    <Path
      d="M13.400 22.400v-7.800h2.600l.5-3.100h-3.100V9.700c0-1 .5-1.700 1.800-1.700h1.400V5.300c-.5-.1-1.200-.2-2-.2-2.600 0-4.200 1.500-4.200 4.200v2.200H7.700v3.100h2.700v7.800a10.500 10.500 0 0 0 3 0Z"
      fill={neutral.white}
    />
  </Drawing>
);

export const InstagramLogo: Picture = props => {
  // Each instance gets its own id, so that its url references stay apart from those of another
  // logo.
  const gradientId = useId();
  const [low, middle, high] = brands.instagram;
  return (
    <Drawing viewBoxSize={[24, 24]} {...props}>
      <Defs>
        <LinearGradient id={gradientId} gradientUnits="userSpaceOnUse" x1={3} y1={21} x2={21} y2={3}>
          <Stop offset={0.1} stopColor={low} />
          <Stop offset={0.5} stopColor={middle} />
          <Stop offset={1} stopColor={high} />
        </LinearGradient>
      </Defs>
      <G fill="none" stroke={`url(#${gradientId})`} strokeWidth={2.2}>
        <Rect x={2.6} y={2.6} width={18.8} height={18.8} rx={5.6} />
        <Circle cx={12} cy={12} r={4.4} />
      </G>
      <Circle cx={17.3} cy={6.7} r={1.4} fill={`url(#${gradientId})`} />
    </Drawing>
  );
};

/**
 * The colour is taken out of the props, so it paints the border, the apple and the letters here
 * and isn't passed on to Drawing. The badge stays white.
 */
export const ApplePayLogo: Picture = ({ color = neutral.black, ...rest }) => (
  <Drawing viewBoxSize={[63, 26]} {...rest}>
    <Rect x={1} y={1} width={61} height={24} rx={4} fill={neutral.white} stroke={color} strokeWidth={1.6} />
    <Path
      d="M16 9.600c1-.6 1.900-1 3-.9 1.300.1 2.300.7 3 1.700-2.600 1.700-2.200 5.100.5 6.200-.7 1.900-2.100 4.300-3.700 4.300-1.200 0-1.600-.7-2.800-.7s-1.700.7-2.800.7c-1.800 0-4.400-3.900-4.400-7.400 0-3.100 2-4.900 4-4.900 1.300 0 2.300 1 3.200 1Z"
      fill={color}
    />
    <Path d="M16 8.400c-.1-1.900 1.200-3.600 3-3.900.3 1.900-1.100 3.800-3 3.900Z" fill={color} />
    <G fill="none" stroke={color} strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M28.500 19.500v-13h4.200a3.900 3.900 0 0 1 0 7.800h-4.200" />
      <Path d="M45 12.300v7.200M45 16a3 3.400 0 1 1-6 0 3 3.400 0 0 1 6 0Z" />
      <Path d="m48.500 11.500 3.200 7.800M55 11.500l-3.900 9.700c-.4 1-1.100 1.300-2.200 1.200" />
    </G>
  </Drawing>
);
