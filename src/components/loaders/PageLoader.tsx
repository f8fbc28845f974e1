import { Platform, StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { PlainModal } from '../dialogs/Overlay';
import { LoaderCard } from './LoaderCard';
import { growingDots, PulsingDots } from './PulsingDots';

const id = renderAutomationIDs(CommonAutomationIds.LOADER.LOADER);

interface Props {
  visible?: boolean;
  /** The space at the top and at the bottom of the page that the loader doesn't cover. */
  insets?: { top: number; bottom: number };
}

/** Covers a page while it waits, and blocks its touches. The page stays visible. */
export function PageLoader({ visible, insets }: Props) {
  const t = useText();
  const styles = SpinnerStyles(legacyTheme);
  if (!visible) return null;
  const card = (
    <LoaderCard>
      <PulsingDots pulse={growingDots} circleStyle={styles.dot} groupStyle={styles.dots} />
    </LoaderCard>
  );
  // On iPhones this can't be a modal: they show only one at a time, so no dialog could open.
  if (insets || Platform.OS === 'ios')
    return (
      <View style={[styles.loaderContainerIos, insets]} {...id}>
        {card}
      </View>
    );
  return (
    <PlainModal name={t('Screen.loading')} animationType="fade">
      <View style={styles.loaderContainer} {...id}>
        {card}
      </View>
    </PlainModal>
  );
}

export const SpinnerStyles = ({ colors }: LegacyTheme) => {
  const centred = {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.loaderbg,
  } as const;
  const [from, to] = colors.loaderGradient;
  return StyleSheet.create({
    loaderContainerIos: { ...StyleSheet.absoluteFill, ...centred, width: '100%', zIndex: 999 },
    loaderContainer: { flex: 1, ...centred },
    dots: { width: 40 },
    dot: { width: 10, height: 10, borderRadius: 5, backgroundImage: `linear-gradient(${from}, ${to})` },
  });
};
