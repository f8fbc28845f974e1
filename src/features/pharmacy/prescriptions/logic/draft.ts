import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { uploadDetailData, userPreferencesCreators } from '@/base/store/slices/userPreferences';

/** A page of a prescription, or what goes with it, as the server has it. */
export interface RxPage {
  id: string;
  url: string;
  name: string;
  /** "pdf", "doc", "docx"; anything else is a picture. */
  kind: string;
  /** The place of its section on the page. */
  section: number;
}

/** What somebody has put together and not sent yet. It outlives a sign-in and the end of the application. */
export interface RxDraft {
  pages: readonly RxPage[];
  /** What the pharmacy calls the prescription since its first page. */
  erxId?: string;
  comments: string;
  /** Of an electronic prescription, in place of its pages. */
  eRxNumber?: string;
  /** For whom it is; without one for the account holder. */
  patientId?: string;
  /** Who a guest is to the pharmacy. */
  guestId?: string;
  /** It was sent, and no answer has come. */
  mayHaveArrived?: boolean;
}

export type RxKind = 'pharmacy' | 'homecare';

const empty: RxDraft = Object.freeze({ pages: [], comments: '' });
const draftIn = (kept: Drafts | undefined, kind: RxKind) =>
  Array.isArray(kept?.[kind]?.pages) ? kept[kind] : empty;

type Drafts = Partial<Record<RxKind, RxDraft>>;
const read = uploadDetailData();
const kept = (state: RootState) => read(state) as Drafts;
export const draftOf = (kind: RxKind): RxDraft => draftIn(kept(store.getState()), kind);
export const useDraft = (kind: RxKind): RxDraft => draftIn(useSelector(kept), kind);

/** Changes the draft as it stands now, whatever has been added since somebody began. */
export function changeDraft(kind: RxKind, change: (draft: RxDraft) => Partial<RxDraft>) {
  const now = draftOf(kind);
  const next = { ...kept(store.getState()), [kind]: { ...now, ...change(now) } };
  store.dispatch(userPreferencesCreators.setUploadDocument(next));
}

/** It was sent, or somebody has thought better of it. */
export const dropDraft = (kind: RxKind) =>
  changeDraft(kind, () => ({
    ...empty,
    erxId: undefined,
    eRxNumber: undefined,
    patientId: undefined,
    guestId: undefined,
    mayHaveArrived: undefined,
  }));

const hasPages = ({ pages }: RxDraft) => pages.some(({ section }) => section === 0);
/** What somebody has typed counts as long as there is no page of the prescription. */
export const numberOf = (draft: RxDraft) => (hasPages(draft) ? '' : (draft.eRxNumber?.trim() ?? ''));
export const hasPrescription = (draft: RxDraft) => hasPages(draft) || !!numberOf(draft);

export const hasContent = ({ pages, comments, eRxNumber = '' }: RxDraft) =>
  pages.length > 0 || !!(comments + eRxNumber).trim();
