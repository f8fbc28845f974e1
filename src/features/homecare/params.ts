import type { HomecareItem } from './data/services';

/** A service, or a package of them. */
export interface ServiceDetailsParams {
  HISId: string | number;
  title?: string;
  /** The service was found by the global search. Links contain the text "true". */
  fromGlobalSearch?: boolean | string;
  /** The text with which the service was found. */
  search?: string;
}

/** A list of services and packages: those of a category, what a search has found, or what an editor has put together. */
export interface ServiceListParams {
  /** The name of a category, or "all services" or "all packages". */
  title?: string;
  /** Shown at the top instead of the title. */
  headerTitle?: string;
  /** "Services" or "Packages", if the list contains only these. */
  type?: string;
  categoryId?: string;
  search?: string;
  fromGlobalSearch?: boolean | string;
  /** The list itself, if it is known already. */
  data?: readonly HomecareItem[];
}
