import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Overlay } from '../dialogs/Overlay';
import { LoaderCard } from './LoaderCard';
import { PulsingDots, swellingDots } from './PulsingDots';

/** Covers the whole screen and blocks all touches while it is mounted. */
export function Loader() {
  const t = useText();
  const styles = Styles(legacyTheme);
  return (
    <Overlay name={t('Screen.loading')} animationType="fade">
      <View style={styles.backdrop}>
        <LoaderCard>
          <PulsingDots pulse={swellingDots} circleStyle={styles.dot} groupStyle={styles.row} />
        </LoaderCard>
      </View>
    </Overlay>
  );
}

const Styles = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.backgroundOpacityColor,
    },
    row: { justifyContent: 'center' },
    dot: { width: 10, height: 10, margin: 5, borderRadius: 5, backgroundColor: colors.ePharmacy.tabBarColor },
  });
