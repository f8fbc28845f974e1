import { useState } from 'react';
import { useSelector } from 'react-redux';
import { errorToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { addRemoveFavoriteDoctor, getDoctorList } from '../data/doctors';
import type { DoctorItem } from '../data/types';
import { usePlace } from '@/features/places/shared/usePlace';

type Marked = Pick<DoctorItem, 'id' | 'isFavorite'>;

/** The doctors whom the patient has marked, and how to mark another. A guest marks none. */
export function useFavouriteDoctors() {
  const isGuest = !useSelector(loggedInUserSelector()).userId;
  const place = usePlace();
  const own = useRead(isGuest ? null : { isMyDoctor: true, pageSize: 100, ...place }, params =>
    ask(getDoctorList, { params }),
  );
  // Another screen may have changed them.
  useOnReturn(own.readAgain);

  // Marks that were changed since the list `since` was read.
  const [changes, setChanges] = useState<{ since?: unknown; marks: Record<string, boolean> }>({ marks: {} });
  const isFavourite = ({ id, isFavorite = false }: Marked) => {
    const changed = changes.since === own.data ? changes.marks[id] : undefined;
    return changed ?? own.data?.data?.some(doctor => doctor.id === id) ?? isFavorite;
  };

  const change = useAct(async (doctor: Marked) => {
    const isAddDoctor = !isFavourite(doctor);
    try {
      const message = await ask(addRemoveFavoriteDoctor, { doctorId: doctor.id, isAddDoctor });
      // Earlier ones stand in the present list, or have been taken back on another page.
      const earlier = changes.since === own.data ? changes.marks : {};
      setChanges({ since: own.data, marks: { ...earlier, [doctor.id]: isAddDoctor } });
      own.readAgain();
      successToast(message);
    } catch (error) {
      errorToast(error);
    }
  });

  return { isGuest, own, isFavourite, change: (doctor: Marked): void => void change.run(doctor) };
}

export type FavouriteDoctors = ReturnType<typeof useFavouriteDoctors>;
