import { SEARCH_TYPE } from '@/base/helpers/businessLines';
import { isValidUrl } from '@/base/helpers/links';

/** The modules of the app that have a search, with the prefix of their links and the screen that lists all results. */
const searchModules = [
  { code: SEARCH_TYPE.TELECONSULTATION, linkPrefix: 'doctor-consultation', results: 'TeleSearchView' },
  { code: SEARCH_TYPE.EPHARMACY, linkPrefix: 'online-pharmacy', results: 'EpharmacySearchResult' },
  { code: SEARCH_TYPE.HOMECARE, linkPrefix: 'home-care', results: 'ServiceAndPackageList' },
  { code: SEARCH_TYPE.CAREVIA, linkPrefix: 'carevia', results: 'PackageListing' },
] as const;

/** Finds a module by its code in any case. Returns undefined if the module can't be searched. */
export const getSearchModule = (code?: string) =>
  searchModules.find(module => module.code.toLowerCase() === code?.toLowerCase());

/** Returns the link to a search result. The server sends a path within the module, or a complete URL. */
export const toModuleLink = (path: string, code?: string) =>
  isValidUrl(path) ? path : `${getSearchModule(code)?.linkPrefix ?? ''}${path}`;
