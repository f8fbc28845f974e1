import * as account from './contracts/account.ts';
import { createAnswerFilter, type AnswerFilter, type AnswerFields } from './contracts/answerFilter.ts';
import * as appointments from './contracts/appointments.ts';
import * as content from './contracts/content.ts';
import * as doctors from './contracts/doctors.ts';
import * as health from './contracts/health.ts';
import * as homecare from './contracts/homecare.ts';
import * as loyalty from './contracts/loyalty.ts';
import * as outside from './contracts/outside.ts';
import * as packages from './contracts/packages.ts';
import * as payment from './contracts/payment.ts';
import * as person from './contracts/person.ts';
import * as pharmacy from './contracts/pharmacy.ts';
import * as places from './contracts/places.ts';
import * as programmes from './contracts/programmes.ts';
import { createRequestCheck, type RequiredFields } from './contracts/requestCheck.ts';
import * as search from './contracts/search.ts';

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
const answerRows: AnswerFields = Object.assign({}, ...features.map(feature => feature.answerFields));
const requiredRows: RequiredFields<AnswerFields> = Object.assign(
  {},
  ...features.map(feature => feature.requiredFields),
);

/** The key of a request in the tables: without the market, the language in its path, and the patterns of ids. */
const getRowName = (method: string, address: string) =>
  `${method} ${address
    .replace(/^\/:market\{.*?\}/, '')
    .replace(/\/(en|ar)(?=\/)/, '/:language')
    .replace(/(:\w+)\{.*?\}/g, '$1')}`;

/** Returns the function that lists the required fields missing from a request. */
export const getRequestCheck = (method: string, address: string) =>
  createRequestCheck(requiredRows[getRowName(method, address)]);

/** Returns the function that removes all other fields from an answer. Files, pages and outside services have no table. */
export function getAnswerFilter(method: string, address: string): AnswerFilter {
  if (!address.startsWith('/:market')) return value => value;
  const name = getRowName(method, address);
  const row = answerRows[name];
  if (row === undefined)
    throw new Error(
      `Add a row "${name}" to \`answerFields\` in a file of gateway/contracts, which gateway/contracts.ts has to list.`,
    );
  return createAnswerFilter(row);
}
