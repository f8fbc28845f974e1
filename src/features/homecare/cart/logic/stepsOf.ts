import type { HomecareSlotDate, HomecareSlotGroup } from '../../data/cart';

/** How many visits are planned one by one. The others are joined into one, if they have a day in common. */
const ALONE = 2;

export const restOf = (groups: readonly HomecareSlotGroup[]) =>
  groups.length > ALONE + 1 ? groups.slice(ALONE) : [];

/** The visits that are to be planned. `common` are the days on which all of `restOf` can be done at once. */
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
