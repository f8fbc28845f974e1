import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { StoredFile } from '@/features/documents/shared/readDocument';

/** What the nurse is told before a visit. */
export interface VisitNotes {
  files: readonly StoredFile[];
  /** The wish for a man or a woman, in the server's form. */
  gender?: string;
  symptoms: string;
}

interface Told {
  /** The patient to whom the notes belong. */
  about?: string;
  /** Only the fields that were changed here: the server may have others from another phone. */
  notes?: Partial<VisitNotes>;
}

const TELL = 'TELL_VISIT_NOTES';

/** Stored, so that the notes are still there if the application is closed while the payment page is open. */
export const visitNotesPart: StatePart<Told> = {
  path: ['careVisitNotes'],
  initial: {},
  on: { [TELL]: (_, { payload }: { payload: Told }) => payload },
  leave: emptiedFor('account', {}),
  vital: true,
  isSealed: true,
};

declare module '@/base/store/state' {
  interface RootState {
    careVisitNotes: Told;
  }
}

export const tellNotes = (payload: Told) => void store.dispatch({ type: TELL, payload });
/** Once a visit is booked, the server has them. With an empty cart nobody comes. */
export const forgetNotes = () => tellNotes({});
