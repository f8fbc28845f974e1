import { useState } from 'react';
import { Platform } from 'react-native';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenViewParams } from '@/base/navigation/routes';
import { permissions } from '@/platform/permissions';

const CameraSettings = lazyComponent(
  async () => (await import('./CameraSettingsSheet')).CameraSettingsSheet,
  hiddenWhileLoading,
);

export interface SearchRoute {
  params?: ScreenViewParams & { moduleType?: string; eventScreenName?: string; eventPageType?: string };
}

export const getCategory = ({ params }: SearchRoute): string | undefined =>
  (params?.pellio_category || params?.moduleType)?.toLowerCase();

/** Opens the barcode camera if the app may use it. After a final refusal a sheet offers the system's settings. */
export function useVelmoLensPermissions({ route = {} }: { route?: SearchRoute } = {}) {
  const [isSheetShown, setIsSheetShown] = useState(false);

  const openCamera = () => navigationRef.navigate('VelmoLens', { pellio_category: getCategory(route) });

  async function permissionNavigation() {
    try {
      const state = await permissions.camera();
      if (state === 'granted') return openCamera();
      if (state === 'blocked') return setIsSheetShown(true);
      const [answer] = await permissions.request(['CAMERA']);
      if (answer === 'granted') openCamera();
      // An iPhone reports "blocked" right after the first refusal, which is too early to offer the settings.
      if (answer === 'blocked' && Platform.OS === 'android') setIsSheetShown(true);
    } catch (error) {
      console.log('The camera permission could not be read:', error);
    }
  }

  return {
    permissionNavigation,
    renderBottomModal: () => isSheetShown && <CameraSettings isShown hide={() => setIsSheetShown(false)} />,
  };
}
