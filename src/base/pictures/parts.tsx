/*
 * Supplies the background, the badge and the objects from which the illustrations and login scenes
 * are put together. `SceneBackground` creates the SVG element and draws its children last, on top
 * of the backdrop. The other parts return bare groups, so they must be placed inside such an
 * element. The objects have fixed coordinates centred on x 120, whereas `Badge` is moved to the
 * position it is given.
 */
import type { PropsWithChildren } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { forest, gold, green, neutral, red, teal } from '@/base/theme/colors';
import { Drawing, type PictureProps } from './picture';

// Parts of the larger drawings, for a view box of 240 by 180.

/** The soft background on which the larger drawings are placed. */
export const SceneBackground = ({ children, ...rest }: PropsWithChildren<PictureProps>) => (
  <Drawing viewBoxSize={[240, 180]} {...rest}>
    <Path d="M34 98C24 58 58 30 96 32s52-20 86-8 46 54 36 88-38 48-92 48-84-26-92-62Z" fill={green.medium} />
    <Ellipse cx={120} cy={158} rx={74} ry={6} fill={green._700} opacity={0.12} />
    <Circle cx={34} cy={44} r={4} fill={teal._700} opacity={0.35} />
    <Circle cx={214} cy={132} r={3} fill={green._700} opacity={0.4} />
    <Path
      d="M206 34v10M201 39h10M40 136v8M36 140h8"
      stroke={green._700}
      strokeWidth={2.4}
      strokeLinecap="round"
      opacity={0.45}
    />
    {children}
  </Drawing>
);

/**
 * The paths are relative to the centre of the badge and must fit into the coloured disc, which has
 * a radius of 14.5. The type of `mark` comes from these keys, so a new entry can be used at once,
 * also in `createStatusImage`. The dot of the alert is a line of length 0.1, which its round ends
 * turn into a visible point.
 */
const badges = {
  check: { color: green._700, d: 'm-7 .5 4.5 4.5L7-4.5' },
  plus: { color: green._700, d: 'M0-7V7M-7 0H7' },
  clock: { color: gold._800, d: 'M0-7V0l4.5 3.5' },
  alert: { color: gold._900, d: 'M0-7.5V1.5M0 7v.1' },
  cross: { color: red._700, d: 'M-5-5 5 5M5-5-5 5' },
};

/** A round badge that shows a status. */
export const Badge = ({ x, y, mark: type }: { x: number; y: number; mark: keyof typeof badges }) => (
  <G x={x} y={y}>
    <Circle r={18} fill={neutral.white} />
    <Circle r={14.5} fill={badges[type].color} />
    <Path
      d={badges[type].d}
      fill="none"
      stroke={neutral.white}
      strokeWidth={3.2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </G>
);

/**
 * Half of the line, 1.2 units, lies inside the shape. Coloured areas can therefore begin 1 unit
 * from the edge without a gap, such as the header of `IdCard` at x 57 in a card that starts at 56.
 * There is no fill here, so each shape sets its own. `as const` keeps "round" as a literal, as the
 * SVG props require.
 */
const outline = {
  stroke: green._700,
  strokeWidth: 2.4,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/** Lines that represent text. Each has a start position and a length. */
const TextLines = ({
  at: lines,
  color = neutral._50,
}: {
  /**
   * All lines become a single path: `[124, 84, 44]` gives "M124 84h44", a line from x 124 to 168.
   * The round ends add another 2.5 on each side, so leave room for them. An empty list gives an
   * empty path.
   */
  at: [x: number, y: number, length: number][];
  color?: string;
}) => (
  <Path
    d={lines.map(([x, y, length]) => `M${x} ${y}h${length}`).join('')}
    stroke={color}
    strokeWidth={5}
    strokeLinecap="round"
  />
);

/** An identity card. Its children are the portrait on the left. */
export const IdCard = ({ children }: PropsWithChildren) => (
  <G>
    <Rect x={56} y={48} width={128} height={88} rx={12} fill={neutral.white} {...outline} />
    <Path d="M57 60a11 11 0 0 1 11-11h104a11 11 0 0 1 11 11v4H57Z" fill={green._700} />
    <Rect x={68} y={76} width={42} height={48} rx={7} fill={green.medium} />
    <TextLines
      at={[
        [124, 84, 44],
        [124, 99, 32],
        [124, 114, 40],
      ]}
    />
    <G x={89} y={97} scale={0.54}>
      {children}
    </G>
  </G>
);

/**
 * The stripe runs from x 59 to 181, 1 unit inside the edges at 58 and 182, so that it meets the
 * outline without hiding it. Both must change together if the card gets another width.
 */
export const PaymentCard = () => (
  <G>
    <Rect x={58} y={50} width={124} height={82} rx={12} fill={neutral.white} {...outline} />
    <Path d="M59 68h122v16H59Z" fill={green._700} />
    <Rect x={70} y={100} width={26} height={18} rx={4} fill={green.medium} />
    <TextLines at={[[108, 114, 34]]} />
  </G>
);

/** The shield of an insurance. */
export const Shield = () => (
  <G>
    <Path
      d="M120 36c14 10 29 14 46 15v36c0 28-18 46-46 57-28-11-46-29-46-57V51c17-1 32-5 46-15Z"
      fill={neutral.white}
      {...outline}
    />
    <Path d="M120 49c11 7 22 10 35 11.500V87c0 21-13 35-35 45Z" fill={green.medium} />
    <Path d="M120 70v36M102 88h36" stroke={green._700} strokeWidth={11} strokeLinecap="round" />
  </G>
);

/**
 * The clapper is a half disc that begins at y 131, 1 unit below the body, which leaves a thin gap
 * between them. The highlight must come after the body, or the body would cover it.
 */
export const Bell = () => (
  <G>
    <Path d="M104 131a16 16 0 0 0 32 0Z" fill={forest} />
    <Path
      d="M120 44c-22 0-35 16-35 37v21c0 9-5 13-10 20-2 4 0 8 5 8h80c5 0 7-4 5-8-5-7-10-11-10-20V81c0-21-13-37-35-37Z"
      fill={green._700}
    />
    <Circle cx={120} cy={42} r={7} fill={green._700} />
    <Path
      d="M99 84c0-13 7-22 16-24"
      fill="none"
      stroke={neutral.white}
      strokeWidth={4}
      strokeLinecap="round"
      opacity={0.6}
    />
  </G>
);

/** A completed form. */
export const Form = () => (
  <G>
    <Rect x={78} y={38} width={84} height={106} rx={10} fill={neutral.white} {...outline} />
    <Rect x={102} y={30} width={36} height={16} rx={6} fill={green._700} />
    <TextLines
      at={[
        [108, 66, 38],
        [108, 86, 30],
        [108, 106, 36],
      ]}
    />
    <Path d="m90 65 3 3 6-6M90 85l3 3 6-6M90 105l3 3 6-6" fill="none" {...outline} />
  </G>
);
