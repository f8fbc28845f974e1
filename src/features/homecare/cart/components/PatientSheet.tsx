import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { CarePatient } from '../../components/CarePatient';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  patient: Patient;
  address: string;
  onConfirm: () => void;
  onClose: () => void;
}

/** Who is to be visited, and where: said once more before a time is kept. */
export function PatientSheet({ patient, address, onConfirm, onClose }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal theme={theme} visible onClose={onClose}>
      <View style={styles.content} {...renderAutomationIDs(HC_CART.BOTTOM_CHECKOUT_VIEW)}>
        <OverlayTitle style={styles.title}>{t('HomecareCart.confirmPatientDetails')}</OverlayTitle>
        <Text style={styles.text}>{t('HomecareCart.confirmPatientDetailMessage')}</Text>
        <CarePatient patient={patient} address={address} />
        <ThemedSubmitButton
          theme={theme}
          title={t('HomecareCart.confirm')}
          onPress={onConfirm}
          textAutomationID={renderAutomationIDs(HC_CART.CONFIRM_CHECKOUT)}
        />
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes(theme).secondary_L}
          title={t('HomecareCart.cancel')}
          onPress={onClose}
          textAutomationID={renderAutomationIDs(HC_CART.CANCEL_CHECKOUT)}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
  });
