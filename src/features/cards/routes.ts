import type { Extension } from 'fhir/r4';
import type { ScreenEntry } from '@/base/navigation/createStack';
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
  isFromUploadHomecare?: boolean;
  refreshInsuranceList?: () => void;
}

export interface VisitInsuranceParams extends AddedAt {
  selectedProfile: ProfileEntry;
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
  onInsuranceSelect?: (chosen: InsuranceEntry) => void;
}

declare module '@/base/navigation/routes' {
  interface Routes {
    MyInsurance: OpenedFrom | undefined;
    AddNewInsurance: NewInsuranceParams | undefined;
    /** While a visit is booked. */
    AddInsurance: VisitInsuranceParams;
    /** The same, with the cards that there are. */
    AddInsuranceManually: OfferedInsuranceParams;
    SelectInsuranceProvider: {
      allUserInsurance: InsuranceEntry[];
      selectedInsurance?: InsuranceEntry | null;
      onInsuranceSelect: (chosen: InsuranceEntry) => void;
      /** The title of the page below. */
      from?: string;
    };
    MyPayments: OpenedFrom | undefined;
  }
}

export const cardScreens: readonly ScreenEntry[] = [
  { name: 'MyInsurance', screen: async () => (await import('./screens/MyInsurance')).MyInsurance },
  {
    name: 'AddNewInsurance',
    screen: async () => (await import('./screens/AddNewInsurance')).AddNewInsurance,
  },
  { name: 'AddInsurance', screen: async () => (await import('./screens/AddInsurance')).AddInsurance },
  {
    name: 'SelectInsuranceProvider',
    screen: async () => (await import('./screens/SelectInsuranceProvider')).SelectInsuranceProvider,
  },
  {
    name: 'AddInsuranceManually',
    screen: async () => (await import('./screens/AddInsuranceManually')).AddInsuranceManually,
  },
  { name: 'MyPayments', screen: async () => (await import('./screens/MyPayments')).MyPayments },
];
