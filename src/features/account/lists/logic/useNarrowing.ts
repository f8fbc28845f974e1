import { useState } from 'react';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { getDoctorFilter, getDoctorList } from '@/features/doctors/data/doctors';
import type { DoctorItem } from '@/features/doctors/data/types';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';

const mine = { isMyDoctor: true };

/** Narrows the doctors whom somebody has marked, by what the server offers for them. */
export function useNarrowing(own: readonly DoctorItem[]) {
  const place = useDistanceOrigin();
  const [isOpen, setIsOpen] = useState(false);
  const [wish, setWish] = useState({ params: {}, count: 0 });
  // With one or two doctors there is nothing to filter.
  const isUseful = own.length > 2;
  const offered = useQuery(isUseful ? mine : null, params => sendRequest(getDoctorFilter, { params }));
  const found = useQuery(wish.count ? { ...wish.params, ...mine, pageSize: 100, ...place } : null, params =>
    sendRequest(getDoctorList, { params }),
  );
  const ids = found.data?.data?.map(({ id }) => id);
  return {
    /** Without them there is nothing to choose from. */
    filterList: isUseful || wish.count ? offered.data : undefined,
    isOpen,
    setIsOpen,
    count: wish.count,
    found,
    /** Whoever has been taken off the list meanwhile is in neither. */
    doctors: wish.count ? own.filter(({ id }) => ids?.includes(id)) : own,
    narrow(params: object, count: number) {
      setWish({ params, count });
      if (count) setIsOpen(false);
    },
  };
}
