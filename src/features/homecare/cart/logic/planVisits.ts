import type { HomecareSlotDate, HomecareSlotGroup } from '../../data/cart';
import { hasNoFreeTime } from '../../logic/getSelectedTime';

/** This many visits are planned one by one. The others are combined into one, if they have a free time in common. */
const SINGLE_VISITS = 2;

export const getCombinableGroups = (groups: readonly HomecareSlotGroup[]) =>
  groups.length > SINGLE_VISITS + 1 ? groups.slice(SINGLE_VISITS) : [];

/** The visits that are to be planned. On the `commonDays` all of `getCombinableGroups` can be done in one visit. */
export function planVisits(
  groups: readonly HomecareSlotGroup[],
  commonDays: HomecareSlotDate[],
): HomecareSlotGroup[] {
  const combinable = getCombinableGroups(groups);
  if (!combinable.length || hasNoFreeTime(commonDays)) return [...groups];
  return [
    ...groups.slice(0, SINGLE_VISITS),
    { services: combinable.flatMap(({ services }) => services), availableDates: commonDays },
  ];
}
