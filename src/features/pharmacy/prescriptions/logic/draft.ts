import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import type { RootState } from '@/base/store/state';
import { uploadDetailData, userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { serverNow } from '@/server/network/clock';

/** A page of a prescription, or what goes with it, as the server has it. */
export interface RxPage {
  id: string;
  url: string;
  name: string;
  /** "pdf", "doc", "docx"; anything else is a picture. */
  kind: string;
  /** The index of its section. */
  section: number;
}

/** A prescription that hasn't been ordered yet. It is kept after a sign-in and a restart. */
export interface RxDraft {
  pages: readonly RxPage[];
  /** The prescription's id, which comes with the first page. */
  erxId?: string;
  comments: string;
  /** Of an electronic prescription, in place of its pages. */
  eRxNumber?: string;
  /** The patient; undefined for the account holder. */
  patientId?: string;
  /** Identifies a guest to the pharmacy. */
  guestId?: string;
  /** The order was sent, but its answer was lost. */
  mayHaveArrived?: boolean;
  /** What was sent then: the page may say something else by now. */
  sent?: SentRx;
  /** When it was changed last. */
  touchedAt?: number;
}

/** For whom a prescription was sent, who pays, and where it goes. */
export interface RxOutline {
  patientName: string;
  paymentType: 'Insurance' | 'Self Pay';
  /** Who insures the patient. */
  insurer?: string;
  address?: string;
}

export interface SentRx {
  patientId?: string;
  shown: RxOutline;
}

export type RxKind = 'pharmacy' | 'homecare';

const empty: RxDraft = Object.freeze({ pages: [], comments: '' });

const FORGOTTEN_MS = 30 * 24 * 60 * 60_000;
/** An old prescription would go along with the next one, and its medicines may have changed since. */
const isForgotten = ({ touchedAt }: RxDraft) => !!touchedAt && serverNow() - touchedAt > FORGOTTEN_MS;
const draftIn = (kept: Drafts | undefined, kind: RxKind) => {
  const draft = kept?.[kind];
  return Array.isArray(draft?.pages) && !isForgotten(draft) ? draft : empty;
};

type Drafts = Partial<Record<RxKind, RxDraft>>;
const read = uploadDetailData();
const kept = (state: RootState) => read(state) as Drafts;
export const draftOf = (kind: RxKind): RxDraft => draftIn(kept(store.getState()), kind);
export const useDraft = (kind: RxKind): RxDraft => draftIn(useSelector(kept), kind);

/** Changes the latest draft, which may have more pages than when the caller began. */
export function changeDraft(kind: RxKind, change: (draft: RxDraft) => Partial<RxDraft>) {
  const now = draftOf(kind);
  const next = { ...kept(store.getState()), [kind]: { ...now, ...change(now), touchedAt: serverNow() } };
  store.dispatch(userPreferencesCreators.setUploadDocument(next));
}

/** Called when the order was sent or given up. */
export const dropDraft = (kind: RxKind) =>
  changeDraft(kind, () => ({
    ...empty,
    erxId: undefined,
    eRxNumber: undefined,
    patientId: undefined,
    guestId: undefined,
    mayHaveArrived: undefined,
    sent: undefined,
  }));

const hasPages = ({ pages }: RxDraft) => pages.some(({ section }) => section === 0);
/** The typed number of an electronic prescription. Empty if there are pages, which take precedence. */
export const numberOf = (draft: RxDraft) => (hasPages(draft) ? '' : (draft.eRxNumber?.trim() ?? ''));
export const hasPrescription = (draft: RxDraft) => hasPages(draft) || !!numberOf(draft);

export const hasContent = ({ pages, comments, eRxNumber = '' }: RxDraft) =>
  pages.length > 0 || !!(comments + eRxNumber).trim();
