import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { useCustomTheme } from '@/base/theme/orbisk';
import { neutral } from '@/base/theme/ramps';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Overlay, OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { useRead } from '@/server/network/useRead';
import { hasSeenHint, noteHintSeen } from '../logic/hints';

/** Shows each person once where the dashboard can be arranged. */
export function CustomizeHint({ onCustomize }: { onCustomize: () => void }) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { top } = useSafeAreaInsets();
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const seen = useRead(userId || null, hasSeenHint);
  const [isClosed, setIsClosed] = useState(false);
  function close() {
    setIsClosed(true);
    void noteHintSeen(userId);
  }
  return (
    <Overlay visible={seen.data === false && !isClosed} animationType="fade" onRequestClose={close}>
      <View style={[styles.ground, { paddingTop: top + 12 }]}>
        <Press
          onPress={() => {
            close();
            onCustomize();
          }}
          accessibilityLabel={t('HealthProfile.customize')}
          style={styles.button}
        >
          <Graphic source={ProfileImages.GEAR_ICON} style={styles.icon} />
        </Press>
        <OverlayTitle style={styles.title}>{t('HealthProfile.hintTitle')}</OverlayTitle>
        <Text style={styles.text}>{t('HealthProfile.hint')}</Text>
        <ThemedSubmitButton theme={theme} title={t('Button.ok')} onPress={close} />
      </View>
    </Overlay>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ground: {
      flex: 1,
      gap: 12,
      paddingHorizontal: 16,
      backgroundColor: hexToRgba(neutral.black, 0.85),
    },
    button: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: 'flex-end',
      borderRadius: 22,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 24, height: 24 },
    title: { ...typography.title_bold, color: text.button_action },
    text: { ...typography.subhead_regular, marginBottom: 12, color: text.button_action },
  });
