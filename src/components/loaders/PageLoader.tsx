import { Platform, StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { BareWindow } from '../dialogs/Overlay';
import { LoaderCard } from './LoaderCard';
import { growing, PulsingDots } from './PulsingDots';

const id = renderAutomationIDs(CommonAutomationIds.LOADER.LOADER);

interface Props {
  visible?: boolean;
  /** The edges of the page that stay in use. */
  free?: { top: number; bottom: number };
}

/** Lies over a page while it waits, and takes its touches. What is under it stays in sight. */
export function PageLoader({ visible, free }: Props) {
  const t = useText();
  const styles = SpinnerStyles(legacyTheme);
  if (!visible) return null;
  const card = (
    <LoaderCard>
      <PulsingDots pulse={growing} circleStyle={styles.dot} groupStyle={styles.dots} />
    </LoaderCard>
  );
  // It isn't a window of its own: an iPhone shows one at a time, and a dialog couldn't open.
  if (free || Platform.OS === 'ios')
    return (
      <View style={[styles.loaderContainerIos, free]} {...id}>
        {card}
      </View>
    );
  return (
    <BareWindow name={t('Screen.loading')} animationType="fade">
      <View style={styles.loaderContainer} {...id}>
        {card}
      </View>
    </BareWindow>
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
