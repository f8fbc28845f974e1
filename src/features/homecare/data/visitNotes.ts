import { resetOnLeave, type StatePart } from '@/base/store/parts';
import { store } from '@/base/store/store';
import type { StoredFile } from '@/features/documents/shared/readDocument';

/** What the patient tells the nurse before a visit, and how they want to pay. */
export interface VisitNotes {
  files: readonly StoredFile[];
  /** The gender that the patient prefers, in the server's form. */
  gender?: string;
  symptoms: string;
  method?: string;
}

/**
 * The notes by patient id. They only contain fields that were changed on this device: the server may have others from
 * another phone.
 */
type NotesByPatient = Readonly<Record<string, Partial<VisitNotes>>>;

const SAVE = 'TELL_VISIT_NOTES';
const REMOVE = 'FORGET_VISIT_NOTES';
const initial: NotesByPatient = {};

/** Stored, so that the notes still exist if the app is closed while the payment page is open. */
export const visitNotesPart: StatePart<NotesByPatient> = {
  path: ['careVisitNotes'],
  initial,
  on: {
    [SAVE]: (allNotes, { notes }: { notes: NotesByPatient }) => ({ ...allNotes, ...notes }),
    [REMOVE](allNotes, { patientId }: { patientId: string }) {
      const { [patientId]: _, ...others } = allNotes;
      return Object.keys(others).length ? others : initial;
    },
  },
  reset: resetOnLeave('account', initial),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    careVisitNotes: NotesByPatient;
  }
}

export const saveVisitNotes = (patientId: string, notes: Partial<VisitNotes>) =>
  void store.dispatch({ type: SAVE, notes: { [patientId]: notes } });
/** Once a visit is booked, the server has its notes. Once the cart is empty, no visit is planned for the patient. */
export const removeVisitNotes = (patientId: string) => void store.dispatch({ type: REMOVE, patientId });
