import { useState } from 'react';
import { getDoctorFilter, getDoctorList } from '@/features/doctors/data/doctors';
import type { DoctorItem } from '@/features/doctors/data/types';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

const favouritesOnly = { isMyDoctor: true };

/** Filters the patient's favourite doctors with the filters that the server offers for them. */
export function useFavouritesFilter(favourites: readonly DoctorItem[]) {
  const origin = useDistanceOrigin();
  const [isOpen, setIsOpen] = useState(false);
  const [selection, setSelection] = useState({ params: {}, count: 0 });
  // One or two doctors need no filter.
  const isUseful = favourites.length > 2;
  const filtersQuery = useQuery(isUseful ? favouritesOnly : null, params =>
    sendRequest(getDoctorFilter, { params }),
  );
  const resultsQuery = useQuery(
    selection.count ? { ...selection.params, ...favouritesOnly, pageSize: 100, ...origin } : null,
    params => sendRequest(getDoctorList, { params }),
  );
  const ids = resultsQuery.data?.data?.map(({ id }) => id);
  return {
    /** Undefined if there is nothing to filter. */
    filterList: isUseful || selection.count ? filtersQuery.data : undefined,
    isOpen,
    setIsOpen,
    count: selection.count,
    resultsQuery,
    /** A doctor who was removed meanwhile is missing in both lists. */
    doctors: selection.count ? favourites.filter(({ id }) => ids?.includes(id)) : favourites,
    applyFilter(params: object, count: number) {
      setSelection({ params, count });
      if (count) setIsOpen(false);
    },
  };
}
