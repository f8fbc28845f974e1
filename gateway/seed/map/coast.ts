import { KM_PER_DEGREE } from './districts.ts';

export type Point = [longitude: number, latitude: number];

/** Points on a circle, from one angle to another. The angles are counted from the east, in degrees. */
function arc([longitude, latitude]: Point, km: number, startAngle: number, endAngle: number): Point[] {
  const steps = 24;
  return Array.from({ length: steps + 1 }, (_, step) => {
    const angle = ((startAngle + ((endAngle - startAngle) * step) / steps) * Math.PI) / 180;
    const [east, north] = [
      (km * Math.cos(angle)) / Math.cos((latitude * Math.PI) / 180),
      km * Math.sin(angle),
    ];
    return [longitude + east / KM_PER_DEGREE, latitude + north / KM_PER_DEGREE];
  });
}

const palm: Point = [55.133, 25.119];

/** Land that the atlas lacks or draws too small: islands and reclaimed land. */
export const landAreas: Point[][] = [
  // Abu Dhabi's main island.
  [
    [54.312, 24.464],
    [54.333, 24.482],
    [54.355, 24.496],
    [54.37, 24.506],
    [54.378, 24.52],
    [54.392, 24.522],
    [54.39, 24.5],
    [54.398, 24.484],
    [54.415, 24.471],
    [54.452, 24.453],
    [54.478, 24.436],
    [54.494, 24.418],
    [54.488, 24.408],
    [54.44, 24.417],
    [54.38, 24.431],
    [54.345, 24.435],
    [54.318, 24.443],
  ],
  // Al Hudayriyat.
  [
    [54.312, 24.423],
    [54.345, 24.424],
    [54.372, 24.412],
    [54.362, 24.385],
    [54.335, 24.37],
    [54.306, 24.398],
  ],
  // Al Reem.
  [
    [54.397, 24.505],
    [54.408, 24.515],
    [54.428, 24.508],
    [54.442, 24.491],
    [54.436, 24.477],
    [54.422, 24.476],
    [54.405, 24.488],
  ],
  // Saadiyat.
  [
    [54.402, 24.532],
    [54.418, 24.546],
    [54.448, 24.56],
    [54.478, 24.57],
    [54.486, 24.55],
    [54.462, 24.532],
    [54.43, 24.522],
  ],
  // Dubai's beaches, from the Marina to the mouth of the Creek, and its western bank.
  [
    [55.095, 25.035],
    [55.118, 25.068],
    [55.132, 25.086],
    [55.155, 25.107],
    [55.178, 25.142],
    [55.198, 25.17],
    [55.22, 25.203],
    [55.243, 25.228],
    [55.262, 25.25],
    [55.268, 25.274],
    [55.287, 25.27],
    [55.302, 25.259],
    [55.318, 25.246],
    [55.3255, 25.234],
    [55.326, 25.222],
    [55.315, 25.205],
    [55.29, 25.19],
    [55.2, 25.1],
  ],
  // The Palm: its trunk, its leaves, and the breakwater around them.
  [
    [55.149, 25.1],
    [55.137, 25.114],
    [55.143, 25.118],
    [55.156, 25.107],
  ],
  arc(palm, 1.6, 0, 360),
  [...arc(palm, 2.4, 20, 250), ...arc(palm, 2.05, 250, 20)],
];
