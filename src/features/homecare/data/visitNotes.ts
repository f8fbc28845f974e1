import { store } from '@/base/store/handle';
import { emptiedFor, type StatePart } from '@/base/store/parts';
import type { StoredFile } from '@/features/documents/shared/readDocument';

/** What the nurse is told before a visit. */
export interface VisitNotes {
  files: readonly StoredFile[];
  /** Whom somebody would rather have in their home, as the server is told. */
  gender?: string;
  symptoms: string;
}

interface Told {
  /** For whom and for which services. */
  about?: string;
  /** No more than what was touched: of the rest the server may know more, from another phone. */
  notes?: Partial<VisitNotes>;
}

const TELL = 'TELL_VISIT_NOTES';

/** As long as the times are held, whatever becomes of the application on the payment's page. */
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
/** Once a visit is booked, the server has them. */
export const forgetNotes = () => tellNotes({});
