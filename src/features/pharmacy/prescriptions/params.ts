import type { ProfileEntry } from '@/server/session/profileEntry';
import type { RxDraft, RxOutline } from './logic/draft';

/** Set for care at home, not for the pharmacy. */
export interface ForWhat {
  isFromUploadHomecare?: boolean;
}

export interface ErxParams extends ForWhat {
  referrerPage?: string;
  /** What a page outside this repository has uploaded. It takes the place of the stored draft. */
  draft?: Omit<RxDraft, 'guestId'>;
  /** Tells such a page that the user has chosen another patient. */
  setSelectedUserFromPrescriptionPage?: (profile: ProfileEntry) => void;
}

export interface RxSentParams extends ForWhat, RxOutline {
  /** Only the pharmacy gives an order's id. */
  orderId?: string;
  /** An earlier try had arrived, with other answers than the last one. */
  isOfFirstTry?: boolean;
}
