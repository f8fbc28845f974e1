import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import type { CmsFacilityAttributes } from '../../data/types';

const HEIGHT = 200;

export function ClinicPictures({ clinic: { facilityImageMobile } }: { clinic: CmsFacilityAttributes }) {
  const { width } = useWindowDimensions();
  const { primary_100: backgroundColor } = useTokenizedTheme().colors;
  const urls = (facilityImageMobile?.profileImageData ?? []).flatMap(
    ({ facilityImageAttributes }) => facilityImageAttributes?.url ?? [],
  );
  if (!urls.length) return null;
  return (
    <FlatList
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      data={urls}
      keyExtractor={url => url}
      style={[styles.row, { backgroundColor }]}
      renderItem={({ item }) => (
        <ProgressiveImage
          source={{ uri: fastly(item, { height: 500 }) }}
          style={{ width, height: HEIGHT }}
          resizeMode="cover"
          testID="imgClinic"
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  // From one edge of the screen to the other, right below the header.
  row: { flexGrow: 0, height: HEIGHT, margin: -16, marginBottom: 0 },
});
