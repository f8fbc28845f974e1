/** A picture of the catalogue. Some records have it in a record of its own. */
export interface Asset {
  source?: string;
  asset?: { source?: string };
}

/** The address of the first one. */
export const firstPicture = (assets?: readonly Asset[]) => assets?.[0]?.asset?.source ?? assets?.[0]?.source;
