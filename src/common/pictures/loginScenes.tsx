/*
 * Draws the scenes around signing in as vector pictures that take the common picture props. The
 * large welcome scene comes from a factory, which gives a plain and a mirrored component; the
 * smaller ones stand on a `Sheet`. What comes later in the markup is painted over what comes
 * before, so the order of the elements is part of each drawing.
 */
import { useId } from 'react';
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { forest, gold, green, neutral, sky, yellow } from '@/common/theme/ramps';
import { Badge, Sheet, Shield } from './parts';
import { Person } from './people';
import { Drawing, type Picture } from './picture';
import { Town } from './scenery';

/** Those who wait for somebody to come in. What is below them lies under a sheet. */
const welcome =
  (isMirrored: boolean): Picture =>
  given => {
    // On the web an SVG id counts for the whole page, so a fixed one could make two scenes share a
    // gradient. The hook is allowed here because the inner function is itself the component.
    const air = useId();
    // The sky stays outside the mirrored group, as its gradient runs straight down and looks the
    // same both ways. Mirroring takes x to 390 - x, so the sun at 308 moves to 82. The front hill
    // has to come after the people: their bodies end near y 522, and its edge, which stays above
    // 516, hides where they are cut off.
    return (
      <Drawing of={[390, 844]} fit="cover" {...given}>
        <Defs>
          <LinearGradient id={air} x1={0} y1={0} x2={0} y2={1}>
            <Stop offset={0} stopColor={sky.morning[0]} />
            <Stop offset={0.55} stopColor={sky.morning[1]} />
          </LinearGradient>
        </Defs>
        <Rect width={390} height={844} fill={`url(#${air})`} />
        <G transform={isMirrored ? 'translate(390 0) scale(-1 1)' : undefined}>
          <Circle cx={308} cy={232} r={46} fill={yellow._400} opacity={0.18} />
          <Circle cx={308} cy={232} r={28} fill={yellow._400} />
          <G y={456} scale={1.15} x={-30} opacity={0.3}>
            <Town color={green._700} light={neutral.white} />
          </G>
          <Path d="M0 448c80-20 150-14 220-2s120 8 170-8v406H0Z" fill={green.medium} />
          <Person x={76} y={434} scale={1.75} who="man" />
          <Person x={316} y={436} scale={1.7} who="woman" />
          <Person x={196} y={412} scale={2.2} who="doctor" />
          <Path d="M0 512c90-14 170 4 240-2s110-10 150-4v338H0Z" fill={green._700} />
        </G>
      </Drawing>
    );
  };

/**
 * Both components are made once, when the module loads. Calling `welcome` while rendering would
 * give a new component type each time, and React would mount the scene anew.
 */
export const Welcome = welcome(false);
export const MirroredWelcome = welcome(true);

/** A telephone to which too many messages were asked for. */
export const PausedMessages: Picture = given => (
  <Sheet {...given}>
    <Rect
      x={84}
      y={30}
      width={72}
      height={124}
      rx={13}
      fill={neutral.white}
      stroke={green._700}
      strokeWidth={2.4}
    />
    <Path d="M112 39h16" stroke={green._700} strokeWidth={3} strokeLinecap="round" />
    <Path d="M98 52h30a7 7 0 0 1 7 7v10a7 7 0 0 1-7 7H99l-8 6V59a7 7 0 0 1 7-7Z" fill={green.medium} />
    <Path d="M103 64h.1M113 64h.1M123 64h.1" stroke={green._700} strokeWidth={5} strokeLinecap="round" />
    <Path d="M112 96h30a7 7 0 0 1 7 7v23l-8-6h-29a7 7 0 0 1-7-7v-10a7 7 0 0 1 7-7Z" fill={green._700} />
    <Path
      d="M117 108h.1M127 108h.1M137 108h.1"
      stroke={neutral.white}
      strokeWidth={5}
      strokeLinecap="round"
    />
    <Badge x={166} y={58} mark="clock" />
  </Sheet>
);

/**
 * One element serves both letter pictures. That works because it holds no state, no props and no
 * gradient id that would have to differ between them.
 */
const envelope = (
  <G strokeLinejoin="round" strokeLinecap="round">
    <Rect
      x={66}
      y={50}
      width={108}
      height={78}
      rx={12}
      fill={neutral.white}
      stroke={green._700}
      strokeWidth={2.4}
    />
    <Path d="m70 56 44 38c4 3 8 3 12 0l44-38" fill={green.medium} stroke={green._700} strokeWidth={2.4} />
    <Path d="m72 122 30-30M168 122l-30-30" fill="none" stroke={forest} strokeWidth={2} opacity={0.4} />
  </G>
);

export const Letter: Picture = given => <Sheet {...given}>{envelope}</Sheet>;

/**
 * The badge comes after the envelope, so it covers the upper right corner, which lies at 174, 50.
 */
export const PausedLetters: Picture = given => (
  <Sheet {...given}>
    {envelope}
    <Badge x={172} y={54} mark="clock" />
  </Sheet>
);

/** The points programme: its shield, and a coin for those who look after their health. */
export const SecureLogo: Picture = given => (
  <Sheet {...given}>
    <Shield />
    <G x={166} y={120}>
      <Circle r={25} fill={neutral.white} />
      <Circle r={21} fill={yellow._400} />
      <Circle r={16.5} fill="none" stroke={gold._800} strokeWidth={1.6} opacity={0.5} />
      <Path
        d="m0-10 3 6.500 7 .8-5.200 4.800 1.400 7L0 5.600-6.200 9.100l1.400-7L-10-2.700l7-.8Z"
        fill={neutral.white}
      />
    </G>
  </Sheet>
);
