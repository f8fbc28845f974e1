import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { CountryCode } from '@/base/constants/app';
import { HomeImages } from '@/base/pictures/homeImages';
import { TransitionView } from '@/platform/movement';

const views = [
  ['', HomeImages.GLOBE],
  ['SA', HomeImages.KSA_MAP],
  ['AE', HomeImages.UAE_MAP],
] as const;

/** What stands above and below it, between the phone's own bars. */
const AROUND = 440;

/** The earth, and as soon as a country is chosen, that country from closer above. */
export function MarketPicture({ country = '' }: { country?: CountryCode | '' }) {
  const { height, fontScale } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // The countries are drawn later: nobody sees them yet, and everybody waits for this screen.
  const [hasCountries, setHasCountries] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setHasCountries, 0, true);
    return () => clearTimeout(timer);
  }, []);
  // The choice below it comes first, on a small phone and with large letters.
  const size = Math.min(260, Math.max(64, height - top - bottom - AROUND * fontScale));
  return (
    <View style={{ width: size, height: size }}>
      {views.map(([code, Drawn], depth) => (
        <TransitionView
          key={code}
          properties={['opacity', 'transform']}
          ms={450}
          style={[
            StyleSheet.absoluteFill,
            { opacity: Number(code === country) },
            // What is left behind comes closer, and what is chosen comes up from below.
            { transform: [{ scale: code === country ? 1 : depth ? 0.8 : 1.2 }] },
          ]}
        >
          {(code === country || hasCountries) && <Drawn size={size} />}
        </TransitionView>
      ))}
    </View>
  );
}
