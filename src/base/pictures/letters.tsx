import { G, Path } from 'react-native-svg';
import { green } from '@/base/theme/colors';
import { Drawing, type Picture } from './picture';

/** Creates a letter that represents a language. Both letters have the same line width. */
const createLetter =
  (path: string): Picture =>
  ({ color = green._700, ...rest }) => (
    <Drawing viewBoxSize={[80, 51]} {...rest}>
      <G fill="none" stroke={color} strokeWidth={7} strokeLinecap="round" strokeLinejoin="round">
        <Path d={path} />
      </G>
    </Drawing>
  );

export const LatinLetter = createLetter('M4 47 22 4l18 43M10.500 33h23');
export const ArabicLetter = createLetter(
  'M36 10C31 3 21 3 17 9c-4 7 1 13 9 13h9M31 22C17 23 7 28 5 35c-2 8 6 12 17 12 8 0 15-1 21-4',
);
