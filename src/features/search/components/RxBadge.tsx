/*
 * Renders a small icon in a frame that sits 4 points outside the top and start edges of its parent
 * and takes no space in the layout. Frame and icon form a single accessible element, which is
 * announced by its translated label.
 */
import { StyleSheet, View } from 'react-native';
import { SearchImages } from '@/base/pictures/searchImages';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { Graphic } from '@/components/images/Graphic';

/** Marks a medicine that needs a prescription. The badge is placed at the corner of its parent. */
export function RxBadge() {
  const t = useText();
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={t('rx.rxRequired')} style={styles.badge}>
      <Graphic source={SearchImages.RX} style={styles.icon} />
    </View>
  );
}

/**
 * `start` follows the layout direction, so the badge changes sides in right-to-left layouts.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -4,
    start: -4,
    width: 12,
    height: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 0.6,
    borderRadius: 2.4,
    borderColor: green._700,
    backgroundColor: green.off,
  },
  icon: { width: 6, height: 7 },
});
