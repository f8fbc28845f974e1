/** The tabs of my packages. */
export const PACKAGE_TYPE = { AT_CLINIC: 'atClinic', AT_HOME: 'atHome' } as const;

/** A package of this hospital system is sold, and paid, at the hospital. */
export const PACKAGE_HIS_SYSTEM_NAME = { TAVRIN: 'Tavrin' } as const;
