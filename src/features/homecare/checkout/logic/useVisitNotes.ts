import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import type { HomecareBooking } from '../../data/bookingRecord';
import { tellNotes, type VisitNotes } from '../../data/visitNotes';

const none: VisitNotes = { files: [], symptoms: '' };

/** The notes for the nurse. They stay while somebody chooses other times and services, or books for others. */
export function useVisitNotes(booking?: HomecareBooking) {
  const about = booking?.customerInfo?.customerId ?? '';
  const notes = useSelector(({ careVisitNotes }: RootState) => careVisitNotes[about]);
  return {
    ...none,
    ...notes,
    /** The notes in the server's form. Untouched fields are undefined. */
    told: {
      gender: notes?.gender,
      symptoms: notes?.symptoms?.trim(),
      docUrls: notes?.files?.map(({ url }) => url),
    },
    change(change: (now: VisitNotes) => Partial<VisitNotes>) {
      const now = store.getState().careVisitNotes[about];
      tellNotes(about, { ...now, ...change({ ...none, ...now }) });
    },
  };
}
