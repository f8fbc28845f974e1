// Import this by its relative path with the extension, and without React: the gateway uses these drawings, too.
import { figure, forest, gold, green, navy, neutral, teal } from '../theme/colors.ts';

/** An SVG path with its colours, which can be drawn by the app and by the gateway. */
export interface Shape {
  /**
   * Path data in the figure's own units, where y grows downwards and the head therefore has
   * negative values.
   */
  d: string;
  /**
   * SVG fills a path with black when this is absent, so shapes that consist only of a line need
   * 'none'.
   */
  fill?: string;
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: 'round';
  strokeLinejoin?: 'round';
  opacity?: number;
}

/**
 * Creates an open line with round ends. The fill is 'none', because a curve such as the smile
 * would otherwise be filled between its ends.
 */
const createLine = (d: string, stroke: string, strokeWidth = 1.3, opacity?: number): Shape => ({
  d,
  fill: 'none',
  stroke,
  strokeWidth,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
  opacity,
});

/**
 * Builds an ellipse from two half arcs, since a single arc that ends where it starts draws
 * nothing. For -5, -13, 1.5, 1.9 it starts at -6.5, -13, goes 3 to the right and then 3 back. Each
 * result starts with an absolute move and is closed, so two of them can be joined into one path,
 * as for a pair of eyes.
 */
const createOval = (x: number, y: number, rx: number, ry = rx) =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/**
 * Reaches from -36 to 36 and down to y 50. The neck ends at y 15, below the collar at y 8, so it
 * has to be painted after the clothes.
 */
const SHOULDERS_PATH = 'M-36 47C-36 25-27 15-14 11L-7 8H7l7 3c13 4 22 14 22 36 0 2-1 3-3 3h-66c-2 0-3-1-3-3Z';

/** Eyes, brows, nose, cheeks and a smile. */
const createFaceFeatures = (brows: string): Shape[] => [
  { d: createOval(-8, -7.5, 2.8, 2) + createOval(8, -7.5, 2.8, 2), fill: figure.blush, opacity: 0.3 },
  { d: createOval(-5, -13, 1.5, 1.9) + createOval(5, -13, 1.5, 1.9), fill: figure.hair },
  createLine(
    'M-7.800-17.800c1.500-1.300 3.800-1.400 5.300-.5M7.800-17.800c-1.500-1.300-3.800-1.400-5.300-.5',
    brows,
    1.2,
  ),
  createLine('M.4-12c.9 2 1.500 3.500.9 4.100-.5.5-1.500.5-2.200.3', neutral.black, 0.9, 0.28),
  createLine('M-4.200-3.800c2.400 2.600 6 2.600 8.400 0', figure.lips, 1.4),
];

const createFace = (skin: string): Shape => ({
  d: 'M-14-20c0-9 5.500-14.500 14-14.500S14-29 14-20v6.500C14-4 8 3 0 3S-14-4-14-13.500Z',
  fill: skin,
});

/**
 * The second shape is the chin's shadow. It ends at about y 5.5 and the face at y 3, so only a
 * narrow strip stays visible once the face is painted on top.
 */
const createNeck = (skin: string): Shape[] => [
  { d: 'M-6.500-8h13V7.500C6.500 12 3.500 15 0 15s-6.500-3-6.500-7.500Z', fill: skin },
  { d: 'M-6.500-2.500c4 5 9 5 13 0v5c-4 4-9 4-13 0Z', fill: neutral.black, opacity: 0.12 },
];

/**
 * The ears are centred on the sides of the face, at -14 and 14, so the face must come after them
 * to cover their inner halves.
 */
const createHead = (skin: string): Shape[] => [
  ...createNeck(skin),
  { d: createOval(-14, -12, 2.4, 3.4) + createOval(14, -12, 2.4, 3.4), fill: skin },
  createFace(skin),
];

/** The white coat has a border, so that it is visible on a light background. */
const whiteCoat: Shape = { d: SHOULDERS_PATH, fill: neutral.white, stroke: neutral._100, strokeWidth: 0.8 };

/**
 * The boy and the doctor share this shape, so a change affects both. It goes after the face,
 * because it overlaps the forehead.
 */
const shortHair: Shape = {
  d: 'M-14.500-14c-3.500-13 2-22.500 12-23 9-3.500 20.500 2.500 18 16-.4 3-.8 5-1.500 7-.8-4-1.700-6.500-3.500-9-6 2-13 1.500-18-2-3.500 3-5.500 6.500-7 11Z',
  fill: figure.hair,
};

/**
 * The list is in painting order. The cloth behind the head comes before the neck, and the part
 * over the forehead comes after the face. The beard covers the smile from the face's features, so
 * a white one is drawn on top of it.
 */
const man: Shape[] = [
  whiteCoat,
  createLine('M0 16v26M-4 15 0 18l4-3', neutral._100, 1.4),
  {
    d: 'M-18-20c-1 16-4 26-11 36 6 4 13 5 18 4l3-14H8l3 14c5 1 12 0 18-4-7-10-10-20-11-36Z',
    fill: neutral._50,
  },
  ...createNeck(figure.tan),
  createFace(figure.tan),
  ...createFaceFeatures(figure.hair),
  {
    d: 'M-14-13C-14-3-8 4 0 4s14-7 14-17c-.6 3.600-1.800 6-3.600 7-2.200-1.800-6-2.400-10.400-2.400s-8.200.6-10.400 2.400c-1.800-1-3-3.400-3.600-7Z',
    fill: figure.hair,
  },
  createLine('M-3.600-4.200c2 1.900 5.200 1.900 7.200 0', neutral.white, 1.8),
  {
    d: 'M-18-14c-2-15 5-24 18-24s20 9 18 24c-1.500-5-3.500-8-6-10-7-2-17-2-24 0-2.500 2-4.500 5-6 10Z',
    fill: neutral.white,
  },
  createLine(
    'M-16.500-25.500c9.500-4.800 23.500-4.800 33 0M-17-21.800c9.500-4.500 24.500-4.500 34 0',
    figure.hair,
    2.4,
  ),
];

/**
 * The scarf is painted over the shoulders and the face over the scarf, so this figure needs no
 * neck or ears. Its face is a separate, slightly narrower shape: 25 wide instead of 28.
 */
const woman: Shape[] = [
  { d: SHOULDERS_PATH, fill: navy._950 },
  {
    d: 'M0-38c12 0 19 9 19 23 0 11 2 18 9 27-7 8-17 12-28 12S-21 20-28 12c7-9 9-16 9-27 0-14 7-23 19-23Z',
    fill: teal._700,
  },
  {
    d: 'M0-32c7.500 0 12.500 5 12.500 13.500v5C12.500-4 7 1.500 0 1.500s-12.500-5.500-12.500-15v-5C-12.500-27-7.500-32 0-32Z',
    fill: figure.fair,
  },
  ...createFaceFeatures(figure.hair),
  createLine(
    'M-12.300-20c1.500-7.500 6-11.300 12.300-11.300s10.800 3.800 12.300 11.300',
    neutral.black,
    2,
    0.12,
  ),
  createLine('M-14-3c3 8 9 11.500 17 11.500 7 0 12-3 16-8M-20 12c10 8 24 9 36 2', neutral.white, 1.4, 0.35),
];

const boy: Shape[] = [
  { d: SHOULDERS_PATH, fill: green._700 },
  { d: 'M-7.500 8C-6 15 6 15 7.500 8l4 1.500C9 20-9 20-11.500 9.500Z', fill: forest },
  ...createHead(figure.tan),
  ...createFaceFeatures(figure.hair),
  shortHair,
];

/**
 * The hair has two parts: the long one lies behind the shoulders and the head, and the fringe
 * comes last, over the forehead.
 */
const girl: Shape[] = [
  {
    d: 'M0-38c12 0 18 8 18 21 0 9 1 17 4 24-6 3-38 3-44 0 3-7 4-15 4-24 0-13 6-21 18-21Z',
    fill: figure.hair,
  },
  { d: SHOULDERS_PATH, fill: gold._800 },
  { d: 'M-7.500 8C-6 15 6 15 7.500 8l4 1.500C9 20-9 20-11.500 9.500Z', fill: neutral.white },
  ...createHead(figure.fair),
  ...createFaceFeatures(figure.hair),
  {
    d: 'M-15-12c-2.500-15 4-25 15-25s17.500 10 15 25c-1.500-6.500-4.500-11-9-14-6 5-14 8-18 8.500-1.500 1.500-2.500 3.500-3 5.500Z',
    fill: figure.hair,
  },
];

/**
 * The collar's path appears twice, once as a fill and once as an outline, because createLine never
 * fills. Both copies must stay equal. The right tube ends at 16, 30.5, inside the disc around 16,
 * 33 with radius 3.6, so the two look connected.
 */
const doctor: Shape[] = [
  whiteCoat,
  { d: 'M-10 9 0 30 10 9Z', fill: green._700 },
  ...createHead(figure.tan),
  ...createFaceFeatures(figure.hair),
  shortHair,
  { d: 'M-10 8.500-16.500 20l7 1.500-3 4L0 50l12.500-24.500-3-4 7-1.500L10 8.500 0 31Z', fill: neutral._25 },
  createLine(
    'M-10 8.500-16.500 20l7 1.500-3 4L0 50l12.500-24.500-3-4 7-1.500L10 8.500 0 31Z',
    neutral._100,
    1,
  ),
  createLine('M-12.500 10.500c-4.500 9-3 19 1 23M12.500 10.500c4.500 7 4.500 14 3.500 20', forest, 2),
  { d: createOval(16, 33, 3.6), fill: forest },
  { d: createOval(16, 33, 1.6), fill: neutral._50 },
];

/** Drawings of people from head to chest. The chin is at the origin, and the shoulders are 72 wide. */
export const figures = { man, woman, boy, girl, doctor };
