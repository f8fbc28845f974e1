import { useEffect } from 'react';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { useKept } from '@/base/navigation/useKept';
import type { StoredFile } from '@/features/documents/shared/readDocument';
import type { HomecareBooking } from '../../data/bookingRecord';
import { serviceIds } from '../../logic/bookedServices';

/** What the nurse is told before a visit. */
interface VisitNotes {
  files: readonly StoredFile[];
  /** Whom somebody would rather have in their home, as the server is told. */
  gender?: string;
  symptoms: string;
}

const none: VisitNotes = { files: [], symptoms: '' };
let kept: { about?: string; notes: VisitNotes } = { notes: none };
const keptFor = (about?: string) => (kept.about === about ? kept.notes : none);

/** Once a visit is booked, the server has them. */
export const forgetNotes = () => void (kept = { notes: none });
onSessionEnd(forgetNotes);

function keep(about: string | undefined, change: (now: VisitNotes) => Partial<VisitNotes>) {
  const now = keptFor(about);
  kept = { about, notes: { ...now, ...change(now) } };
  return kept;
}

/** They are still there for whoever goes back to choose another time for the same services and patient. */
export function useVisitNotes(booking?: HomecareBooking) {
  const about = booking && `${booking.customerInfo?.customerId} ${serviceIds(booking.consignments)}`;
  const [held, setKept] = useKept('notes', () => kept);
  // After an ended session they come back with the page.
  useEffect(() => void (kept = held), [held]);
  const { about: known, notes } = held;
  return {
    ...(known === about ? notes : none),
    change: (change: (now: VisitNotes) => Partial<VisitNotes>) => setKept(keep(about, change)),
  };
}
