import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { supportedLanguageCodes } from '@/base/constants/app';
import { directionProps } from '@/platform/layoutDirection';
import { useAcceptsTouches } from '@/platform/restart';
import { useCurrentLanguage } from './text';

/** The outermost view, which sets the layout's direction and the language for all screens. */
export function DirectionRoot({ children }: PropsWithChildren) {
  const language = useCurrentLanguage();
  const acceptsTouches = useAcceptsTouches();
  return (
    <View
      {...directionProps(language === supportedLanguageCodes.AR)}
      pointerEvents={acceptsTouches ? 'auto' : 'none'}
    >
      {children}
    </View>
  );
}
