import { store } from '@/base/store/handle';
import { resetOnLeave, type StatePart } from '@/base/store/parts';
import type { StoredFile } from '@/features/documents/shared/readDocument';

/** What the nurse is told before a visit. */
export interface VisitNotes {
  files: readonly StoredFile[];
  /** The wish for a man or a woman, in the server's form. */
  gender?: string;
  symptoms: string;
}

/** By the patient. Only the fields that were changed here: the server may have others from another phone. */
type Told = Readonly<Record<string, Partial<VisitNotes>>>;

const TELL = 'TELL_VISIT_NOTES';
const FORGET = 'FORGET_VISIT_NOTES';
const initial: Told = {};

/** Stored, so that the notes are still there if the application is closed while the payment page is open. */
export const visitNotesPart: StatePart<Told> = {
  path: ['careVisitNotes'],
  initial,
  on: {
    [TELL]: (told, { notes }: { notes: Told }) => ({ ...told, ...notes }),
    [FORGET](told, { about }: { about: string }) {
      const { [about]: _, ...others } = told;
      return Object.keys(others).length ? others : initial;
    },
  },
  leave: resetOnLeave('account', initial),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    careVisitNotes: Told;
  }
}

export const tellNotes = (about: string, notes: Partial<VisitNotes>) =>
  void store.dispatch({ type: TELL, notes: { [about]: notes } });
/** Once a visit is booked, the server has what was told for it. With an empty cart nobody comes to its patient. */
export const forgetNotes = (about: string) => void store.dispatch({ type: FORGET, about });
