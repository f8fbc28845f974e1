/*
 * Draws half-length people from shared parts, for scenes to place at any point and size. Every
 * figure uses the same coordinates: the chin is near the origin, the face lies above it, and the
 * body reaches down to y 50. `Person` looks up a finished figure and moves and scales it as a
 * whole. Within a figure the order of the parts decides what lies in front, so hair or cloth may
 * come both before and after the face.
 */
import type { ReactNode } from 'react';
import { Circle, G, Path } from 'react-native-svg';
import { figure, forest, gold, green, navy, neutral, teal } from '@/common/theme/ramps';

/** Shoulders and chest, from the neck down. */
const Body = ({ color }: { color: string }) => (
  <Path
    d="M-34 47C-34 21-24 10-8 7H8c16 3 26 14 26 40 0 2-1 3-3 3h-62c-2 0-3-1-3-3Z"
    fill={color}
    stroke={neutral._100}
    strokeWidth={color === neutral.white ? 1 : 0}
  />
);

/**
 * The neck comes first and runs down over the collar of `Body`, so a figure needs its body painted
 * before its face. The faint shadow lies between neck and head, and the head then covers its upper
 * part. The head ends at y 2, which is why the chin sits almost on the origin.
 */
const Face = ({ skin }: { skin: string }) => (
  <>
    <Path d="M-6-6H6V7c0 8-12 8-12 0Z" fill={skin} />
    <Path d="M-6-1c3 3 9 3 12 0v5C3 7-3 7-6 4Z" fill={neutral.black} opacity={0.1} />
    <Path d="M-13-17a13 14 0 0 1 26 0v5c0 9-6 14-13 14S-13-3-13-12Z" fill={skin} />
    <Circle cx={-5} cy={-12} r={1.3} fill={figure.hair} />
    <Circle cx={5} cy={-12} r={1.3} fill={figure.hair} />
    <Path
      d="M-4-5.500c2 2.400 6 2.400 8 0"
      fill="none"
      stroke={figure.hair}
      strokeWidth={1.3}
      strokeLinecap="round"
    />
  </>
);

/**
 * `satisfies` checks the values but keeps the exact keys, so `who` accepts just these names; a
 * `Record<string, ReactNode>` annotation would let any string through. The beard of `man` hides
 * the mouth that `Face` draws, so a second one in the skin colour follows it. The scarf of `woman`
 * and the hair of `girl` have a part behind the face and a part over it; moving either across
 * `Face` would cover the features or lose the fringe.
 */
const people = {
  man: (
    <>
      <Body color={neutral.white} />
      <Path
        d="M-17-19c-2 14-4 24-12 33 4 3 10 4 15 3l3-12h22l3 12c5 1 11 0 15-3-8-9-10-19-12-33Z"
        fill={neutral._50}
      />
      <Face skin={figure.tan} />
      <Path
        d="M-13-12c1 4 3 5 5 5 2-2 14-2 16 0 2 0 4-1 5-5v2c0 8-6 12.500-13 12.500S-13-2-13-10Z"
        fill={figure.hair}
      />
      <Path
        d="M-4-4.500c2 1.800 6 1.800 8 0"
        fill="none"
        stroke={figure.tan}
        strokeWidth={1.4}
        strokeLinecap="round"
      />
      <Path d="M-17-16c-1-12 5-20 17-20s18 8 17 20c-4-6-9-8-17-8s-13 2-17 8Z" fill={neutral._25} />
      <Path
        d="M-16.500-24.500c9-4.500 24-4.500 33 0M-16-21c9-4.500 23-4.500 32 0"
        fill="none"
        stroke={figure.hair}
        strokeWidth={2.4}
      />
      <Path d="M0 12v20" stroke={neutral._100} strokeWidth={1.4} strokeLinecap="round" />
    </>
  ),
  woman: (
    <>
      <Body color={navy._950} />
      <Path
        d="M-19-15c0-13 7-21 19-21s19 8 19 21c0 12 2 20 9 28-8 9-18 12-28 12S-20 22-28 13c7-8 9-16 9-28Z"
        fill={teal._700}
      />
      <Face skin={figure.fair} />
      <Path d="M-14-17c0-9 5-14 14-14s14 5 14 14c-3-6-8-8-14-8s-11 2-14 8Z" fill={teal._700} />
      <Path d="M-14-8c2 8 8 11 14 11S12 0 14-8l5 14c-6 7-12 9-19 9S-13 13-19 6Z" fill={teal._700} />
      <Path
        d="M-19 8c10 8 24 8 36 1"
        fill="none"
        stroke={neutral.white}
        strokeWidth={1.4}
        strokeLinecap="round"
        opacity={0.3}
      />
    </>
  ),
  boy: (
    <>
      <Body color={green._700} />
      <Face skin={figure.tan} />
      <Path
        d="M-14-13c-3-14 4-21 14-21 11 0 17 7 14 21-2-5-3-7-5-9-6 2-12 1-16-2-3 3-5 6-7 11Z"
        fill={figure.hair}
      />
    </>
  ),
  girl: (
    <>
      <Path d="M-17-14c0-14 7-20 17-20s17 6 17 20c0 10 1 16 3 22H-20c2-6 3-12 3-22Z" fill={figure.hair} />
      <Body color={gold._800} />
      <Face skin={figure.fair} />
      <Path d="M-14-13c-2-13 4-20 14-20s16 7 14 20c-2-6-6-10-10-12-5 5-11 7-18 12Z" fill={figure.hair} />
    </>
  ),
  doctor: (
    <>
      <Body color={neutral.white} />
      <Path d="M-9 7 0 27 9 7Z" fill={green._700} />
      <Face skin={figure.tan} />
      <Path
        d="M-14-13c-3-14 4-21 14-21 11 0 17 7 14 21-2-5-3-7-5-9-6 2-12 1-16-2-3 3-5 6-7 11Z"
        fill={figure.hair}
      />
      <Path
        d="M-9.500 7 0 28 9.500 7M0 28v21"
        fill="none"
        stroke={neutral._100}
        strokeWidth={1.5}
        strokeLinejoin="round"
      />
      <Path
        d="M-15 10c-2 12 2 18 6 18M15 10c2 8 1 14 0 19"
        fill="none"
        stroke={forest}
        strokeWidth={2}
        strokeLinecap="round"
      />
      <Circle cx={15} cy={32} r={3.4} fill={forest} />
    </>
  ),
} satisfies Record<string, ReactNode>;

/** A person down to the chest; the chin stands at the given point. */
export const Person = ({
  x,
  y,
  scale = 1,
  who,
}: {
  /**
   * Where the chin goes, in the coordinates of the surrounding drawing.
   */
  x: number;
  y: number;
  /**
   * Grows the figure around its chin, which stays in place. The shoulders reach 34 to each side,
   * so at x 196 and scale 2.2 they span about 121 to 271.
   */
  scale?: number;
  who: keyof typeof people;
}) => (
  <G x={x} y={y} scale={scale}>
    {people[who]}
  </G>
);
