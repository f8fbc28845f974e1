import { account } from './promises/account.ts';
import { appointments } from './promises/appointments.ts';
import { content } from './promises/content.ts';
import { doctors } from './promises/doctors.ts';
import { health } from './promises/health.ts';
import { homecare } from './promises/homecare.ts';
import { loyalty } from './promises/loyalty.ts';
import { packages } from './promises/packages.ts';
import { payment } from './promises/payment.ts';
import { person } from './promises/person.ts';
import { pharmacy } from './promises/pharmacy.ts';
import { places } from './promises/places.ts';
import { programmes } from './promises/programmes.ts';
import { search } from './promises/search.ts';
import { lackingIn } from './promises/asked.ts';
import { keepBy, type Keep, type Promises } from './promises/keep.ts';

const table: Promises = {
  ...account,
  ...appointments,
  ...content,
  ...doctors,
  ...health,
  ...homecare,
  ...loyalty,
  ...packages,
  ...payment,
  ...person,
  ...pharmacy,
  ...places,
  ...programmes,
  ...search,
};

/** A request as the table names it: without its market, the language inside the address and what an id looks like. */
const nameOf = (method: string, address: string) =>
  `${method} ${address
    .replace(/^\/:market\{.*?\}/, '')
    .replace(/\/(en|ar)(?=\/)/, '/:language')
    .replace(/(:\w+)\{.*?\}/g, '$1')}`;

/** What a request leaves out that its service asks for. */
export const askedOf = (method: string, address: string) => lackingIn(nameOf(method, address));

/** What is left of an answer when it keeps to what is promised. Files, pages and outside services promise us nothing. */
export function promisedOf(method: string, address: string): Keep {
  if (!address.startsWith('/:market')) return value => value;
  const name = nameOf(method, address);
  const row = table[name];
  if (row === undefined) throw new Error(`gateway/promises doesn't say what "${name}" answers`);
  return keepBy(row);
}
