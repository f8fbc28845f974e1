import type { HomecareSlotDate, HomecareSlotGroup } from '../../data/cart';

/** So many visits are planned one by one. What is left shares the next one, where it can. */
const ALONE = 2;

export const restOf = (groups: readonly HomecareSlotGroup[]) =>
  groups.length > ALONE + 1 ? groups.slice(ALONE) : [];

/** The visits that are to be planned. `common` are the days on which all of the rest could be done at once. */
export function stepsOf(
  groups: readonly HomecareSlotGroup[],
  common: HomecareSlotDate[],
): HomecareSlotGroup[] {
  const rest = restOf(groups);
  if (!rest.length || !common.length) return [...groups];
  return [
    ...groups.slice(0, ALONE),
    { services: rest.flatMap(({ services }) => services), availableDates: common },
  ];
}
