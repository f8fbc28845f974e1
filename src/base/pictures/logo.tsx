import { useId } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { green, navy, neutral, teal } from '@/base/theme/colors';
import { Drawing, type Picture, type PictureProps } from './picture';

const letterPath = 'M26 3a17 17 0 1 1-9.6 31v7.5a4.2 4.2 0 0 1-8.4 0V21A18 18 0 0 1 26 3Z';
const crossPath =
  'M26 10a2.5 2.5 0 0 1 2.5 2.5v5h5a2.5 2.5 0 0 1 0 5h-5v5a2.5 2.5 0 0 1-5 0v-5h-5a2.5 2.5 0 0 1 0-5h5v-5A2.5 2.5 0 0 1 26 10Z';

/** The letter p, with a cross cut out of it. */
function Letter({ color }: { color?: string }) {
  const gradientId = useId();
  return (
    <>
      <Defs>
        <LinearGradient id={gradientId} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={48} y2={48}>
          <Stop offset={0} stopColor={teal._700} />
          <Stop offset={0.6} stopColor={green._700} />
        </LinearGradient>
      </Defs>
      <Path d={letterPath + crossPath} fillRule="evenodd" fill={color ?? `url(#${gradientId})`} />
    </>
  );
}

/** The logo. If a `color` is given, the whole logo has this colour, for coloured backgrounds. */
export const LogoMark = (props: PictureProps) => (
  <Drawing viewBoxSize={[48, 48]} {...props}>
    <Letter color={props.color} />
  </Drawing>
);

const strokeStyle = {
  fill: 'none',
  strokeWidth: 6.6,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/** The app's name in Latin letters. */
export const Wordmark = ({ color, ...rest }: PictureProps) => (
  <Drawing viewBoxSize={[156, 62]} {...rest}>
    <G y={13} x={-5}>
      <Letter color={color} />
      <G {...strokeStyle} stroke={color ?? navy._1000}>
        <Path d="M53 20.4h26.6a13.7 13.7 0 1 0-4 9.4M92.5-7v40.7M106-7v40.7M119.5 7v26.7" />
        <Circle cx={143} cy={20} r={13.7} />
      </G>
      <Circle cx={119.5} cy={-5} r={4.1} fill={color ?? green._700} />
    </G>
  </Drawing>
);

/** The app's name in Arabic letters, with the logo on the right. */
export const ArabicWordmark = ({ color, ...rest }: PictureProps) => (
  <Drawing viewBoxSize={[156, 62]} {...rest}>
    <G y={11} x={-1}>
      <G x={112}>
        <Letter color={color} />
      </G>
      <G {...strokeStyle} stroke={color ?? navy._1000}>
        <Path d="M107 17v10.5q0 6.2-6.2 6.2H36M88 17v16.7M70-7v40.7M52 17v16.7" />
        <Path d="M36 33.7H23.5a9.6 9.6 0 1 1 9.3-9.5V31c0 9-5.8 14.5-15.3 15.5" />
      </G>
      <G fill={color ?? green._700}>
        {[107, 92.3, 83.7, 56.3, 47.7].map(x => (
          <Circle key={x} cx={x} cy={43.8} r={3.4} />
        ))}
      </G>
    </G>
  </Drawing>
);

/** Creates a placeholder for a missing image: the logo in pale grey on a plain background. */
export const createLogoPlaceholder =
  (width: number, height: number): Picture =>
  props => (
    <Drawing viewBoxSize={[width, height]} fit="cover" {...props}>
      <Rect width={width} height={height} fill={neutral._25} />
      <G x={width / 2} y={height / 2} scale={Math.min(width, height) / 120}>
        <G x={-25} y={-23} opacity={0.25}>
          <Letter color={neutral._500} />
        </G>
      </G>
    </Drawing>
  );
