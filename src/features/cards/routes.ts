import type { ScreenEntry } from '@/base/navigation/createStack';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import type { InsuranceEntry } from '@/features/booking/shared/choice';
import type {
  CardPageSource,
  NewInsuranceParams,
  VisitInsuranceParams,
  OfferedInsuranceParams,
} from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    MyInsurance: CardPageSource | undefined;
    AddNewInsurance: NewInsuranceParams | undefined;
    /** Adds a card during a booking. */
    AddInsurance: VisitInsuranceParams;
    /** Selects or adds a card during a booking. */
    AddInsuranceManually: OfferedInsuranceParams;
    SelectInsuranceProvider: {
      allUserInsurance: InsuranceEntry[];
      selectedInsurance?: InsuranceEntry | null;
      onInsuranceSelect: (selectedCard: InsuranceEntry) => void;
      /** The title of the previous page. */
      from?: string;
    };
    MyPayments: CardPageSource | undefined;
  }
}

export const cardScreens: readonly ScreenEntry[] = [
  { name: 'MyInsurance', screen: async () => (await import('./screens/MyInsurance')).MyInsurance },
  {
    name: 'AddNewInsurance',
    // The patient whose card is added. Input for one patient must not be sent for another one.
    getContentId: ({ selectedProfile }) => selectedProfile?.resource.id ?? accountHolderId(store.getState()),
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
