import { Circle, Defs, Path, RadialGradient, Rect, Stop } from 'react-native-svg';
import { green, neutral } from '@/base/theme/ramps';
import { Drawing, type Picture } from './picture';

// Small marks of one form, which follow the tint.

export const RadioOn: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[24, 24]} {...given}>
    <Circle cx={12} cy={12} r={9.5} fill="none" stroke={color} strokeWidth={2} />
    <Circle cx={12} cy={12} r={5} fill={color} />
  </Drawing>
);

export const RadioOff: Picture = ({ color = neutral._500, ...given }) => (
  <Drawing of={[24, 24]} {...given}>
    <Circle cx={12} cy={12} r={9.5} fill="none" stroke={color} strokeWidth={2} />
  </Drawing>
);

export const CheckBoxOn: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[24, 24]} {...given}>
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

export const CheckBoxOff: Picture = ({ color = neutral._500, ...given }) => (
  <Drawing of={[24, 24]} {...given}>
    <Rect x={3.5} y={3.5} width={17} height={17} rx={4} fill={neutral.white} stroke={color} strokeWidth={2} />
  </Drawing>
);

export const Dot: Picture = ({ color = neutral._900, ...given }) => (
  <Drawing of={[6, 6]} {...given}>
    <Circle cx={3} cy={3} r={3} fill={color} />
  </Drawing>
);

export const Bar: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[4, 20]} {...given}>
    <Rect width={4} height={20} rx={2} fill={color} />
  </Drawing>
);

/** The soft white disc behind an icon that lies over a picture. */
export const SoftDisc: Picture = given => (
  <Drawing of={[40, 40]} {...given}>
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

/** Its tip, in the middle of the lower edge, shows the place. */
export const Pin: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[36, 44]} {...given}>
    <Path
      d="M18 42.500S33 27.500 33 17a15 15 0 1 0-30 0c0 10.500 15 25.500 15 25.500Z"
      fill={color}
      stroke={neutral.white}
      strokeWidth={2}
    />
    <Circle cx={18} cy={17} r={5.5} fill={neutral.white} />
  </Drawing>
);

/** A ribbon whose far end is cut in. */
export const Ribbon: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[12, 28]} {...given}>
    <Path d="M0 0h12L5 14l7 14H0Z" fill={color} />
  </Drawing>
);

/** The sign that a medicine needs a prescription. */
export const Rx: Picture = ({ color = green._700, ...given }) => (
  <Drawing of={[6, 7]} {...given}>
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
