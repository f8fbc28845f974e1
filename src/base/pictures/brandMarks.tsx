/*
 * Draws three brand marks in a square of 24 by 24 units, with colours from the theme, and hands
 * the caller's props on to Drawing.
 */
import { useId } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { brands, neutral } from '@/base/theme/ramps';
import { Drawing, type Picture } from './picture';

/**
 * The red arc ends at 17.66, 6.34 and the blue bar lies at y 12, which leaves the letter's opening
 * between them.
 */
export const GoogleMark: Picture = given => (
  <Drawing of={[24, 24]} {...given}>
    <G fill="none" strokeWidth={4}>
      <Path d="M5.070 8A8 8 0 0 1 17.660 6.340" stroke={brands.google.red} />
      <Path d="M5.070 16A8 8 0 0 1 5.070 8" stroke={brands.google.yellow} />
      <Path d="M17.660 17.660A8 8 0 0 1 5.070 16" stroke={brands.google.green} />
      <Path d="M12 12h8A8 8 0 0 1 17.660 17.660" stroke={brands.google.blue} />
    </G>
  </Drawing>
);

/**
 * The letter's foot ends at y 22.4 with an arc of the disc's own radius, 10.5, so it follows the
 * edge.
 */
export const FacebookMark: Picture = given => (
  <Drawing of={[24, 24]} {...given}>
    <Circle cx={12} cy={12} r={10.5} fill={brands.facebook} />
    <Path
      d="M13.400 22.400v-7.800h2.600l.5-3.100h-3.100V9.700c0-1 .5-1.700 1.800-1.700h1.400V5.300c-.5-.1-1.200-.2-2-.2-2.600 0-4.200 1.500-4.200 4.200v2.200H7.700v3.100h2.700v7.800a10.500 10.500 0 0 0 3 0Z"
      fill={neutral.white}
    />
  </Drawing>
);

export const InstagramMark: Picture = given => {
  const shine = useId();
  const [low, middle, high] = brands.instagram;
  // With userSpaceOnUse, one gradient runs across the whole mark from lower left to upper right.
  // Otherwise the frame, the ring and the dot would each show the full range of colours.
  return (
    <Drawing of={[24, 24]} {...given}>
      <Defs>
        <LinearGradient id={shine} gradientUnits="userSpaceOnUse" x1={3} y1={21} x2={21} y2={3}>
          <Stop offset={0.1} stopColor={low} />
          <Stop offset={0.5} stopColor={middle} />
          <Stop offset={1} stopColor={high} />
        </LinearGradient>
      </Defs>
      <G fill="none" stroke={`url(#${shine})`} strokeWidth={2.2}>
        <Rect x={2.6} y={2.6} width={18.8} height={18.8} rx={5.6} />
        <Circle cx={12} cy={12} r={4.4} />
      </G>
      <Circle cx={17.3} cy={6.7} r={1.4} fill={`url(#${shine})`} />
    </Drawing>
  );
};
