import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { directionProps } from '@/platform/layoutDirection';
import { useTouchTaken } from '@/platform/restart';
import { isRTL, languageInUse } from './language';

/** The outermost view: gives everything under it the side and the language in use. */
export function DirectionRoot({ children }: PropsWithChildren) {
  const touchTaken = useTouchTaken();
  return (
    <View {...directionProps(isRTL(), languageInUse())} pointerEvents={touchTaken ? 'auto' : 'none'}>
      {children}
    </View>
  );
}
