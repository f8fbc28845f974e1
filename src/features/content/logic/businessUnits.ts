import { MODULE } from '@/base/helpers/businessLines';

/** One business unit of the group, such as the pharmacy, from the flag service. */
export interface BusinessUnitEntry {
  /** The title, which also serves as id. */
  title?: string;
  /** The title for Arabic. */
  localizedTitle?: string;
  order?: number;
  defaultImage?: string;
  selectedImage?: string;
  selectedColor?: string;
  /** The content page that replaces the present one. */
  pageId?: string;
  moduleName?: string;
  businessUnit?: string;
  /** The name in reports. */
  businessMapping?: string;
  name?: string;
  /** Opens a new screen. */
  newPage?: boolean;
  linkMobile?: string;
  isInstantGP?: boolean;
}

export const unitsOf = (flag?: unknown): BusinessUnitEntry[] =>
  Object.values(flag ?? {})
    .filter(unit => typeof unit === 'object' && unit !== null)
    .sort((a: BusinessUnitEntry, b: BusinessUnitEntry) => (a.order ?? 0) - (b.order ?? 0));

/** The index of the unit whose page was opened last, else that of the pharmacy; -1 if there is neither. */
export function firstSelected(units: readonly BusinessUnitEntry[], pageId?: string) {
  const last = pageId ? units.findIndex(unit => unit.pageId === pageId) : 0;
  return last || units.findIndex(({ moduleName }) => moduleName === MODULE.AE);
}
