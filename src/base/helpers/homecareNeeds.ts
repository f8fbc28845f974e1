export const DATATYPE = {
  SERVICES: 'services',
  PACKAGES: 'packages',
  SERVICE_PACKAGES: 'services_packages',
  SERVICE_DETAIL: 'services_detail',
} as const;

/** @public */
export const CAROUSALTYPE = { HORIZONTAL: 'HORIZONTAL', VERTICLE: 'VERTICLE' } as const;

/** @public */
export const PAGE = { MYDOCTOR: 'MYDOCTOR' } as const;

/**
 * The parts of a day in which somebody can come.
 *
 * @public
 */
export const SLOTTIME = {
  MORNING: 'MORNING',
  AFTERNOON: 'AFTERNOON',
  EVENING: 'EVENING',
  NIGHT: 'NIGHT',
} as const;

interface HomecareItem {
  dataType?: string;
  isRxNeeded?: boolean;
  isConsentNeeded?: boolean;
  /** Those of a package. */
  services?: readonly HomecareItem[];
}

export const isPackage = (item?: HomecareItem | null) => item?.dataType?.toLowerCase() === DATATYPE.PACKAGES;

/** Whether a service needs a prescription, or a package or any service in it. */
export const RxAvailableOrNot = (item?: HomecareItem | null) =>
  Boolean(item?.isRxNeeded || (isPackage(item) && item!.services?.some(service => service.isRxNeeded)));

/** Whether a service needs the patient's consent, or any service in a package; the package itself has no say. */
export const consentAvailableOrNot = (item?: HomecareItem | null) =>
  Boolean(isPackage(item) ? item!.services?.some(service => service.isConsentNeeded) : item?.isConsentNeeded);
