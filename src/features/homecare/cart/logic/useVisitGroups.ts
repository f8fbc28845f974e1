import { useSelector } from 'react-redux';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { knowAddress } from '@/features/places/shared/knowAddress';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { Coordinates } from '@/platform/position';
import { getIndividualCartSlotEvery, getMainCartSlot, type HomecareSlotGroup } from '../../data/cart';
import { careCartItems, type CareCartItem } from '../../data/cartRecord';
import { getMultipleServiceCategoryDetail } from '../../data/catalogue';
import type { HomecareItem } from '../../data/services';
import { useVisitPlace } from '../../logic/useVisitPlace';
import { useBeingBooked } from './useBeingBooked';

/** A service in the cart, with what the catalogue says of it as soon as that is known. */
export type CareLine = CareCartItem & { details?: HomecareItem };

interface Wanted {
  services: string;
  place: Coordinates;
}

/** What nobody offers stands in no group. A group lists a package by its services. */
const missingIn = (groups: readonly HomecareSlotGroup[], ids: readonly string[]) => {
  const offered = groups.flatMap(({ services }) => services.map(({ id, packageId }) => packageId || id));
  return ids.filter(id => !offered.includes(id));
};

export async function readGroups({ services, place }: Wanted) {
  // Once it is known, all of this is read anew for its place.
  const address = knowAddress();
  address.catch(() => {});
  const groups = await sendRequest(getIndividualCartSlotEvery, { params: { services, ...place } });
  if (missingIn(groups, services.split(',')).length) await address;
  return groups;
}
const readCommonDays = ({ services, place }: Wanted) =>
  sendRequest(getMainCartSlot, { params: { services, ...place } });
const readDetails = ({ services: ids, place }: Wanted) =>
  sendRequest(getMultipleServiceCategoryDetail, { params: { ids, ...place } });

/** What is in the cart, what of it is offered where somebody is, and in how many visits it can be done. */
export function useVisitGroups(patientId?: string) {
  const place = useVisitPlace();
  const all = useSelector(careCartItems);
  const beingBooked = useBeingBooked(patientId);
  const items = beingBooked.others;
  const wantedFor = (chosen: readonly CareCartItem[]) =>
    chosen.length ? { services: chosen.map(({ productId }) => productId).join(), place } : null;
  const details = useQuery(wantedFor(all), readDetails);
  const ids = items.map(({ productId }) => String(productId));
  const wanted = wantedFor(items);
  const read = useQuery(wanted, readGroups);
  const groups = read.data ?? [];
  const missing = read.data ? missingIn(groups, ids) : [];
  const bookable = items.filter(({ productId }) => !missing.includes(String(productId)));
  const services = bookable.map(({ productId }) => productId).join();
  const days = useQuery(read.data && services ? { services, place } : null, readCommonDays);

  const toLine = (item: CareCartItem): CareLine => ({
    ...item,
    details: details.data?.find(({ hisid }) => String(hisid) === String(item.productId)),
  });
  return {
    /** What can still be booked. */
    lines: items.map(toLine),
    details,
    /** What is paid, and not booked yet. */
    beingBooked: beingBooked.groups.map(group => ({ ...group, lines: group.items.map(toLine) })),
    mustWait: beingBooked.mustWait,
    read,
    groups,
    /** The ids of services that aren't offered at this place. */
    missing,
    bookable,
    /** The ids of all others in the cart. */
    leftOut: all.flatMap(item => (bookable.includes(item) ? [] : String(item.productId))),
    /** When all of it could be done in one visit. */
    days,
    readTimes() {
      read.refetch();
      days.refetch();
    },
    /** In whole minor units. */
    total: bookable.reduce((sum, { totalAmount }) => sum + (toMinorUnits(totalAmount) ?? 0), 0),
  };
}
