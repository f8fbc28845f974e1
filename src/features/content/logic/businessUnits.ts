import { MODULE } from '@/base/helpers/businessLines';

/** One side of the group, as the flag service lists it. */
export interface BusinessUnitEntry {
  /** Tells the units apart. */
  title?: string;
  /** For a layout from right to left. */
  localizedTitle?: string;
  order?: number;
  defaultImage?: string;
  selectedImage?: string;
  selectedColor?: string;
  /** The content page that opens in place of the present one. */
  pageId?: string;
  moduleName?: string;
  businessUnit?: string;
  /** As the reports call it. */
  businessMapping?: string;
  name?: string;
  /** Opens a page of its own. */
  newPage?: boolean;
  linkMobile?: string;
  isInstantGP?: boolean;
}

export const unitsOf = (flag?: unknown): BusinessUnitEntry[] =>
  Object.values(flag ?? {})
    .filter(unit => typeof unit === 'object' && unit !== null)
    .sort((a: BusinessUnitEntry, b: BusinessUnitEntry) => (a.order ?? 0) - (b.order ?? 0));

/** The place of the unit whose page was opened last, else of the pharmacy; -1 when none is meant. */
export function firstSelected(units: readonly BusinessUnitEntry[], pageId?: string) {
  const last = pageId ? units.findIndex(unit => unit.pageId === pageId) : 0;
  return last || units.findIndex(({ moduleName }) => moduleName === MODULE.AE);
}
