/** A picture in the catalogue. Some records contain it in `asset`. */
export interface Asset {
  source?: string;
  asset?: { source?: string };
}

/** The URL of the first picture. */
export const firstPicture = (assets?: readonly Asset[]) => assets?.[0]?.asset?.source ?? assets?.[0]?.source;
