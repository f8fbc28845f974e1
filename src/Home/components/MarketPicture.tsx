import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { CountryCode } from '@/common/constants/app';
import { HomeImages } from '@/common/pictures/homeImages';
import { Gradual } from '@/platform/movement';

const views = [
  ['', HomeImages.GLOBE],
  ['SA', HomeImages.KSA_MAP],
  ['AE', HomeImages.UAE_MAP],
] as const;

/** What stands above and below it. */
const AROUND = 460;

/** The earth, and as soon as a country is chosen, that country from closer above. */
export function MarketPicture({ country = '' }: { country?: CountryCode | '' }) {
  const { height, fontScale } = useWindowDimensions();
  // The choice below it comes first, on a small phone and with large letters.
  const size = Math.min(260, Math.max(96, height - AROUND * fontScale));
  return (
    <View style={{ width: size, height: size }}>
      {views.map(([code, Drawn], depth) => (
        <Gradual
          key={code}
          of={['opacity', 'transform']}
          ms={450}
          style={[
            StyleSheet.absoluteFill,
            { opacity: Number(code === country) },
            // What is left behind comes closer, and what is chosen comes up from below.
            { transform: [{ scale: code === country ? 1 : depth ? 0.8 : 1.2 }] },
          ]}
        >
          <Drawn size={size} />
        </Gradual>
      ))}
    </View>
  );
}
