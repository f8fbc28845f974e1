/*
 * Draws a sample prescription from vector shapes in a space of 280 by 320. Later shapes cover
 * earlier ones, so the sheet has to come first.
 */
import { Circle, Path, Rect } from 'react-native-svg';
import { Drawing, type Picture } from '@/base/pictures/picture';
import { green, neutral } from '@/base/theme/colors';

/**
 * The key is made from the position because some lines are rendered from an array, where React
 * needs unique keys. For y = 172, the array gets lines at 172 and 183 with the keys "40 172" and
 * "40 183".
 */
const renderLine = (y: number, width: number, x = 40) => (
  <Rect key={`${x} ${y}`} x={x} y={y} width={width} height={6} rx={3} fill={neutral._100} />
);

/** An example of a good photo of a prescription: complete, straight and sharp. */
export const SamplePrescription: Picture = props => (
  <Drawing {...props} viewBoxSize={[280, 320]}>
    <Rect x={20} y={8} width={240} height={304} rx={8} fill={neutral.white} stroke={neutral._100} />
    <Circle cx={52} cy={40} r={14} fill={green.medium} />
    <Path d="M52 33v14M45 40h14" stroke={green._700} strokeWidth={3} strokeLinecap="round" />
    {renderLine(32, 90, 76)}
    {renderLine(44, 60, 76)}
    {renderLine(76, 120)}
    {renderLine(90, 80)}
    <Path
      d="M42 146v-28h9a8 8 0 0 1 0 16h-9m9 0 15 18m0-12-13 12"
      fill="none"
      stroke={green._700}
      strokeWidth={3.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    {[172, 200, 228].flatMap(y => [renderLine(y, 150), renderLine(y + 11, 90)])}
    <Path
      d="M150 284c10-22 16-22 14-6s12-18 18-12-4 18 8 8 18-10 34-6"
      fill="none"
      stroke={neutral._700}
      strokeWidth={2.5}
      strokeLinecap="round"
    />
  </Drawing>
);
