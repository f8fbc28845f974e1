/*
 * Draws a disc of the earth in three views: the whole globe, and two markets from closer above.
 * Each exported picture selects a view by its key, and Earth uses that key to look up both the
 * land and the market that is painted over it. The two closer views also pass clinic pins as
 * children, which Earth paints last. The outlines, the pins and the disc share one coordinate
 * system of 240 by 240, so none of them can be moved or scaled alone.
 */
import { useId, type PropsWithChildren } from 'react';
import {
  Circle,
  ClipPath,
  Defs,
  Ellipse,
  G,
  LinearGradient,
  Path,
  RadialGradient,
  Stop,
} from 'react-native-svg';
import { green, neutral, orange, teal } from '@/base/theme/colors';
import { Drawing, type Picture, type PictureProps } from './picture';

// The outlines of the land in a view box of 240 by 240: the earth above Arabia, and each market from closer above.
const landPaths = {
  globe:
    'M128 232l-16 0-16-3-15-4-15-7 20 9 20 4-15-3 26 4 27-3 25-9-20 8zM126 185l0 3-1 0-5 14-5 0-2-4 2-3 0-6 6-2 3-4zM230 140l-9 28-15 24 16-27 5-13zM218 152l2-2 3 0-6 4-2 0 1-2zM230 126l-3 6 1 2 1-3-1 7 0 2 0-4-2 7 1-12zM215 152l-1 1-2-2-4-8-5-5 3-1 8 6-1 1 3 3zM226 130l-2 12-4 2-1-7 3-6 2-9 2 1zM229 112l0 6-1-3-1 3 1-7zM183 143l-2 1-1-1 0-6 3 4zM222 98l5 9-1-1-2 1 0-2zM74 84l-2 3-2-3zM209 55l6 15-2-2-5-13-4-6zM190 37l8 6-13-9zM65 53l-3 0 3-3 3-1zM75 45l-3 4 0 6-2 2-7 0 7-5 1-5zM81 33l-4 2-3 0 0-2 3-2 0 1zM149 13l18 6 19 11-20-11 9 5 2 5 8 7 1 0-1-1 2 0 7 6 7 9 4 9 5 5 1 4-6-8-1 4-2-4 0 6 3 1 1-2 1 6 7 7 3 11-3 12-3-1-1 5 5 7 2 6-3 8 0-2-7-4 0 9 5 4 2 7-3-1-2-6-2-2 0 1-1-7-3-8-1-2-1 4-2 0-1-4-6-8-1 3-4 2 0 3-5 8-3 2 1 11-4 5-8-14-3-10-3 2-8-8-9 2-7-1-2-3-5 1-3-2-3-4-2 0-1 0 1 5 4 6 0-3 1 0 1 4 3 0 4-5 1 4 6 3-3 5 0 2-5 4-12 7-10 2-1-8-13-23 1-2-2 3-2-4 4 13 2 2 0 7 4 5 7 8-1 1 3 2 13-3 0 3-7 12-14 12-2 4-1 3 4 7 0 7-2 3-8 4 2 6-5 2 0 4-5 4-12 0-11-11-8-14-1-6 2-4-4-12-5-8 1-7-1-4-4 0-2-5-9 0-3-2-4-1-5-8-2-17 3-5 1-6 6-8 7-4 2-4 6-4 4 3 5-1 12 2-4 6 11 10 5-4 10 5 4-1 1 1 4 0 4-10-6 1-7-2-1-6 5-2 7-1 6 2 5-1 0-2-6-5 4-3-6 1 1 3-3 1-2-2 2-2-4-1-5 7 1 3-4 1-2-2-2 2-1-1 1 4-3 1 1 2-2-1-2-7 1-3-5-8-1 3 4 8-2-1-2 4 0-3-4-10-4 1-4-1-11 9-4-1 0-1-2-1 1-4 5-7 8 2 2-3 0-6 2 1 1-1 4 0 6-3 3 0 4-5 2-1-3 3 0 3 9 1 4-4 2 1 1-4 6 0-6-1-1-1 2-4 5-2-1-1-7 3-2 2 1 2-6 6-4 0 2-6-3 1-2-1 4-5 17-8 6 0 1 2 6 2 0 3-6-1 2 4 1-2 2 1 2-3 2 1-1-3 2 0 0 2 6-3 4 1 0-2 6 1-3-3 1-3 2 1 4 7 1-2-5-6 3 2-1-2 3 0-3-2 3-1-1-1 2-3-1-2 5 0 2 2 4-1 0-2 6 1-2-1 1-1-3-1 0-2 2 0-1-1 2 0zM123 83l2 2-2 3 0 2 8 1-1-4-1-2 0-1 2-1-1-2-1 2-1-3-3-3 3-1 0-3-5 1-3 3zM96 12l-24 9 9-5zM127 36l-4-2 1-4 5-2-4 6zM108 15l-9-2 3-1 8 1zM108 18l-3 0 1 1-2 1 1 1-17 4-3 2 1-1-2 0 0 1-10 0-10 3 3-3 8-5 21-7 9 0 0 1-1 1z',
  KSA: 'M46 15l-4 2 1 3-3 0-5 3-4-2-1-3 4-1 1-1 5 0zM240 0l0 102-4 0-14-2-3-9-3-2-4 0-11 6-8-1-9-5-1-2-8-3-13-20-3 2-5-2 2-1-1-1-2 1 0 3-7 1 2 4-2-1-2 2 3 0 6 15 12 9-2 0 2 3-1 3 7 11-1-6 2-5 2-2 2 2 1 8-3 4 2 1-1 2 4 0 1 2 6-1 10 0 4-2 2-4 13-16 0 12 3 4 5 5 11 1 6 7 0 14-4 8-2 0-1-1-2 3-1 6 1 5-8 3-3 8-7 2-4 7-8 1-14 6-1 2 0 5-5 3-20 7-6 5-5 1-11 5-10 1-5 5-9 2-5-1-2-5 0-4-2-11-3-3 1 0 1-7-1-6-4-6-5-6-7-15-9-6-4-6-2-8 1-6-4-11-5-4-3-1-2-5 0-4-14-26-5 0 4-14-7 16-7-8-4-13-2 3 3 10 5 6 2 12 8 20 5 5-2 0-1 1 2 8 9 9 0 4 3 4-1 1 0 8 1 12 10 7 3 9 2 10 4 8 1-3 3 4 8 3 4 6 5 4 2 3 3 3 3 1 2 6-7 5 5 0 8 8 11 0 5-2 6 1 8-4 17-2 6-2 6-4 4 1-1 5 0 7 3 0-180 0 0-188 3 1 9-4 4-1-3 1 4 0 0-1 4 1 2 0 2 2-2-2-1 2 3 2 1-2 2 3 12-2 5-5 9-20 2-2 1-16 3-4-1-1-5 3-5-3-8 5-6 1-10-8-4-1-3 5-5 1-3-2-1-4-9-1zM155 0l4 1 6 5 7 1 14-4 1 0-1 1 1 0-1-4zM200 220l7 0-7 3-4-2 2-2zM212 91l-1 2-5 1 3-2 0-1z',
  UAE: 'M240 80l-5 0-8-3-4 2-2-3-11-1-8-19-2-14-4-6-5-4-11-2-6 2-5 3-9 2-6 7-4-1-11 8-8 1-11-6-16-1-5-4-2-3-13-6-9-6-6-10-12-6-13-2-8-8-36 0 0 43 2 3-2-1 0 7 3 2 0 3-2 7-1-1 0 9 5 9 5 5 2 11 7 10 1-4-2-18 8-17 8-5 8 8 0 4-2 8 3 16-6 12-4 2 4 1 0 1-3 6 6 2 2-1 2 2 3 0 2 8 8 2 16-6 37 3 14-7 8-14 13-10 12-15 12-10 6-13 4-1 2-4 2 1 0 7-1 10-2 5 1 2 1 18 8 18 8 10 10 7 11 3 15 3 6 2 0 97-240 0 0-240 240 0zM93 125l-4-1 6-4 1 1zM176 39l-7 7-3-1-12 5-3 0-1-3 14-5-1-4 5 1 8-3 2 2zM110 128l0 1-3 0-5-1 6-3zM14 71l-1 3-3-6 0-7 3-2 2 4z',
};
/**
 * These outlines lie on top of the land with the same key and must use the same projection and
 * scale. Earth reads both tables with one view, so a view that is added to one table needs an
 * entry in the other.
 */
const marketPaths = {
  globe:
    'M129 126l-5 1-4 3-7-1-1 2-3-7-3-2-1-6-2-1-3-8-1 0 1-2 1 0 3-1 1-1-2-2 4-1 5 2 4 4 6 1 1 2 3 2 0 3 4 4 5 0 1 2-1 4zM136 112l1 2-1 0 0 1-1 1 0 2-5 0-2-2 4 0 4-4z',
  KSA: 'M98 186l0-1 1 1 0 1-2-1-1-1 0-2zM183 164l-25 5-7 4-7 9-2 2-2 0-2-3-10 0-3-1-11 1-4-2-2 1 0 6-4 3-4-9-4-4-5-8-3-9-9-6-4-6-2-8 1-6-4-11-5-4-3-1-2-5 0-1 0-3-14-26-5 0 4-12 8 2 6-5 6-1 1-3 3-2-7-9 17-5 9 2 13 8 20 17 21 2 2 4 6 0 3 7 4 2 1 3 7 4-2 0 2 3 0 2-1 0 4 9 4 4 4 0-1 3 2 0 0 2 9 10 21 1 0-1 4 6-4 19z',
  UAE: 'M180 80l1 2 2 19-10 8-3-4 2-1-1-2-4 0-2 3 0 12 1 5-2 3 5 1 2 5-13 2-2 2 2 4-10 25 0 11-2 3-76-11-29-39 0-5 1-1 2 2 3 0 1 6 3 3 10 0 12-5 37 3 14-7 8-14 13-10 12-15 12-10 4-9 3 1-1 11 3 2zM179 93l0-2-1 0-1 3zM93 125l-2 0-2-1 4-2 2-2 1 1zM110 128l0 1-3 0-5-1 6-3zM126 119l-1 1-3-2 2-1z',
};

/**
 * This is the size of the view box for which the outlines were drawn. Another value would shift
 * the disc's centre without moving the land.
 */
const SIZE = 240;
const CENTRE = { cx: SIZE / 2, cy: SIZE / 2 };
/**
 * The halo is 7 wider than the disc, so it reaches 119 of the 120 units between the centre and the
 * edge of the view box. A radius above 113 would cut it off.
 */
const RADIUS = 112;

/** A map pin with a clinic's cross. Its tip is at `x` and `y`. */
const ClinicPin = ({ x, y, scale = 1 }: { x: number; y: number; scale?: number }) => (
  <G x={x} y={y} scale={scale}>
    <Ellipse cy={0.5} rx={4.5} ry={1.8} fill={neutral.black} opacity={0.25} />
    <Path
      d="M0 0C-2.500-4-10-9.500-10-17a10 10 0 0 1 20 0C10-9.500 2.500-4 0 0Z"
      fill={orange._700}
      stroke={neutral.white}
    />
    <Path d="M0-22v10M-5-17H5" stroke={neutral.white} strokeWidth={3.2} strokeLinecap="round" />
  </G>
);

/** The earth, with the markets in the brand's colours. */
function Earth({
  view,
  children,
  ...rest
}: PropsWithChildren<PictureProps & { view: keyof typeof landPaths }>) {
  // The prefix for the ids of the sea, the market and the edge. It keeps the references of one
  // picture apart from those of another that is shown at the same time.
  const id = useId();
  // The order of the layers matters. The opaque white disc hides the halo's inner part, which
  // would otherwise tint the translucent sea. Land and market are clipped to the disc, because the
  // outlines run on to the corners of the view box: 240, 0 is about 170 from the centre, but the
  // radius is 112. The children come after the clipped group, so the disc's edge doesn't cut them.
  // The market's stroke is thinner on the globe, where 2.5 would swell the small outline.
  return (
    <Drawing viewBoxSize={[SIZE, SIZE]} {...rest}>
      <Defs>
        <RadialGradient id={`${id}sea`} cx="36%" cy="28%" r="80%">
          <Stop offset={0} stopColor={teal._700} stopOpacity={0.12} />
          <Stop offset={0.6} stopColor={teal._700} stopOpacity={0.24} />
          <Stop offset={1} stopColor={teal._700} stopOpacity={0.5} />
        </RadialGradient>
        <LinearGradient id={`${id}market`} x1={0} y1={0} x2={0.6} y2={1}>
          <Stop offset={0} stopColor={teal._700} />
          <Stop offset={0.7} stopColor={green._700} />
        </LinearGradient>
        <ClipPath id={`${id}edge`}>
          <Circle {...CENTRE} r={RADIUS} />
        </ClipPath>
      </Defs>
      <Circle {...CENTRE} r={RADIUS + 7} fill={green.medium} opacity={0.5} />
      <Circle {...CENTRE} r={RADIUS} fill={neutral.white} />
      <Circle {...CENTRE} r={RADIUS} fill={`url(#${id}sea)`} />
      <G clipPath={`url(#${id}edge)`}>
        <Path d={landPaths[view]} fill={neutral.white} />
        <Path
          d={marketPaths[view]}
          fill={`url(#${id}market)`}
          stroke={`url(#${id}market)`}
          strokeWidth={view === 'globe' ? 0.6 : 2.5}
          strokeLinejoin="round"
        />
      </G>
      {children}
    </Drawing>
  );
}

/**
 * The globe has no pins of its own.
 */
export const Globe: Picture = props => <Earth view="globe" {...props} />;

/**
 * Each pin stands with its tip on the given point and grows upwards from there. The middle one is
 * 27 high before scaling, so at 1.25 it reaches from y 115 up to about 81. It is 25 wide and ends
 * near x 150, just before the last pin begins at 154.
 */
export const SaudiArabia: Picture = props => (
  <Earth view="KSA" {...props}>
    <ClinicPin x={75} y={142} />
    <ClinicPin x={137} y={115} scale={1.25} />
    <ClinicPin x={164} y={98} />
  </Earth>
);

/**
 * The pins are close together here: the second has its tip at y 92, and the third begins at about
 * y 97. Later pins are painted over earlier ones, so moving one can cover its neighbour.
 */
export const Emirates: Picture = props => (
  <Earth view="UAE" {...props}>
    <ClinicPin x={124} y={114} scale={1.25} />
    <ClinicPin x={151} y={92} />
    <ClinicPin x={164} y={124} />
  </Earth>
);
