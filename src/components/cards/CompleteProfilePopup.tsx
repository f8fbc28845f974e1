import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from '../buttons/Press';
import { SubmitButton } from '../buttons/SubmitButton';
import { OverlayTitle } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { BottomModal } from '../sheets/BottomModal';
import { sheetContent } from '../sheets/sheetContent';
import { legacyTextStyle } from './legacyTextStyle';

interface Props {
  isvisible: boolean;
  onClose: () => void;
  onPressSubmit: () => void;
  onPressSkip: () => void;
}

/** Asks the user to complete the profile first. The caller hides the popup again. */
export function CompleteProfilePopup({ isvisible, onClose, onPressSubmit, onPressSkip }: Props) {
  const t = useText();
  const styles = Styles(legacyTheme);
  return (
    <BottomModal
      visible={isvisible}
      onClose={onClose}
      displayCloseButton={false}
      modalCustomStyle={styles.sheet}
    >
      <OverlayTitle style={styles.title}>{t('CompleteProfile.txtCompleteProfile')}</OverlayTitle>
      <View style={styles.row}>
        <Graphic source={CommonImages.IMG_COMPLETE_PROFILE} style={styles.picture} />
        <Text style={styles.note}>{t('CompleteProfile.txtNoteCompleteProfile')}</Text>
      </View>
      <SubmitButton
        titleText={t('CompleteProfile.txtCreateProfile')}
        onPressSubmit={() => onPressSubmit()}
        activeOpacity={0.9}
      />
      <Press onPress={onPressSkip} style={styles.skip} pressedOpacity={0.5}>
        <Text style={styles.skipText}>{t('PostConsultation.Skip')}</Text>
      </Press>
    </BottomModal>
  );
}

const Styles = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return StyleSheet.create({
    sheet: sheetContent,
    title: legacyTextStyle(theme, 'bold', 20, colors.tangaroa),
    row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    picture: { width: 92, height: 92 },
    note: { ...legacyTextStyle(theme, 'regular', 16, colors.tangaroa), flex: 1 },
    skip: { minHeight: 44, alignSelf: 'center', justifyContent: 'center' },
    skipText: { ...fonts.DAVuved.bold, ...fontSize.fontSize16, color: colors.darkBlue },
  });
};
