import { Platform, StyleSheet, View } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import type { AnyTheme } from '@/base/theme/pickStyles';
import { Press } from '../buttons/Press';
import { Overlay } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { PlayerView } from './PlayerView';

interface Props {
  videoId: string;
  play?: boolean;
  visible?: boolean;
  onClose: () => void;
  /** Given by callers; the player looks the same everywhere. */
  theme?: AnyTheme;
}

/** A video over the whole screen. */
export function YouTubePlayer({ videoId, play = false, visible = true, onClose }: Props) {
  const t = useText();
  const { neutralColors } = useCustomTheme(subModuleCodes.AE).colors;
  return (
    <Overlay name={t('Video.title')} animationType="fade" visible={visible} onRequestClose={onClose}>
      <View style={[styles.window, { backgroundColor: neutralColors._backdrop }]} accessibilityViewIsModal>
        <View style={styles.player}>
          <PlayerView videoId={videoId} play={play} />
        </View>
        <Press onPress={onClose} style={styles.close} accessibilityLabel={t('Sheet.close')}>
          <Graphic source={PharmacyImages.CROSS_WHITE} style={styles.cross} />
        </Press>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'center' },
  player: { width: '90%', height: 300, marginStart: '5%' },
  close: { position: 'absolute', top: Platform.OS === 'ios' ? '5%' : '3%', start: '90%' },
  cross: { width: 24, height: 24 },
});
