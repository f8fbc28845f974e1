import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import type { HomecareBooking } from '../../data/bookingRecord';
import { saveVisitNotes, type VisitNotes } from '../../data/visitNotes';

const emptyNotes: VisitNotes = { files: [], symptoms: '' };

/**
 * The notes for the nurse. They stay while the patient chooses other times and services, or books for somebody else.
 */
export function useVisitNotes(booking?: HomecareBooking) {
  const patientId = booking?.customerInfo?.customerId ?? '';
  const notes = useSelector(({ careVisitNotes }: RootState) => careVisitNotes[patientId]);
  return {
    ...emptyNotes,
    ...notes,
    /** The notes in the server's format. Unchanged fields are undefined. */
    requestFields: {
      gender: notes?.gender,
      symptoms: notes?.symptoms?.trim(),
      docUrls: notes?.files?.map(({ url }) => url),
    },
    change(change: (current: VisitNotes) => Partial<VisitNotes>) {
      const stored = store.getState().careVisitNotes[patientId];
      saveVisitNotes(patientId, { ...stored, ...change({ ...emptyNotes, ...stored }) });
    },
  };
}
