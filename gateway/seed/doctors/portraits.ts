import { figures } from '../../../src/base/pictures/figures.ts';
import {
  complexions,
  figure,
  gold,
  green,
  navy,
  neutral,
  orange,
  teal,
  wine,
} from '../../../src/base/theme/colors.ts';
import { toSvgPaths } from '../../drawings.ts';
import { careStaff } from '../homecare/staff.ts';
import { doctors } from './doctors.ts';

const backgrounds = [green.medium, teal._50, gold._50, orange._50];
const scarves = [teal._700, wine, navy._950, green._700];

/** Replaces the colours of a drawing. */
const replaceColours = (drawing: string, colours: Record<string, string>) =>
  Object.entries(colours).reduce((text, [from, to]) => text.replaceAll(`"${from}"`, `"${to}"`), drawing);

/** Home care staff have portraits, too. */
function findCarer(id: string) {
  const carer = careStaff.find(candidate => candidate.id === id);
  return carer && { gender: carer.gender.en.toLowerCase(), languages: [] as string[] };
}

/** The portrait of a doctor or a carer. The same id always has the same portrait. */
export function doctorPortrait(id: string) {
  const doctor = doctors.find(candidate => candidate.id === id) ?? findCarer(id);
  if (!doctor) return undefined;
  const number = Number(id.replace(/\D/g, ''));
  const pick = <T>(options: readonly T[], step: number) =>
    options[Math.floor(number / step) % options.length]!;
  const skin = pick(complexions.skins, doctor.languages.includes('Arabic') ? 5 : 1);
  const colours = { [figure.tan]: skin, [figure.fair]: skin, [figure.hair]: pick(complexions.hairs, 2) };
  const isVeiled = doctor.languages[0] === 'Arabic';
  const [shapes, coat] =
    doctor.gender === 'male'
      ? [figures.doctor, {}]
      : isVeiled
        ? [figures.woman, { [navy._950]: neutral.white, [teal._700]: pick(scarves, 1) }]
        : [figures.girl, { [gold._800]: neutral.white, [neutral.white]: green._700 }];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><path fill="${pick(backgrounds, 1)}" d="M0 0h120v120H0z"/>
    <g transform="translate(60 72) scale(1.15)">${replaceColours(toSvgPaths(shapes), { ...coat, ...colours })}</g></svg>`;
}
