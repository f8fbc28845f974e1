import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsSlotSelection, analyticsSlotSelectionError } from '@/base/analytics/events/homecareSlots';
import { isSameId } from '@/base/helpers/ids';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import type { Coordinates } from '@/platform/position';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getMainCartSlot, type HomecareSlotGroup } from '../../data/cart';
import { careCartItems } from '../../data/cartRecord';
import { getMultipleServiceCategoryDetail } from '../../data/catalogue';
import { fromFirstFreeDay, getSelectedTime, type VisitTime } from '../../logic/getSelectedTime';
import { useVisitCoordinates } from '../../logic/useVisitCoordinates';
import { withPrices } from '../../logic/withPrices';
import { getCombinableGroups, planVisits } from './planVisits';
import { useHold } from './useHold';
import { readVisitGroups } from './useVisitGroups';
import { useVisitPatient } from './useVisitPatient';

interface ServicesQuery {
  ids: string;
  place: Coordinates;
}

const readDetails = async ({ ids, place }: ServicesQuery) =>
  withPrices(await sendRequest(getMultipleServiceCategoryDetail, { params: { ids, ...place } }), place);
const readDays = ({ ids, place }: ServicesQuery) =>
  sendRequest(getMainCartSlot, { params: { services: ids, ...place } });
const idsOf = (groups: readonly HomecareSlotGroup[]) =>
  groups.flatMap(({ services }) => services.map(({ id }) => id)).join();

/** Plans a time for each of the visits into which a cart is divided, one after the other. */
export function useVisitPlanning(initialGroups: readonly HomecareSlotGroup[], missingIds: readonly string[]) {
  const navigation = useNavigation();
  const place = useVisitCoordinates();
  const delivery = useDeliveryAddress();
  const { patient, isGuest } = useVisitPatient();
  const items = useSelector(careCartItems).filter(({ productId }) => !missingIds.includes(String(productId)));
  const services = items.map(({ productId }) => productId).join();
  const [planned] = useRestorableState('services', services);
  // The cart can change on the screen of a service, and then has to be planned again.
  const openCart = () => navigation.navigate('HCCart', undefined, { pop: true });
  useOnReturn(() => {
    if (services !== planned) openCart();
  });
  const [isOutdated, setIsOutdated] = useState(false);
  const latestGroups = useQuery(isOutdated ? { services, place } : null, readVisitGroups);
  const groups = latestGroups.data ?? initialGroups;
  const combinableIds = idsOf(getCombinableGroups(groups));
  const commonDays = useQuery(combinableIds ? { ids: combinableIds, place } : null, readDays);
  const plannedVisits = planVisits(groups, commonDays.data ?? []);
  const packages = groups.flatMap(({ services }) => services.flatMap(({ packageId }) => packageId || []));
  const details = useQuery({ ids: [...new Set([idsOf(groups), ...packages])].join(), place }, readDetails);

  const [storedIndex, setStoredIndex] = useRestorableState('visit', 0);
  const index = Math.min(storedIndex, plannedVisits.length - 1);
  // By the ids of the visit's services: when the times are read again, the services may be divided differently.
  const [selections, setSelections] = useRestorableState<Record<string, Partial<VisitTime>>>('times', {});
  const selectionFor = (visit?: HomecareSlotGroup) => visit && selections[idsOf([visit])];
  const [hasTried, setHasTried] = useState(false);
  const hold = useHold(() => {
    setIsOutdated(true);
    latestGroups.refetch();
    commonDays.refetch();
  });
  const detailsOf = (id?: string) => details.data?.find(({ hisid }) => !!id && isSameId(hisid, id));
  const itemOf = (id: string) => items.find(({ productId }) => isSameId(productId, id));
  const priceOf = (id: string) => {
    const price = detailsOf(id)?.price;
    return price?.salesPrice ?? price?.originalPrice ?? itemOf(id)?.price?.base;
  };

  function openVisit(newIndex: number) {
    setHasTried(false);
    setStoredIndex(newIndex);
  }
  // Going back opens the previous visit. Only the first visit leads back to the previous screen.
  usePreventRemove(index > 0, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || action.type === 'POP') openVisit(index - 1);
    else navigation.dispatch(action);
  });

  async function holdTimes(times: VisitTime[]) {
    const { address } = delivery;
    // The address was removed on another phone. The cart asks for another one.
    if (!address) return openCart();
    const areHeld = await hold.mutateAsync({
      patient: patient!,
      address,
      items,
      visits: plannedVisits.map((visit, visitIndex) => ({
        serviceDateTime: times[visitIndex]!.date,
        schedule: times[visitIndex]!.period,
        bookedservices: visit.services.map(({ id, packageId = '' }) => ({
          typeId: id,
          price: priceOf(id),
          packageId,
        })),
      })),
    });
    if (areHeld) for (const { date, period } of times) void analyticsSlotSelection(date, period);
  }

  /** Returns the part of the screen to which it should scroll. */
  function continuePlanning(): 'top' | 'time' | undefined {
    const times = plannedVisits.map(
      visit => getSelectedTime(visit.availableDates ?? [], selectionFor(visit)).time,
    );
    // The time selected for an earlier visit may be taken by now.
    const missingIndex = times.slice(0, index + 1).findIndex(time => !time);
    if (missingIndex >= 0) {
      void analyticsSlotSelectionError();
      setStoredIndex(missingIndex);
      setHasTried(true);
      return 'time';
    }
    if (index < plannedVisits.length - 1) {
      openVisit(index + 1);
      return 'top';
    }
    void holdTimes(times as VisitTime[]);
    return undefined;
  }

  return {
    isReady: !!details.data && (!combinableIds || !!commonDays.data) && (isGuest || delivery.isLoaded),
    /** The query that has failed, and can be repeated. */
    failed: [details, commonDays, delivery].find(({ error }) => error),
    plannedVisits,
    index,
    days: fromFirstFreeDay(plannedVisits[index]?.availableDates ?? []),
    services: (plannedVisits[index]?.services ?? []).map(({ id, packageId }) => ({
      id,
      name: detailsOf(id)?.name ?? itemOf(packageId || id)?.productName ?? '',
      details: detailsOf(id),
      packageName: detailsOf(packageId)?.name,
    })),
    selection: selectionFor(plannedVisits[index]),
    select: (time: Partial<VisitTime>) =>
      setSelections({ ...selections, [idsOf([plannedVisits[index]!])]: time }),
    isTimeMissing: hasTried,
    isHolding: hold.isPending,
    items,
    continuePlanning,
  };
}
