import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  visible: boolean;
  onContinue: () => void;
  onClose: () => void;
}

/** Explains the costs of paying on delivery before the booking. */
export function CDMCODPopUp({ visible, onContinue, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const amount = t('cdmCommonTexts.AED10');
  const [before, after] = t('cdmCommonTexts.CODPopUpText1').split(amount);
  return (
    <BottomModal visible={visible} onClose={onClose} customPadding={styles.sheet}>
      <OverlayTitle style={styles.title}>{t('PaymentOption.onDelivery')}</OverlayTitle>
      <Text style={styles.text}>
        {before}
        <Text style={styles.amount}>{amount}</Text>
        {after}
      </Text>
      <Text style={styles.text}>{t('cdmCommonTexts.continueText')}</Text>
      <ThemedSubmitButton title={t('InstantGP.continue')} onPress={onContinue} />
      <ThemedSubmitButton
        type="secondary_L"
        title={t('cdmCommonTexts.changePaymentMethod')}
        onPress={onClose}
      />
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    amount: { ...typography.content_bold, color: text.text_heading },
  });
