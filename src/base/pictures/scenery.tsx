import { useId, type PropsWithChildren } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { gold, green, navy, neutral, sky, teal, yellow } from '@/base/theme/colors';
import { Drawing, type Picture, type PictureProps } from './picture';

const createPalm = (x: number, scale: number) => (
  <G x={x} scale={scale}>
    <Path d="M-1.500 0C-3-14-1-26 3-38l3 1C3-26 1-14 2.500 0Z" />
    <Path d="M4-38C-2-50-14-50-20-40c8-4 16-4 24 2ZM4-38c2-13 14-17 22-9-9-1-16 2-22 9ZM4-38c-12-3-21 4-21 14 5-8 12-12 21-14ZM4-38c12-2 20 6 19 16-4-9-10-13-19-16Z" />
  </G>
);

/** A town with towers, palms and a clinic. It is 390 wide, and its ground is at `y` 0. */
export const Town = ({ color, light }: { color: string; light: string }) => (
  <G fill={color}>
    <Path
      d="M8 0v-52h20V0ZM36 0v-84l9-14 9 14V0ZM62 0v-40h22V0ZM238 0v-64h18V0ZM262 0v-100c0-12 16-12 16 0V0ZM284 0v-46h24V0ZM314 0v-80l18-10V0ZM340 0v-34h40V0Z"
      opacity={0.55}
    />
    <Path d="M118 0v-55a5 5 0 0 1 5-5h68a5 5 0 0 1 5 5V0Z" />
    <Path d="M157-50v20M147-40h20" stroke={light} strokeWidth={6} strokeLinecap="round" />
    <Path d="M128-20h10M128-10h10M176-20h10M176-10h10" stroke={light} strokeWidth={4} opacity={0.7} />
    <Path d="M151 0v-16h12V0Z" fill={light} opacity={0.7} />
    {createPalm(100, 0.9)}
    {createPalm(212, 1.05)}
    {createPalm(228, 0.7)}
  </G>
);

/**
 * The colours of each time of day, and the position of the sun or the moon. `up` is its height above the lower edge,
 * since a header that is less high than the image cuts off the top. Horizontally, it is at the end side, between the
 * towers and below the header's button.
 */
const timesOfDay = {
  morning: { light: { up: 78, r: 18, color: yellow._400 }, town: green._700, sand: gold._50 },
  afternoon: { light: { up: 92, r: 20, color: yellow._400 }, town: green._700, sand: gold._50 },
  evening: { light: { up: 72, r: 24, color: yellow._600 }, town: gold.dark, sand: gold._50 },
  night: { light: { up: 92, r: 16, color: neutral._50 }, town: teal._700, sand: navy._950 },
};
const LIGHT_X = 296;

/** The positions of the stars, also measured from the lower edge. There are none behind the greeting. */
const starsPath = 'M250-116h.1M262-146h.1M312-136h.1M340-96h.1M374-116h.1M326-62h.1M382-70h.1';

/** Creates the sky above the town at a time of day. The start side is plain, so that the greeting is readable. */
const createSky =
  (timeOfDay: keyof typeof timesOfDay, height: number): Picture =>
  props => {
    const gradientId = useId();
    const { light, town, sand } = timesOfDay[timeOfDay];
    return (
      <Drawing viewBoxSize={[390, height]} fit="cover" {...props}>
        <Defs>
          <LinearGradient id={gradientId} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor={sky[timeOfDay][0]} />
            <Stop offset={1} stopColor={sky[timeOfDay][1]} />
          </LinearGradient>
        </Defs>
        <Rect width={390} height={height} fill={`url(#${gradientId})`} />
        {timeOfDay === 'night' && (
          <G y={height}>
            <Path d={starsPath} stroke={neutral.white} strokeWidth={2.4} strokeLinecap="round" />
          </G>
        )}
        <Circle cx={LIGHT_X} cy={height - light.up} r={light.r * 1.7} fill={light.color} opacity={0.18} />
        <Circle cx={LIGHT_X} cy={height - light.up} r={light.r} fill={light.color} />
        <G y={height - 18} opacity={0.3}>
          <Town color={town} light={neutral.white} />
        </G>
        <Path d={`M0 ${height - 22}c70-14 130-10 200 0s130 8 190-6V${height}H0Z`} fill={sand} />
      </Drawing>
    );
  };

export const greetingSky = {
  morning: createSky('morning', 220),
  afternoon: createSky('afternoon', 220),
  evening: createSky('evening', 220),
  night: createSky('night', 220),
};
export const locationSky = {
  morning: createSky('morning', 150),
  afternoon: createSky('afternoon', 150),
  evening: createSky('evening', 150),
  night: createSky('night', 150),
};

/** The town in the morning, with space above and below. */
function MorningScene({ children, ...rest }: PropsWithChildren<PictureProps>) {
  const gradientId = useId();
  return (
    <Drawing viewBoxSize={[390, 844]} fit="cover" {...rest}>
      <Defs>
        <LinearGradient id={gradientId} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={neutral.white} />
          <Stop offset={0.7} stopColor={green.medium} />
        </LinearGradient>
      </Defs>
      <Rect width={390} height={844} fill={`url(#${gradientId})`} />
      {[190, 140, 92].map(r => (
        <Circle key={r} cx={195} cy={560} r={r} fill={neutral.white} opacity={0.45} />
      ))}
      <G y={660}>
        <Town color={green._700} light={neutral.white} />
      </G>
      <Path d="M0 652c70-16 130-12 200 0s130 8 190-8v200H0Z" fill={green.medium} />
      <Path d="M0 690c90 18 150-16 230-12 70 4 110 18 160 6v160H0Z" fill={green.off} />
      {children}
    </Drawing>
  );
}

/** The image on the splash screen. */
export const SplashScene: Picture = props => <MorningScene {...props} />;

/** A phone above the town that downloads an update. */
export const UpdateScene: Picture = props => (
  <MorningScene {...props}>
    <G x={195} y={500}>
      <Rect x={-62} y={-118} width={124} height={224} rx={24} fill={navy._1000} />
      <Rect x={-53} y={-109} width={106} height={206} rx={16} fill={neutral.white} />
      <Rect x={-16} y={-103} width={32} height={7} rx={3.5} fill={navy._1000} />
      <Circle cy={-18} r={36} fill={green._700} />
      <Path
        d="M0-34V-4M-13-16 0-3l13-13"
        fill="none"
        stroke={neutral.white}
        strokeWidth={6}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <Path d="M-32 52h64" stroke={green.medium} strokeWidth={9} strokeLinecap="round" />
      <Path d="M-32 52h42" stroke={green._700} strokeWidth={9} strokeLinecap="round" />
    </G>
  </MorningScene>
);
