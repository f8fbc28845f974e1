import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Picture } from '@/base/pictures/picture';
import { isRTL } from '@/base/texts/language';
import { Graphic } from './Graphic';

/** The sky behind the head of a page. Its ground stays at the lower edge, however high the head grows. */
export function Sky({ picture, height }: { picture: Picture; height: number }) {
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.sky, isRTL() && styles.mirrored]}>
      <Graphic source={picture} style={{ width, height }} />
    </View>
  );
}

const styles = StyleSheet.create({
  // It is cut off here, and not by the head, from which a hint may hang down.
  sky: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden' },
  // The sun stands where no words are.
  mirrored: { transform: [{ scaleX: -1 }] },
});
