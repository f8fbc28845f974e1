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

/** The height of everything above and below the picture, without the phone's own bars. */
const CONTENT_HEIGHT = 440;

/** A picture of the earth, which turns into a map when the user selects a country. */
export function MarketPicture({ country = '' }: { country?: CountryCode | '' }) {
  const { height, fontScale } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  // The maps are rendered later: they aren't visible yet, and this screen has to appear quickly.
  const [hasCountries, setHasCountries] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setHasCountries, 0, true);
    return () => clearTimeout(timer);
  }, []);
  // The picture is smaller on small phones and with large letters, so that the options below it have enough space.
  const size = Math.min(260, Math.max(64, height - top - bottom - CONTENT_HEIGHT * fontScale));
  return (
    <View style={{ width: size, height: size }}>
      {views.map(([code, Map], index) => (
        <TransitionView
          key={code}
          properties={['opacity', 'transform']}
          ms={450}
          style={[
            StyleSheet.absoluteFill,
            { opacity: Number(code === country) },
            // The earth grows while it disappears, and the map of the selected country grows to its full size.
            { transform: [{ scale: code === country ? 1 : index ? 0.8 : 1.2 }] },
          ]}
        >
          {(code === country || hasCountries) && <Map size={size} />}
        </TransitionView>
      ))}
    </View>
  );
}
