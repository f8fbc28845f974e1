import { useState } from 'react';
import { useSelector } from 'react-redux';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { addRemoveFavoriteDoctor, getDoctorList } from '../data/doctors';
import type { DoctorItem } from '../data/types';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';

type Marked = Pick<DoctorItem, 'id' | 'isFavorite'>;

/** The doctors whom the patient has marked, and how to mark another. A guest marks none. */
export function useFavouriteDoctors() {
  const isGuest = !useSelector(signedInAccount).userId;
  const place = useDistanceOrigin();
  const own = useQuery(isGuest ? null : { isMyDoctor: true, pageSize: 100, ...place }, params =>
    sendRequest(getDoctorList, { params }),
  );
  // Another screen may have changed them.
  useOnReturn(own.refetch);

  // Marks that were changed since the list `since` was read.
  const [changes, setChanges] = useState<{ since?: unknown; marks: Record<string, boolean> }>({ marks: {} });
  const isFavourite = ({ id, isFavorite = false }: Marked) => {
    const changed = changes.since === own.data ? changes.marks[id] : undefined;
    // The list can also contain doctors whom the patient hasn't marked.
    const isListed = own.data?.data?.some(doctor => doctor.id === id && doctor.isFavorite !== false);
    return changed ?? isListed ?? isFavorite;
  };

  const change = useMutation(async (doctor: Marked) => {
    const isAddDoctor = !isFavourite(doctor);
    try {
      const message = await sendRequest(addRemoveFavoriteDoctor, { doctorId: doctor.id, isAddDoctor });
      // Earlier ones stand in the present list, or have been taken back on another page.
      const earlier = changes.since === own.data ? changes.marks : {};
      setChanges({ since: own.data, marks: { ...earlier, [doctor.id]: isAddDoctor } });
      own.refetch();
      successToast(message);
    } catch (error) {
      errorToast(error);
    }
  });

  return { isGuest, own, isFavourite, change: (doctor: Marked): void => void change.mutate(doctor) };
}

export type FavouriteDoctors = ReturnType<typeof useFavouriteDoctors>;
