/*
 * Draws radio buttons, check boxes and other small marks. Those with a `color` take it out of the
 * props, with a default of their own, and pass the rest to `Drawing`; `SoftDisc` has fixed colours
 * and passes on everything. The view box is also the default size, so a mark without a given size
 * is as large as its coordinates. The on and off versions of a control share their outer edge, so
 * that nothing jumps when the state changes.
 */
import { Circle, Defs, Path, RadialGradient, Rect, Stop } from 'react-native-svg';
import { green, neutral } from '@/base/theme/colors';
import { Drawing, type Picture } from './picture';

// Small shapes in a single colour, which can be set with `color`.

export const RadioOn: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[24, 24]} {...rest}>
    <Circle cx={12} cy={12} r={9.5} fill="none" stroke={color} strokeWidth={2} />
    <Circle cx={12} cy={12} r={5} fill={color} />
  </Drawing>
);

/**
 * The ring must stay the same as in `RadioOn`. It has no fill, so the background shows through,
 * unlike in `CheckBoxOff`.
 */
export const RadioOff: Picture = ({ color = neutral._500, ...rest }) => (
  <Drawing viewBoxSize={[24, 24]} {...rest}>
    <Circle cx={12} cy={12} r={9.5} fill="none" stroke={color} strokeWidth={2} />
  </Drawing>
);

/**
 * `color` fills the box, while the tick stays white, so the tick would be hard to see on a very
 * light colour.
 */
export const CheckBoxOn: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[24, 24]} {...rest}>
    <Rect x={2.5} y={2.5} width={19} height={19} rx={5} fill={color} />
    <Path
      d="m7 12.400 3.500 3.500L17 9"
      fill="none"
      stroke={neutral.white}
      strokeWidth={2.4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);

/**
 * The line is centred on the edge of the rectangle and adds 1 on each side. The box therefore
 * reaches from 2.5 to 21.5, with a corner radius of 5, just like the filled one in `CheckBoxOn`.
 */
export const CheckBoxOff: Picture = ({ color = neutral._500, ...rest }) => (
  <Drawing viewBoxSize={[24, 24]} {...rest}>
    <Rect x={3.5} y={3.5} width={17} height={17} rx={4} fill={neutral.white} stroke={color} strokeWidth={2} />
  </Drawing>
);

/**
 * The circle fills the whole view box, so the given size is the diameter of the dot.
 */
export const Dot: Picture = ({ color = neutral._900, ...rest }) => (
  <Drawing viewBoxSize={[6, 6]} {...rest}>
    <Circle cx={3} cy={3} r={3} fill={color} />
  </Drawing>
);

/**
 * A `size` sets both width and height, but the bar keeps its proportions: with a size of 40 it is
 * drawn 8 wide and 40 high, in the middle of the square. Give `width` and `height` to avoid the
 * empty sides.
 */
export const Bar: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[4, 20]} {...rest}>
    <Rect width={4} height={20} rx={2} fill={color} />
  </Drawing>
);

/** A white disc with a soft shadow, for icons above an image. */
export const SoftDisc: Picture = props => (
  <Drawing viewBoxSize={[40, 40]} {...props}>
    <Defs>
      <RadialGradient id="soft-disc" cx="50%" cy="55%" r="50%">
        <Stop offset={0.75} stopColor={neutral.black} stopOpacity={0.16} />
        <Stop offset={1} stopColor={neutral.black} stopOpacity={0} />
      </RadialGradient>
    </Defs>
    <Circle cx={20} cy={21} r={19} fill="url(#soft-disc)" />
    <Circle cx={20} cy={20} r={16} fill={neutral.white} />
  </Drawing>
);

/** A map pin. Its tip is in the middle of the lower edge. */
export const Pin: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[36, 44]} {...rest}>
    <Path
      d="M18 42.500S33 27.500 33 17a15 15 0 1 0-30 0c0 10.500 15 25.500 15 25.500Z"
      fill={color}
      stroke={neutral.white}
      strokeWidth={2}
    />
    <Circle cx={18} cy={17} r={5.5} fill={neutral.white} />
  </Drawing>
);

/** A ribbon with a notch at its end. */
export const Ribbon: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[12, 28]} {...rest}>
    <Path d="M0 0h12L5 14l7 14H0Z" fill={color} />
  </Drawing>
);

/** The symbol for medicines that need a prescription. */
export const Rx: Picture = ({ color = green._700, ...rest }) => (
  <Drawing viewBoxSize={[6, 7]} {...rest}>
    <Path
      d="M.8 4.6V.6h1.7a1.2 1.2 0 0 1 0 2.4H.8m1.7 0 2.9 3.4m0-2.4-2.5 2.4"
      fill="none"
      stroke={color}
      strokeWidth={0.9}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Drawing>
);
