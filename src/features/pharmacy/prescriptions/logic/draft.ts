import { useSelector } from 'react-redux';
import { uploadDetailData, userPreferencesCreators } from '@/base/store/slices/userPreferences';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import { serverNow } from '@/server/network/clock';

/** An uploaded page of a prescription, or an uploaded document that belongs to it. */
export interface RxPage {
  id: string;
  url: string;
  name: string;
  /** "pdf", "doc" or "docx". Anything else is an image. */
  kind: string;
  /** The index of its section. */
  section: number;
}

/** A prescription that hasn't been ordered yet. The draft is kept after a sign-in and a restart. */
export interface RxDraft {
  pages: readonly RxPage[];
  /** The prescription's id, which the server returns for the first page. */
  erxId?: string;
  comments: string;
  /** The number of an electronic prescription, which replaces the pages. */
  eRxNumber?: string;
  /** The patient; undefined for the account holder. */
  patientId?: string;
  /** The id by which the pharmacy knows a guest. */
  guestId?: string;
  /** The order was sent, but its response was lost. */
  mayHaveArrived?: boolean;
  /** The details of that order. The user may have changed them on the page since. */
  sent?: SentRx;
  /** The time of the last change. */
  touchedAt?: number;
}

/** The patient of a sent prescription, the payer and the address. */
export interface RxSummary {
  patientName: string;
  paymentType: 'Insurance' | 'Self Pay';
  /** The name of the patient's insurance. */
  insurer?: string;
  address?: string;
}

export interface SentRx {
  patientId?: string;
  shown: RxSummary;
}

export type RxKind = 'pharmacy' | 'homecare';

const empty: RxDraft = Object.freeze({ pages: [], comments: '' });

const MAX_AGE_MS = 30 * 24 * 60 * 60_000;
/** Old pages would be sent together with those of the next prescription, and the medicines may have changed since. */
const isOutdated = ({ touchedAt }: RxDraft) => !!touchedAt && serverNow() - touchedAt > MAX_AGE_MS;
const selectDraft = (drafts: Drafts | undefined, kind: RxKind) => {
  const draft = drafts?.[kind];
  return Array.isArray(draft?.pages) && !isOutdated(draft) ? draft : empty;
};

type Drafts = Partial<Record<RxKind, RxDraft>>;
const selectUploadDetails = uploadDetailData();
const selectDrafts = (state: RootState) => selectUploadDetails(state) as Drafts;
export const getDraft = (kind: RxKind): RxDraft => selectDraft(selectDrafts(store.getState()), kind);
export const useDraft = (kind: RxKind): RxDraft => selectDraft(useSelector(selectDrafts), kind);

/** Changes the latest draft, which may have more pages than at the caller's last render. */
export function changeDraft(kind: RxKind, change: (draft: RxDraft) => Partial<RxDraft>) {
  const draft = getDraft(kind);
  const next = {
    ...selectDrafts(store.getState()),
    [kind]: { ...draft, ...change(draft), touchedAt: serverNow() },
  };
  store.dispatch(userPreferencesCreators.setUploadDocument(next));
}

/** Call this after the order was sent or discarded. */
export const clearDraft = (kind: RxKind) =>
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
/**
 * The number of an electronic prescription that the user has typed. Empty if there are pages, which take precedence.
 */
export const getRxNumber = (draft: RxDraft) => (hasPages(draft) ? '' : (draft.eRxNumber?.trim() ?? ''));
export const hasPrescription = (draft: RxDraft) => hasPages(draft) || !!getRxNumber(draft);

export const hasContent = ({ pages, comments, eRxNumber = '' }: RxDraft) =>
  pages.length > 0 || !!(comments + eRxNumber).trim();
