/** A service, or a package of them. */
export interface ServiceDetailsParams {
  HISId: string | number;
  title?: string;
  /** It was found by the search for everything; links write "true". */
  fromGlobalSearch?: boolean | string;
  /** The words by which it was found. */
  search?: string;
}
