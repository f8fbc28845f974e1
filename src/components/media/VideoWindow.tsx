import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { Press } from '../buttons/Press';
import { Overlay } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';

interface Props {
  visible?: boolean;
  onClose: () => void;
  /** The player. */
  children: ReactNode;
}

/** Covers the whole screen while a video plays. */
export function VideoWindow({ visible = true, onClose, children }: Props) {
  const t = useText();
  return (
    <Overlay name={t('Video.title')} animationType="fade" visible={visible} onRequestClose={onClose}>
      <View style={styles.window} accessibilityViewIsModal>
        <View style={styles.player}>{children}</View>
        <Press onPress={onClose} style={styles.close} accessibilityLabel={t('Sheet.close')}>
          <Graphic source={PharmacyImages.CROSS_WHITE} style={styles.cross} />
        </Press>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'center', backgroundColor: neutral._backdrop },
  player: { width: '90%', height: 300, marginStart: '5%' },
  close: { position: 'absolute', top: Platform.OS === 'ios' ? '5%' : '3%', start: '90%' },
  cross: { width: 24, height: 24 },
});
