import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsSlotSelection, analyticsSlotSelectionError } from '@/base/analytics/events/homecareSlots';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import type { Coordinates } from '@/platform/position';
import { getMainCartSlot, type HomecareSlotGroup } from '../../data/cart';
import { careCartItems } from '../../data/cartRecord';
import { getMultipleServiceCategoryDetail } from '../../data/catalogue';
import { fromFirstFree, timeChoice, type VisitTime } from '../../logic/timeChoice';
import { useVisitPlace } from '../../logic/useVisitPlace';
import { withPrices } from '../../logic/withPrices';
import { restOf, stepsOf } from './stepsOf';
import { useHold } from './useHold';
import { readGroups } from './useVisitGroups';
import { useVisitPatient } from './useVisitPatient';

interface Wanted {
  ids: string;
  place: Coordinates;
}

const readDetails = async ({ ids, place }: Wanted) =>
  withPrices(await sendRequest(getMultipleServiceCategoryDetail, { params: { ids, ...place } }), place);
const readDays = ({ ids, place }: Wanted) =>
  sendRequest(getMainCartSlot, { params: { services: ids, ...place } });
const idsOf = (groups: readonly HomecareSlotGroup[]) =>
  groups.flatMap(({ services }) => services.map(({ id }) => id)).join();

/** A time for each of the visits that a cart takes, one after the other. */
export function useSteps(given: readonly HomecareSlotGroup[], missing: readonly string[]) {
  const navigation = useNavigation();
  const place = useVisitPlace();
  const delivery = useDeliveryAddress();
  const { patient, isGuest } = useVisitPatient();
  const items = useSelector(careCartItems).filter(({ productId }) => !missing.includes(String(productId)));
  const services = items.map(({ productId }) => productId).join();
  const [planned] = useRestorableState('services', services);
  // The page of a service can change the cart, which then has to be planned anew.
  const openCart = () => navigation.navigate('HCCart', undefined, { pop: true });
  useOnReturn(() => {
    if (services !== planned) openCart();
  });
  const [isOld, setIsOld] = useState(false);
  const fresh = useQuery(isOld ? { services, place } : null, readGroups);
  const groups = fresh.data ?? given;
  const rest = idsOf(restOf(groups));
  const common = useQuery(rest ? { ids: rest, place } : null, readDays);
  const steps = stepsOf(groups, common.data ?? []);
  const packages = groups.flatMap(({ services }) => services.flatMap(({ packageId }) => packageId || []));
  const details = useQuery({ ids: [...new Set([idsOf(groups), ...packages])].join(), place }, readDetails);

  const [step, setStep] = useRestorableState('visit', 0);
  const index = Math.min(step, steps.length - 1);
  // By the ids of the visit's services: when the times are read again, the visits may be others.
  const [chosen, setChosen] = useRestorableState<Record<string, Partial<VisitTime>>>('times', {});
  const chosenFor = (visit?: HomecareSlotGroup) => visit && chosen[idsOf([visit])];
  const [isTried, setIsTried] = useState(false);
  const hold = useHold(() => {
    setIsOld(true);
    fresh.refetch();
    common.refetch();
  });
  const detailsOf = (id?: string) => details.data?.find(({ hisid }) => !!id && String(hisid) === String(id));
  const priceOf = (id: string) =>
    detailsOf(id)?.price?.salesPrice ?? items.find(({ productId }) => String(productId) === id)?.price?.base;

  function goTo(wanted: number) {
    setIsTried(false);
    setStep(wanted);
  }
  // Going back opens the previous visit, and leaves the page only from the first.
  usePreventRemove(index > 0, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || action.type === 'POP') goTo(index - 1);
    else navigation.dispatch(action);
  });

  async function keepTimes(times: VisitTime[]) {
    const { address } = delivery;
    // It was removed on another phone. The cart asks for another one.
    if (!address) return openCart();
    const areKept = await hold.mutate({
      patient: patient!,
      address,
      items,
      visits: steps.map((visit, at) => ({
        serviceDateTime: times[at]!.date,
        schedule: times[at]!.period,
        bookedservices: visit.services.map(({ id, packageId = '' }) => ({
          typeId: id,
          price: priceOf(id),
          packageId,
        })),
      })),
    });
    if (areKept) for (const { date, period } of times) void analyticsSlotSelection(date, period);
  }

  /** Returns the part of the page to which it should scroll. */
  function goOn(): 'top' | 'time' | undefined {
    const times = steps.map(visit => timeChoice(visit.availableDates, chosenFor(visit)).time);
    // What was chosen for an earlier visit may be taken by now.
    const lacking = times.slice(0, index + 1).findIndex(time => !time);
    if (lacking >= 0) {
      void analyticsSlotSelectionError();
      setStep(lacking);
      setIsTried(true);
      return 'time';
    }
    if (index < steps.length - 1) {
      goTo(index + 1);
      return 'top';
    }
    void keepTimes(times as VisitTime[]);
    return undefined;
  }

  return {
    isReady: !!details.data && (!rest || !!common.data) && (isGuest || delivery.isKnown),
    /** What couldn't be read, and can be read again. */
    failed: [details, common, delivery].find(({ error }) => error),
    steps,
    index,
    days: fromFirstFree(steps[index]?.availableDates ?? []),
    services: (steps[index]?.services ?? []).map(({ id, packageId }) => ({
      id,
      details: detailsOf(id),
      packageName: detailsOf(packageId)?.name,
    })),
    chosen: chosenFor(steps[index]),
    choose: (time: Partial<VisitTime>) => setChosen({ ...chosen, [idsOf([steps[index]!])]: time }),
    isLacking: isTried,
    isHolding: hold.isPending,
    items,
    goOn,
  };
}
