import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { isValidUrl } from '@/base/helpers/links';

/**
 * The sides of the application that can be searched, with the family of their links and the screen for all that was
 * found. One adds its row when it is built.
 */
const searchModules = [
  { code: SEARCH_TYPE.TELECONSULTATION, family: 'doctor-consultation', results: 'TeleSearchView' },
  { code: SEARCH_TYPE.EPHARMACY, family: 'online-pharmacy', results: 'EpharmacySearchResult' },
  { code: SEARCH_TYPE.HOMECARE, family: 'home-care', results: 'ServiceAndPackageList' },
  { code: SEARCH_TYPE.CAREVIA, family: 'carevia', results: 'PackageListing' },
] as const;

/** Codes come in any case. Nothing for a side that isn't there. */
export const moduleOf = (code?: string) =>
  searchModules.find(module => module.code.toLowerCase() === code?.toLowerCase());

/** The link to something that was found. The path stands in it as it came. */
export const toModuleLink = (path: string, code?: string) =>
  isValidUrl(path) ? path : `${moduleOf(code)?.family ?? ''}${path}`;
