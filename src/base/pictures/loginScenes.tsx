/*
 * Draws the scenes for signing in: the welcome image in two directions, and smaller scenes with a
 * phone, an envelope or a shield. The welcome image has its own view box, `WELCOME_SIZE`, while
 * the smaller scenes share `SceneBackground` and the badge. `createWelcome` fixes the direction
 * when it creates the component, so whoever shows the image must choose between the two; the
 * layout direction is not checked here.
 */
import { Circle, G, Path, Rect } from 'react-native-svg';
import { forest, gold, green, neutral, yellow } from '@/base/theme/colors';
import { Badge, SceneBackground, Shield } from './parts';
import { Person } from './people';
import { Drawing, type Picture } from './picture';
import { Town } from './scenery';

/** The width and height of the image above the sign-in form. */
export const WELCOME_SIZE = [390, 212] as const;

/** People who welcome the user. The sign-in form covers the lower edge of the image, where the figures end. */
const createWelcome =
  (isMirrored: boolean): Picture =>
  props => (
    <Drawing viewBoxSize={WELCOME_SIZE} {...props}>
      <G transform={isMirrored ? 'translate(390 0) scale(-1 1)' : undefined}>
        <Circle cx={198} cy={118} r={112} fill={yellow._400} opacity={0.16} />
        <Circle cx={198} cy={118} r={84} fill={yellow._400} opacity={0.22} />
        <G y={212} x={-30} scale={1.15} opacity={0.22}>
          <Town color={green._700} light={neutral.white} />
        </G>
        <Person x={68} y={122} scale={1.75} figure="man" />
        <Person x={322} y={124} scale={1.75} figure="woman" />
        <Person x={198} y={108} scale={2.05} figure="doctor" />
        <Person x={130} y={158} scale={1.35} figure="girl" />
      </G>
    </Drawing>
  );

/**
 * Without mirroring, the group has no transform, and the man is on the left, at x 68.
 */
export const Welcome = createWelcome(false);
/**
 * Mirroring first negates x and then adds 390, so the man moves from 68 to 322 and the woman from
 * 322 to 68. Without the translation, the scene would lie to the left of the view box. The 390
 * must stay equal to the width in `WELCOME_SIZE`.
 */
export const MirroredWelcome = createWelcome(true);

/** Shown if a user has requested too many codes by text message. */
export const PausedMessages: Picture = props => (
  <SceneBackground {...props}>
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
  </SceneBackground>
);

/**
 * Shared by `Letter` and `PausedLetters`. The flap is drawn after the body, so that its fill
 * covers the upper part. The two faint folds end at y 92, just below the sides of the flap. The
 * shapes inherit the round joins and ends from the group.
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

/**
 * Unrelated to the component of the same name in logo.tsx, which draws a part of the logo.
 */
export const Letter: Picture = props => <SceneBackground {...props}>{envelope}</SceneBackground>;

/**
 * The badge sits on the upper right corner of the envelope and has the same mark as the one in
 * `PausedMessages`.
 */
export const PausedLetters: Picture = props => (
  <SceneBackground {...props}>
    {envelope}
    <Badge x={172} y={54} mark="clock" />
  </SceneBackground>
);

/** The image of the loyalty programme: a shield, with a coin for users who look after their health. */
export const SecureLogo: Picture = props => (
  <SceneBackground {...props}>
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
  </SceneBackground>
);
