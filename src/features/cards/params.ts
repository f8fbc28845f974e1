import type { Extension } from 'fhir/r4';
import type { Coverage } from '@/features/payment/data/insurance';
import type { InsuranceEntry } from '@/features/booking/shared/choice';
import type { ProfileEntry } from '@/server/session/profileEntry';

/** Where a page of cards was opened: the way back leads elsewhere from there. */
export interface OpenedFrom {
  isFromBookings?: boolean;
  isFromQuickLink?: boolean;
}

/** Where a card is added, for analytics. */
export interface AddedAt {
  screenName?: string;
  pageType?: string;
  /** "new" beside other cards. */
  type?: string;
  pellio_category?: string;
}

export interface NewInsuranceParams extends AddedAt {
  /** Whose card it is; otherwise the account holder's. */
  selectedProfile?: ProfileEntry;
  /** From a prescription, to which it leads back at once. */
  isFromUploadHomecare?: boolean;
  refreshInsuranceList?: () => void;
  /** Nothing below shows the new card, so the page with all cards follows. */
  leadsToCards?: boolean;
}

export interface VisitInsuranceParams extends AddedAt {
  /** Without it the card is for whom the next booking is meant. */
  selectedProfile?: ProfileEntry;
  consultationType?: string;
  /** Gets the card that was added. */
  refreshInsuranceList: (added: Coverage) => void;
  /** Openers send these too. The form does the same without them. */
  from?: string;
  shouldBack?: boolean;
  onInsuranceSelect?: () => void;
}

export interface OfferedInsuranceParams {
  selectedProfile?: ProfileEntry;
  doctorDetails?: { id?: string };
  selectedClinic?: { extension?: Extension[]; qmxId?: string };
  selectedConsultationType?: { value: string };
  /** Gets the card that was added. */
  refreshInsuranceList: (added: Coverage) => void;
  /** Gets the card that was chosen. Without it there is nothing to confirm. */
  onInsuranceSelect?: (chosen: InsuranceEntry) => void;
}
