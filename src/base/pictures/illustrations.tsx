/*
 * Draws the larger pictures of the app as SVG: families, doctors, status images, and scenes for
 * errors and success. Some place people or objects on `SceneBackground`, whose view box is 240 by
 * 180, while others give `Drawing` a view box of their own. The props of a picture go on to
 * `Drawing`, which works out the size. Later elements cover earlier ones, so their order matters.
 * `createStatusImage` combines a subject and a badge from two tables declared below it, which
 * works because it reads them when the picture renders, not when it is created.
 */
import { useId } from 'react';
import { Circle, ClipPath, Ellipse, G, Path, Rect } from 'react-native-svg';
import { forest, gold, green, navy, neutral, red, teal, yellow } from '@/base/theme/colors';
import { Badge, Bell, Form, IdCard, PaymentCard, SceneBackground, Shield } from './parts';
import { Person } from './people';
import { Drawing, type Picture, type PictureProps } from './picture';

/**
 * Shared by `Family` and `FamilyToAdd`, so a change here affects both. The boy comes last because
 * he stands in front of the adults and must cover them.
 */
const family = (
  <>
    <Person x={90} y={96} scale={1.2} figure="man" />
    <Person x={156} y={98} scale={1.16} figure="woman" />
    <Person x={120} y={124} scale={0.78} figure="boy" />
  </>
);

/**
 * The plain family, without a badge.
 */
export const Family: Picture = props => <SceneBackground {...props}>{family}</SceneBackground>;

/**
 * The badge comes after the family, so it lies on top. Its white disc has a radius of 18, so
 * around x 196 and y 62 it takes up 178 to 214 and 44 to 80, which is inside the view box.
 */
export const FamilyToAdd: Picture = props => (
  <SceneBackground {...props}>
    {family}
    <Badge x={196} y={62} mark="plus" />
  </SceneBackground>
);

/** Creates an image for the status of a profile, an insurance, a card, a request or the notifications. */
export const createStatusImage =
  (
    subject: 'profile' | 'insurance' | 'card' | 'request' | 'notices',
    mark: Parameters<typeof Badge>[0]['mark'],
  ): Picture =>
  props => (
    <SceneBackground {...props}>
      {subjects[subject]}
      <Badge {...badgePositions[subject]} mark={mark} />
    </SceneBackground>
  );

/**
 * A new subject needs an entry here, one in `badgePositions` and its name in the type of
 * `createStatusImage`. The elements are created once and shared by the images of a subject. The
 * woman is at 0, 0 because `IdCard` itself moves its children to the portrait and shrinks them.
 */
const subjects = {
  profile: (
    <IdCard>
      <Person x={0} y={0} figure="woman" />
    </IdCard>
  ),
  insurance: <Shield />,
  card: <PaymentCard />,
  request: <Form />,
  notices: <Bell />,
};

/**
 * The centre of the badge for each subject, in units of the 240 by 180 view box. Each must suit
 * the outline of its drawing: the payment card ends at x 182 and y 132, so a badge at 180, 130
 * sits on its lower right corner. If a drawing in `subjects` moves, its position here must move
 * too.
 */
const badgePositions = {
  profile: { x: 182, y: 50 },
  insurance: { x: 162, y: 124 },
  card: { x: 180, y: 130 },
  request: { x: 162, y: 134 },
  notices: { x: 156, y: 56 },
};

/**
 * The chin is at x 120, the middle of the view box.
 */
export const Doctor: Picture = props => (
  <SceneBackground {...props}>
    <Person x={120} y={92} scale={1.3} figure="doctor" />
  </SceneBackground>
);

/** Shown while a doctor's photo is loading, or if there is none. The figure fits doctors of any gender. */
export const DoctorPortrait: Picture = props => {
  // Each mounted portrait gets its own ID, so `url(#…)` refers to its own clip path even if a list
  // shows many portraits. The clip path turns the square background into a disc and cuts off the
  // shoulders, which run from x 18 to 78 at the lower edge, where the disc has no width left. The
  // ring is outside the clipped group: with radius 47 and width 2, it ends exactly at 48, the edge
  // of the disc.
  const clipId = useId();
  return (
    <Drawing viewBoxSize={[96, 96]} {...props}>
      <ClipPath id={clipId}>
        <Circle cx={48} cy={48} r={48} />
      </ClipPath>
      <G clipPath={`url(#${clipId})`}>
        <Rect width={96} height={96} fill={green.medium} />
        <Circle cx={48} cy={39} r={15} fill={green._700} />
        <Path d="M18 96c0-22 13-35 30-35s30 13 30 35z" fill={green._700} />
        <Path d="M48 71v14M41 78h14" stroke={neutral.white} strokeWidth={4} strokeLinecap="round" />
      </G>
      <Circle cx={48} cy={48} r={47} fill="none" stroke={green.medium} strokeWidth={2} />
    </Drawing>
  );
};

/** A radio mast whose waves are interrupted. */
export const ConnectionTower = (props: PictureProps) => (
  <Drawing viewBoxSize={[130, 130]} {...props}>
    <Circle cx={65} cy={65} r={62} fill={green.medium} />
    <Ellipse cx={65} cy={114} rx={38} ry={4} fill={green._700} opacity={0.15} />
    <Path
      d="M65 50 45 113M65 50l20 63M58.500 71h13M54 85h22M49.500 99h31M58.500 71 76 85M71.500 71 54 85M54 85l26.500 14M76 85 49.500 99"
      fill="none"
      stroke={forest}
      strokeWidth={3}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx={65} cy={44} r={7} fill={green._700} />
    <Path
      d="M49 58a20 20 0 0 1 0-28M81 58a20 20 0 0 0 0-28M38 68a35 35 0 0 1 0-48M92 68a35 35 0 0 0 0-48"
      fill="none"
      stroke={neutral._300}
      strokeWidth={3.6}
      strokeLinecap="round"
      strokeDasharray="7 8"
    />
    <G x={94} y={92}>
      <Circle r={17} fill={neutral.white} />
      <Circle r={13.5} fill={red._700} />
      <Path d="M-5-5 5 5M5-5-5 5" stroke={neutral.white} strokeWidth={3.4} strokeLinecap="round" />
    </G>
  </Drawing>
);

/** A sick phone, with a plaster on its screen and a thermometer beside it. */
export const SomethingWentWrong = (props: PictureProps) => (
  <Drawing viewBoxSize={[285, 215]} {...props}>
    <Path
      d="M38 118C26 66 68 34 116 38s62-26 104-10 56 66 42 106-46 58-112 58S48 166 38 118Z"
      fill={green.medium}
    />
    <Ellipse cx={142} cy={196} rx={78} ry={7} fill={green._700} opacity={0.14} />
    <G transform="rotate(-6 142 112)">
      <Rect x={92} y={26} width={100} height={166} rx={18} fill={navy._1000} />
      <Rect x={99} y={34} width={86} height={150} rx={12} fill={neutral.white} />
      <Rect x={127} y={38} width={30} height={6} rx={3} fill={navy._1000} />
      <Circle cx={124} cy={104} r={5} fill={navy._1000} />
      <Circle cx={160} cy={104} r={5} fill={navy._1000} />
      <Path
        d="M116 91c4-4 9-5 13-3M168 91c-4-4-9-5-13-3M129 131c7-8 19-8 26 0"
        fill="none"
        stroke={navy._1000}
        strokeWidth={4}
        strokeLinecap="round"
      />
      <Circle cx={112} cy={118} r={6} fill={red._700} opacity={0.18} />
      <Circle cx={172} cy={118} r={6} fill={red._700} opacity={0.18} />
      <G transform="rotate(-32 160 66)">
        <Rect x={136} y={57} width={48} height={18} rx={9} fill={yellow._500} />
        <Rect x={151} y={57} width={18} height={18} fill={yellow._50} />
        <Path
          d="M156 62v.1M164 62v.1M156 70v.1M164 70v.1"
          stroke={gold._900}
          strokeWidth={2.4}
          strokeLinecap="round"
        />
      </G>
      <Rect x={118} y={160} width={48} height={12} rx={6} fill={green._700} />
    </G>
    <G transform="rotate(24 226 120)">
      <Rect
        x={220}
        y={74}
        width={13}
        height={74}
        rx={6.5}
        fill={neutral.white}
        stroke={neutral._300}
        strokeWidth={2}
      />
      <Rect x={224} y={98} width={5} height={46} rx={2.5} fill={red._700} />
      <Circle cx={226.5} cy={146} r={9} fill={red._700} />
    </G>
    <Path
      d="M52 66v14M45 73h14M238 44v12M232 50h12"
      stroke={green._700}
      strokeWidth={3}
      strokeLinecap="round"
      opacity={0.45}
    />
    <Circle cx={44} cy={150} r={5} fill={teal._700} opacity={0.35} />
  </Drawing>
);

/**
 * Each strip has the x and y of its centre, its angle in degrees and its colour. `as const` keeps
 * the entries as tuples, so that `Success` can take them apart with the right types. The x values
 * must differ, because they are also the React keys.
 */
const confetti = [
  [52, 60, -20, gold._800],
  [190, 54, 24, teal._700],
  [46, 116, 35, yellow._500],
  [200, 112, -30, gold._800],
  [84, 34, 60, green._700],
  [158, 30, -60, yellow._500],
] as const;

/**
 * Each strip is drawn around the origin, from -3 to 3 and -8 to 8, so that it turns about its own
 * centre. The rotation applies before the translation, although it is written last: the first
 * strip is tilted by -20 degrees and then moved to 52, 60. The other way round, it would swing
 * about the corner of the view box.
 */
export const Success = (props: PictureProps) => (
  <SceneBackground {...props}>
    {confetti.map(([x, y, angle, color]) => (
      <Rect
        key={x}
        x={-3}
        y={-8}
        width={6}
        height={16}
        rx={3}
        fill={color}
        transform={`translate(${x} ${y}) rotate(${angle})`}
      />
    ))}
    <Circle cx={120} cy={92} r={50} fill={neutral.white} />
    <Circle cx={120} cy={92} r={42} fill={green._700} />
    <Path
      d="m101 93 13 13 26-27"
      fill="none"
      stroke={neutral.white}
      strokeWidth={9}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </SceneBackground>
);
