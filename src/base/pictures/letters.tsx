import { G, Path } from 'react-native-svg';
import { green } from '@/base/theme/ramps';
import { Drawing, type Picture } from './picture';

/** A letter of each script, drawn with one pen: they stand for the languages. */
const letterOf =
  (strokes: string): Picture =>
  ({ color = green._700, ...given }) => (
    <Drawing of={[80, 51]} {...given}>
      <G fill="none" stroke={color} strokeWidth={7} strokeLinecap="round" strokeLinejoin="round">
        <Path d={strokes} />
      </G>
    </Drawing>
  );

export const LatinLetter = letterOf('M4 47 22 4l18 43M10.500 33h23');
export const ArabicLetter = letterOf(
  'M36 10C31 3 21 3 17 9c-4 7 1 13 9 13h9M31 22C17 23 7 28 5 35c-2 8 6 12 17 12 8 0 15-1 21-4',
);
