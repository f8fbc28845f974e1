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

/** The bar of a screen with its way back, or the cross of the sign-in. */
const barHeight = (screenHeight: number) => Math.max(60, screenHeight * 0.08);

/** How much of the upper and the lower edge leads out of a screen. The loader never covers that. */
export function useWaysOut() {
  const { top, bottom } = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const isInTabs = useSyncExternalStore(watchScreens, hasTabs);
  return { top: top + barHeight(height), bottom: isInTabs ? tabBarHeight(bottom, fontScale) : 0 };
}
