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
 * The parts of a day for which patients can book care at home.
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
  /** The services of a package. */
  services?: readonly HomecareItem[];
}

export const isPackage = (item?: HomecareItem | null) => item?.dataType?.toLowerCase() === DATATYPE.PACKAGES;

/** Whether a service or a package needs a prescription. A package needs one, too, if any of its services does. */
export const RxAvailableOrNot = (item?: HomecareItem | null) =>
  Boolean(item?.isRxNeeded || (isPackage(item) && item!.services?.some(service => service.isRxNeeded)));

/** Whether a service, or any service in a package, needs the patient's consent. The package's own flag is ignored. */
export const consentAvailableOrNot = (item?: HomecareItem | null) =>
  Boolean(isPackage(item) ? item!.services?.some(service => service.isConsentNeeded) : item?.isConsentNeeded);
