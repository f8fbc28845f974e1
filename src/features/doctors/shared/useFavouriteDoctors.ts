import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { addRemoveFavoriteDoctor, getDoctorList } from '../data/doctors';
import type { DoctorItem } from '../data/types';

type FavouriteStatus = Pick<DoctorItem, 'id' | 'isFavorite'>;

/** The patient's favourite doctors, and a function to add or remove one. Guests have no favourites. */
export function useFavouriteDoctors() {
  const isGuest = !useSelector(signedInAccount).userId;
  const location = useDistanceOrigin();
  const query = useQuery(isGuest ? null : { isMyDoctor: true, pageSize: 100, ...location }, params =>
    sendRequest(getDoctorList, { params }),
  );
  // Another screen may have changed the favourites.
  useOnReturn(query.refetch);

  // Favourites that were changed since the list `since` was read.
  const [changes, setChanges] = useState<{ since?: unknown; favourites: Record<string, boolean> }>({
    favourites: {},
  });
  const isFavourite = ({ id, isFavorite = false }: FavouriteStatus) => {
    const changed = changes.since === query.data ? changes.favourites[id] : undefined;
    // The list can also contain doctors who aren't favourites.
    const isListed = query.data?.data?.some(doctor => doctor.id === id && doctor.isFavorite !== false);
    return changed ?? isListed ?? isFavorite;
  };

  const toggle = useMutation(async (doctor: FavouriteStatus) => {
    const isAddDoctor = !isFavourite(doctor);
    try {
      const message = await sendRequest(addRemoveFavoriteDoctor, { doctorId: doctor.id, isAddDoctor });
      // Earlier changes are contained in the current list, or another screen has reverted them.
      const earlier = changes.since === query.data ? changes.favourites : {};
      setChanges({ since: query.data, favourites: { ...earlier, [doctor.id]: isAddDoctor } });
      query.refetch();
      successToast(message);
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    isGuest,
    query,
    isFavourite,
    toggle: (doctor: FavouriteStatus): void => void toggle.mutateAsync(doctor),
  };
}

export type FavouriteDoctors = ReturnType<typeof useFavouriteDoctors>;
