import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { isRTL } from '@/base/texts/language';
import { Graphic } from './Graphic';

/** The sky behind the header of a screen. The lower part of the picture stays visible, however high the header is. */
export function Sky({ picture, height }: { picture: Picture; height: number }) {
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.sky, isRTL() && styles.mirrored]}>
      <Graphic source={picture} style={{ width, height }} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picture is clipped here, not by the header, which may have a hint that extends below it.
  sky: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden' },
  // The sun is on the side without text.
  mirrored: { transform: [{ scaleX: -1 }] },
});
