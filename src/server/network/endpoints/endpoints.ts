import { account } from './account.ts';
import { emptyBases, type Bases } from './bases.ts';
import { consultation } from './consultation.ts';
import { healthProfile } from './healthProfile.ts';
import { homecare } from './homecare.ts';
import { login } from './login.ts';
import { packages } from './packages.ts';
import { pharmacy } from './pharmacy.ts';
import { rewards } from './rewards.ts';
import { search } from './search.ts';

export const buildEndpoints = (bases: Bases) => ({
  ...bases,
  ...login(bases),
  ...account(bases),
  ...rewards(),
  ...consultation(),
  ...pharmacy(bases),
  ...homecare(),
  ...packages(bases),
  ...healthProfile(),
  ...search(bases),
  API_PARAMS: { GET: 'GET', POST: 'POST', PUT: 'PUT', DELETE: 'DELETE' } as const,
  isThereMobile: true,
});

export type Endpoints = ReturnType<typeof buildEndpoints>;

/** Every server address. Read a member when a request is built, never at import: a change of country refills it. */
export const EndpointConst: Endpoints = buildEndpoints(emptyBases);

/** Moves all members to another section of the environment document; what the section lacks becomes empty. */
export function fillEndpoints(section?: Partial<Bases> | null) {
  Object.assign(EndpointConst, buildEndpoints({ ...emptyBases, ...section }));
}

const contentFiles = new Map([
  ['zeko', 'zeko'],
  ['epharmacy', 'ae'],
  ['teleconsultation', 'at'],
]);

/**
 * The file that holds the content of a business line.
 *
 * @public
 */
export const getJsonUrl = (module: string) =>
  `${EndpointConst.CATEGORY_MENU_DATA_URL}/static/${contentFiles.get(module) ?? 'homecare'}-cms.json`;
