import * as account from './promises/account.ts';
import * as appointments from './promises/appointments.ts';
import * as content from './promises/content.ts';
import * as doctors from './promises/doctors.ts';
import * as health from './promises/health.ts';
import * as homecare from './promises/homecare.ts';
import * as loyalty from './promises/loyalty.ts';
import * as outside from './promises/outside.ts';
import * as packages from './promises/packages.ts';
import * as payment from './promises/payment.ts';
import * as person from './promises/person.ts';
import * as pharmacy from './promises/pharmacy.ts';
import * as places from './promises/places.ts';
import * as programmes from './promises/programmes.ts';
import * as search from './promises/search.ts';
import { keepBy, type Keep, type Promises } from './promises/keep.ts';
import { lacksOf, type Asked } from './promises/lacks.ts';

const features = [
  account,
  appointments,
  content,
  doctors,
  health,
  homecare,
  loyalty,
  outside,
  packages,
  payment,
  person,
  pharmacy,
  places,
  programmes,
  search,
];
const answers: Promises = Object.assign({}, ...features.map(feature => feature.answers));
const asks: Asked<Promises> = Object.assign({}, ...features.map(feature => feature.asks));

/** A request as the table names it: without its market, the language inside the address and what an id looks like. */
const nameOf = (method: string, address: string) =>
  `${method} ${address
    .replace(/^\/:market\{.*?\}/, '')
    .replace(/\/(en|ar)(?=\/)/, '/:language')
    .replace(/(:\w+)\{.*?\}/g, '$1')}`;

/** What a request leaves out that its service asks for. */
export const askedOf = (method: string, address: string) => lacksOf(asks[nameOf(method, address)]);

/** What is left of an answer when it keeps to what is promised. Files, pages and outside services promise us nothing. */
export function promisedOf(method: string, address: string): Keep {
  if (!address.startsWith('/:market')) return value => value;
  const name = nameOf(method, address);
  const row = answers[name];
  if (row === undefined) throw new Error(`gateway/promises doesn't say what "${name}" answers`);
  return keepBy(row);
}
