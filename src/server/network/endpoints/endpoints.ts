import { account } from './account.ts';
import { emptyBaseUrls, type BaseUrls } from './baseUrls.ts';
import { consultation } from './consultation.ts';
import { healthProfile } from './healthProfile.ts';
import { homecare } from './homecare.ts';
import { login } from './login.ts';
import { packages } from './packages.ts';
import { pharmacy } from './pharmacy.ts';
import { rewards } from './rewards.ts';
import { search } from './search.ts';

export const buildEndpoints = (bases: BaseUrls) => ({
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

/** All server URLs. Read a URL when a request is sent, never at import: a change of country replaces them. */
export const EndpointConst: Endpoints = buildEndpoints(emptyBaseUrls);

/**
 * Replaces all URLs by those of another section of the environment document. URLs that the section lacks become empty.
 */
export function fillEndpoints(section?: Partial<BaseUrls> | null) {
  Object.assign(EndpointConst, buildEndpoints({ ...emptyBaseUrls, ...section }));
}

const contentFiles = new Map([
  ['zeko', 'zeko'],
  ['epharmacy', 'ae'],
  ['teleconsultation', 'at'],
]);

/**
 * The URL of the file with the content of a business line.
 *
 * @public
 */
export const getJsonUrl = (module: string) =>
  `${EndpointConst.CATEGORY_MENU_DATA_URL}/static/${contentFiles.get(module) ?? 'homecare'}-cms.json`;
