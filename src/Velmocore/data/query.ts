/** Every pair as it stands, empty values too; "?" alone when there is none. Callers hand over encoded values. */
export const wholeQuery = (params: object = {}) =>
  `?${Object.entries(params)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')}`;
