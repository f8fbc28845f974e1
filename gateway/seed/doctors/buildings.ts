import { gold, green, neutral, orange, teal } from '../../../src/base/theme/colors.ts';
import { clinics } from './clinics.ts';

const skies = [teal._50, gold._50, green.medium, orange._50];
const walls = [green._700, teal._700, teal._900, green._700];

const box = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;

const windows = (x: number, y: number, columns: number, rows: number) =>
  Array.from({ length: columns * rows }, (_, index) =>
    box(
      x + (index % columns) * 32,
      y + Math.floor(index / columns) * 36,
      18,
      22,
      neutral.white,
      'rx="3" opacity=".8"',
    ),
  ).join('');

const cross = (x: number, y: number, size: number) =>
  box(x - size / 6, y - size / 2, size / 3, size, neutral.white, 'rx="2"') +
  box(x - size / 2, y - size / 6, size, size / 3, neutral.white, 'rx="2"');

const tree = (x: number) =>
  box(x - 3, 290, 6, 50, gold._800) +
  `<circle cx="${x}" cy="280" r="26" fill="${green._700}" opacity=".55"/>`;

/** The picture of a clinic's building. Hospitals are taller. */
export function clinicPicture(id: string) {
  const clinic = clinics.find(candidate => candidate.id === id);
  if (!clinic) return undefined;
  const variant = Number(id) % 4;
  const wall = walls[variant]!;
  const building =
    clinic.kind === 'Hospital'
      ? box(290, 170, 220, 170, wall, 'rx="6" opacity=".7"') +
        box(345, 90, 110, 250, wall, 'rx="6"') +
        windows(304, 190, 1, 4) +
        windows(478, 190, 1, 4) +
        windows(359, 180, 3, 3) +
        cross(400, 130, 44)
      : box(310, 200, 180, 140, wall, 'rx="6"') +
        windows(328, 262, 1, 1) +
        windows(454, 262, 1, 1) +
        cross(400, 232, 34);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 800 400" preserveAspectRatio="xMidYMid slice">
    ${box(0, 0, 800, 400, skies[variant]!)}<circle cx="${300 + variant * 60}" cy="90" r="46" fill="${neutral.white}" opacity=".7"/>
    ${[140, 230, 560, 660].map(tree).join('')}${building}${box(380, 286, 40, 54, neutral.white, 'rx="3"')}
    ${box(0, 340, 800, 60, green.off)}</svg>`;
}
