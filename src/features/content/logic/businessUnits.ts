import { MODULE } from '@/base/helpers/businessLines';

/** One business unit of the group, such as the pharmacy, from the flag service. */
export interface BusinessUnitEntry {
  /** The title, which also serves as id. */
  title?: string;
  /** The Arabic title. */
  localizedTitle?: string;
  order?: number;
  defaultImage?: string;
  selectedImage?: string;
  selectedColor?: string;
  /** The content page that replaces the current one when the user presses this unit. */
  pageId?: string;
  moduleName?: string;
  businessUnit?: string;
  /** The name in analytics events. */
  businessMapping?: string;
  name?: string;
  /** Opens a new screen. */
  newPage?: boolean;
  linkMobile?: string;
  isInstantGP?: boolean;
}

export const getBusinessUnits = (flag?: unknown): BusinessUnitEntry[] =>
  Object.values(flag ?? {})
    .filter(unit => typeof unit === 'object' && unit !== null)
    .sort((a: BusinessUnitEntry, b: BusinessUnitEntry) => (a.order ?? 0) - (b.order ?? 0));

/**
 * Returns the index of the unit whose page was opened last. The pharmacy is selected if no page was opened yet, or if
 * the last one belongs to the first unit. Returns -1 if no unit fits.
 */
export function getInitialUnitIndex(units: readonly BusinessUnitEntry[], pageId?: string) {
  const lastIndex = pageId ? units.findIndex(unit => unit.pageId === pageId) : 0;
  return lastIndex || units.findIndex(({ moduleName }) => moduleName === MODULE.AE);
}
