import type { ScreenEntry } from '@/base/navigation/createStack';
import { store } from '@/base/store/handle';
import { accountHolderId } from '@/base/store/patient';
import type { InsuranceEntry } from '@/features/booking/shared/choice';
import type { OpenedFrom, NewInsuranceParams, VisitInsuranceParams, OfferedInsuranceParams } from './params';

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
    // Whose card it is: what was typed for one person isn't sent for the next.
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
