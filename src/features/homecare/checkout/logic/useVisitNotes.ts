import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import type { HomecareBooking } from '../../data/bookingRecord';
import { tellNotes, type VisitNotes } from '../../data/visitNotes';

const none: VisitNotes = { files: [], symptoms: '' };
const told = ({ careVisitNotes: { about, notes } }: RootState, wanted?: string) =>
  about === wanted ? notes : undefined;

/** The notes for the nurse. They stay while somebody chooses other times and services for the same patient. */
export function useVisitNotes(booking?: HomecareBooking) {
  const about = booking?.customerInfo?.customerId;
  const notes = useSelector((state: RootState) => told(state, about));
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
      const now = told(store.getState(), about);
      tellNotes({ about, notes: { ...now, ...change({ ...none, ...now }) } });
    },
  };
}
