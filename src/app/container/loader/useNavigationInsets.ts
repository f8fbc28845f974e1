import { useSyncExternalStore } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { navigationRef } from '@/base/navigation/ref';
import { tabBarHeight } from '../root/tabBarHeight';

const watchScreens = (listener: () => void) => navigationRef.addListener('state', listener);

function hasTabs() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state?.routes[state.index]?.name === 'TabBar';
}

/** The height of a header with its back button, or of the close button of the sign-in. */
const barHeight = (screenHeight: number) => Math.max(60, screenHeight * 0.08);

/** The heights of the header and of the tab bar. The loader doesn't cover them, so that users can leave the screen. */
export function useNavigationInsets() {
  const { top, bottom } = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const isInTabs = useSyncExternalStore(watchScreens, hasTabs);
  return { top: top + barHeight(height), bottom: isInTabs ? tabBarHeight(bottom, fontScale) : 0 };
}
