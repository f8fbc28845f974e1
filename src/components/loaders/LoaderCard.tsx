import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { floatingShadow } from '@/base/theme/shadows';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';

/** The white box of the loaders that cover a screen: the logo, with moving dots under it. */
export function LoaderCard({ children }: { children: ReactNode }) {
  const t = useText();
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('Screen.loading')}
      style={styles.card}
    >
      <Graphic
        source={CommonImages.VELMO_ONE_GRADIENT}
        style={styles.picture}
        {...renderAutomationIDs(CommonAutomationIds.SPINNER.VELMO_ONE_GRADIENT_LOADER)}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: 100,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: 10,
    backgroundColor: neutral.white,
    boxShadow: floatingShadow,
  },
  picture: { width: 46, height: 46 },
});
