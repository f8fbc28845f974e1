import type { HomecareItem } from './data/services';

/** A service, or a package of them. */
export interface ServiceDetailsParams {
  HISId: string | number;
  title?: string;
  /** It was found by the search for everything; links write "true". */
  fromGlobalSearch?: boolean | string;
  /** The words by which it was found. */
  search?: string;
}

/** A list of services and packages: those of a category, what a search has found, or what an editor has put together. */
export interface ServiceListParams {
  /** The name of a category, or "all services" or "all packages". */
  title?: string;
  /** Stands at the top in place of the title. */
  headerTitle?: string;
  /** "Services" or "Packages" where only these are listed. */
  type?: string;
  categoryId?: string;
  search?: string;
  fromGlobalSearch?: boolean | string;
  /** The list itself, where it is there already. */
  data?: readonly HomecareItem[];
}
