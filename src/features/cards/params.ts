import type { Extension } from 'fhir/r4';
import type { InsuranceEntry } from '@/features/booking/shared/choice';
import type { Coverage } from '@/features/payment/data/insurance';
import type { ProfileEntry } from '@/server/session/profileEntry';

/** The screen that opened a page with cards. "Back" depends on this. */
export interface CardPageSource {
  isFromBookings?: boolean;
  isFromQuickLink?: boolean;
}

/** The page where a card is added, for analytics. */
export interface ReportedPage {
  screenName?: string;
  pageType?: string;
  /** "new" if there are other cards already. */
  type?: string;
  pellio_category?: string;
}

export interface NewInsuranceParams extends ReportedPage {
  /** The person whose card is added. The default is the account holder. */
  selectedProfile?: ProfileEntry;
  /** Opened from a prescription: after adding the card, the screen closes immediately. */
  isFromUploadHomecare?: boolean;
  refreshInsuranceList?: () => void;
  /** Opens the list of cards afterwards, since the screen below doesn't show the new card. */
  leadsToCards?: boolean;
}

export interface VisitInsuranceParams extends ReportedPage {
  /** The patient whose card is added. The default is the patient of the next booking. */
  selectedProfile?: ProfileEntry;
  consultationType?: string;
  /** Called with the new card. */
  refreshInsuranceList: (newCard: Coverage) => void;
  /** Callers also pass the following parameters, but the form doesn't need them. */
  from?: string;
  shouldBack?: boolean;
  onInsuranceSelect?: () => void;
}

export interface OfferedInsuranceParams {
  selectedProfile?: ProfileEntry;
  doctorDetails?: { id?: string };
  selectedClinic?: { extension?: Extension[]; qmxId?: string };
  selectedConsultationType?: { value: string };
  /** Called with a new card. */
  refreshInsuranceList: (newCard: Coverage) => void;
  /** Called with the selected card. Without this function, no card can be selected. */
  onInsuranceSelect?: (selectedCard: InsuranceEntry) => void;
}
