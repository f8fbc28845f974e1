import { StyleSheet, Text } from 'react-native';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';

interface Props {
  title: string;
  message: string;
  isVideo: boolean;
  onHaveReferral: () => void;
  /** Missing where who pays can't be changed any more. */
  onPayThemselves?: () => void;
  onClose: () => void;
}

/** The insurance pays only with a referral. A general practitioner writes one. */
export function ReferralSheet({ title, message, isVideo, onClose, ...given }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const paysThemselves = isVideo ? given.onPayThemselves : undefined;
  const other = theme.submitButtonTypes(theme).secondary_L;
  return (
    <BottomModal visible onClose={onClose} customPadding={styles.sheet}>
      <OverlayTitle style={styles.title}>{title}</OverlayTitle>
      <Text style={styles.text}>{message}</Text>
      <ThemedSubmitButton
        theme={theme}
        title={t(paysThemselves ? 'BookAppointment.BookAsASelfPay' : 'BookAppointment.YesIHaveReferralLater')}
        onPress={paysThemselves ?? given.onHaveReferral}
      />
      {isRoute('DoctorListing') && (
        <ThemedSubmitButton
          theme={theme}
          type={other}
          title={t('BookAppointment.BookGeneralPractitioner')}
          onPress={() => {
            onClose();
            navigationRef.navigate('DoctorListing', { title: 'General Medicine', isFromSpeciality: true });
          }}
        />
      )}
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { gap: 12, padding: 24 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, marginBottom: 12, color: text.text_body },
  });
