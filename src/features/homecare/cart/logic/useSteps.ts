import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsSlotSelection, analyticsSlotSelectionError } from '@/base/analytics/events/homecareSlots';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getMainCartSlot, type HomecareSlotGroup } from '../../data/cart';
import { careCartItems } from '../../data/cartRecord';
import { getMultipleServiceCategoryDetail } from '../../data/catalogue';
import type { Place } from '../../data/services';
import { timeChoice, type VisitTime } from '../../logic/timeChoice';
import { useVisitPlace } from '../../logic/useVisitPlace';
import { withPrices } from '../../logic/withPrices';
import { restOf, stepsOf } from './stepsOf';
import { useHold } from './useHold';
import { useVisitPatient } from './useVisitPatient';

interface Wanted {
  ids: string;
  place: Place;
}

const readDetails = async ({ ids, place }: Wanted) =>
  withPrices(await ask(getMultipleServiceCategoryDetail, { params: { ids, ...place } }), place);
const readDays = ({ ids, place }: Wanted) => ask(getMainCartSlot, { params: { services: ids, ...place } });
const idsOf = (groups: readonly HomecareSlotGroup[]) =>
  groups.flatMap(({ services }) => services.map(({ id }) => id)).join();

/** A time for each of the visits that a cart takes, one after the other. */
export function useSteps(groups: readonly HomecareSlotGroup[], missing: readonly string[]) {
  const navigation = useNavigation();
  const place = useVisitPlace();
  const address = useSelector(epharmacyAddressSelector());
  const { patient } = useVisitPatient();
  const items = useSelector(careCartItems).filter(({ productId }) => !missing.includes(String(productId)));
  const rest = idsOf(restOf(groups));
  const common = useRead(rest ? { ids: rest, place } : null, readDays);
  const steps = stepsOf(groups, common.data ?? []);
  const packages = groups.flatMap(({ services }) => services.flatMap(({ packageId }) => packageId || []));
  const details = useRead({ ids: [...new Set([idsOf(groups), ...packages])].join(), place }, readDetails);

  const [index, setIndex] = useState(0);
  const [chosen, setChosen] = useState<Record<number, Partial<VisitTime>>>({});
  const [isTried, setIsTried] = useState(false);
  const timeOf = (step: number) => timeChoice(steps[step]?.availableDates ?? [], chosen[step]).time;
  const hold = useHold(() => {});
  const detailsOf = (id?: string) => details.data?.find(({ hisid }) => !!id && String(hisid) === String(id));
  const priceOf = (id: string) =>
    detailsOf(id)?.price?.salesPrice ?? items.find(({ productId }) => String(productId) === id)?.price?.base;

  function goTo(step: number) {
    setIsTried(false);
    setIndex(step);
  }
  function goOn() {
    const time = timeOf(index);
    if (!time) {
      void analyticsSlotSelectionError();
      return setIsTried(true);
    }
    if (index < steps.length - 1) return goTo(index + 1);
    const times = steps.map((_, step) => timeOf(step)!);
    for (const { date, period } of times) void analyticsSlotSelection(date, period);
    void hold.run({
      patient: patient!,
      address,
      items,
      visits: steps.map(({ services }, step) => ({
        serviceDateTime: times[step]!.date,
        schedule: times[step]!.period,
        bookedservices: services.map(({ id, packageId = '' }) => ({
          typeId: id,
          price: priceOf(id),
          packageId,
        })),
      })),
    });
  }

  return {
    isReady: !!details.data && (!rest || !!common.data),
    /** What couldn't be read, and can be read again. */
    failed: [details, common].find(({ error }) => error),
    steps,
    index,
    days: steps[index]?.availableDates ?? [],
    services: (steps[index]?.services ?? []).map(({ id, packageId }) => ({
      id,
      details: detailsOf(id),
      packageName: detailsOf(packageId)?.name,
    })),
    chosen: chosen[index],
    choose: (time: Partial<VisitTime>) => setChosen({ ...chosen, [index]: time }),
    isLacking: isTried,
    isHolding: hold.isActing,
    items,
    goOn,
    goBack: () => (index ? goTo(index - 1) : navigation.goBack()),
  };
}
