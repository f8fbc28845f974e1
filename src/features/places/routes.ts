import type { ScreenEntry } from '@/base/navigation/createStack';
import type { AddressListParams, LocationSelectionParams } from './logic/addressScreenParams';

declare module '@/base/navigation/routes' {
  interface Routes {
    EpharmChangeAddress: AddressListParams | undefined;
    EpharmLocationSelection: LocationSelectionParams | undefined;
  }
}

export const placesRoutes: readonly ScreenEntry[] = [
  {
    name: 'EpharmChangeAddress',
    screen: async () => (await import('./screens/ChangeAddress')).ChangeAddress,
  },
  {
    name: 'EpharmLocationSelection',
    screen: async () => (await import('./screens/LocationSelection')).LocationSelection,
  },
];
