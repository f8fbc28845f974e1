import type { ProfileEntry } from '@/server/session/profileEntry';
import type { RxDraft, RxSummary } from './logic/draft';

/** Set if the prescription is for care at home, and not for the pharmacy. */
export interface HomecareParams {
  isFromUploadHomecare?: boolean;
}

export interface ErxParams extends HomecareParams {
  referrerPage?: string;
  /** The draft of a page outside this repository. It replaces the stored draft. */
  draft?: Omit<RxDraft, 'guestId'>;
  /** Tells the page outside this repository that the user has selected another patient. */
  setSelectedUserFromPrescriptionPage?: (profile: ProfileEntry) => void;
}

export interface RxSentParams extends HomecareParams, RxSummary {
  /** Only the pharmacy returns an order id. */
  orderId?: string;
  /** An earlier attempt had arrived, with other details than the last one. */
  isOfFirstTry?: boolean;
}
