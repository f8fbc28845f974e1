import { useSelector } from 'react-redux';
import { isSameId } from '@/base/helpers/ids';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { ensureDeliveryAddress } from '@/features/places/shared/ensureDeliveryAddress';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getIndividualCartSlotEvery, getMainCartSlot, type HomecareSlotGroup } from '../../data/cart';
import { careCartItems, type CareCartItem } from '../../data/cartRecord';
import { getMultipleServiceCategoryDetail } from '../../data/catalogue';
import type { HomecareItem } from '../../data/services';
import { useVisitCoordinates } from '../../logic/useVisitCoordinates';
import { useServicesBeingBooked } from './useServicesBeingBooked';

/** A service in the cart, with the catalogue's details as soon as they are known. */
export type DetailedCartItem = CareCartItem & { details?: HomecareItem };

interface ServicesQuery {
  services: string;
  place: Coordinates;
}

/** The ids that are in no group, since nobody offers these services here. A group lists a package by its services. */
const getMissingIds = (groups: readonly HomecareSlotGroup[], ids: readonly string[]) => {
  const offered = groups.flatMap(({ services }) =>
    services.map(({ id, packageId }) => String(packageId || id)),
  );
  return ids.filter(id => !offered.includes(id));
};

export async function readVisitGroups({ services, place }: ServicesQuery) {
  // The address may still be loading. Services only count as missing once the address is known, since this list is then
  // read again for its coordinates.
  const address = ensureDeliveryAddress();
  address.catch(() => {});
  const groups = await sendRequest(getIndividualCartSlotEvery, { params: { services, ...place } });
  if (getMissingIds(groups, services.split(',')).length) await address;
  return groups;
}
const readCommonDays = ({ services, place }: ServicesQuery) =>
  sendRequest(getMainCartSlot, { params: { services, ...place } });
const readDetails = ({ services: ids, place }: ServicesQuery) =>
  sendRequest(getMultipleServiceCategoryDetail, { params: { ids, ...place } });

/** The services in the cart, which of them are offered at the patient's place, and into how many visits they fit. */
export function useVisitGroups(patientId?: string) {
  const place = useVisitCoordinates();
  const all = useSelector(careCartItems);
  const beingBooked = useServicesBeingBooked(patientId);
  const items = beingBooked.others;
  const getQuery = (cartItems: readonly CareCartItem[]) =>
    cartItems.length ? { services: cartItems.map(({ productId }) => productId).join(), place } : null;
  const details = useQuery(getQuery(all), readDetails);
  const ids = items.map(({ productId }) => String(productId));
  const servicesQuery = getQuery(items);
  const groupsQuery = useQuery(servicesQuery, readVisitGroups);
  const groups = groupsQuery.data ?? [];
  const unavailableIds = groupsQuery.data ? getMissingIds(groups, ids) : [];
  const bookable = items.filter(({ productId }) => !unavailableIds.includes(String(productId)));
  const services = bookable.map(({ productId }) => productId).join();
  const daysQuery = useQuery(groupsQuery.data && services ? { services, place } : null, readCommonDays);

  const toLine = (item: CareCartItem): DetailedCartItem => ({
    ...item,
    details: details.data?.find(({ hisid }) => isSameId(hisid, item.productId)),
  });
  return {
    /** The services that aren't paid yet, including those that aren't offered at this place. */
    lines: items.map(toLine),
    details,
    /** The services that are paid, and not booked yet. */
    beingBooked: beingBooked.groups.map(group => ({ ...group, lines: group.items.map(toLine) })),
    mustWait: beingBooked.mustWait,
    groupsQuery,
    groups,
    /** The ids of services that aren't offered at this place. */
    unavailableIds,
    bookable,
    /** The ids of all other services in the cart. */
    notBookableIds: all.flatMap(item => (bookable.includes(item) ? [] : String(item.productId))),
    /** The days on which all services could be done in one visit. */
    daysQuery,
    refetchTimes() {
      groupsQuery.refetch();
      daysQuery.refetch();
    },
    /** In whole minor units. */
    total: bookable.reduce((sum, { totalAmount }) => sum + (toMinorUnits(totalAmount) ?? 0), 0),
  };
}
