/*
 * Shows a patient, an address and a list of services, and passes the user's decision to the
 * parent. It starts no booking itself, so whatever follows a confirmation belongs in `onConfirm`.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';
import { CarePatient } from '../../components/CarePatient';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  /**
   * Only the `id` is used here, and it goes to `CarePatient` together with the address. FHIR types
   * declare it as optional, so it may be undefined.
   */
  patient: Patient;
  address: string;
  /** The names of the services. */
  services: readonly string[];
  /**
   * Runs from the confirm button alone.
   */
  onConfirm: () => void;
  /**
   * Serves both the cancel button and the closing of the sheet, so the parent can't tell these two
   * apart.
   */
  onClose: () => void;
}

/** Asks the user to confirm who is visited, where, and for which services, before the times are held. */
export function PatientConfirmationSheet({ patient, address, services, onConfirm, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <NoticeSheet
      title={t('HomecareCart.confirmPatientDetails')}
      text={t('HomecareCart.confirmPatientDetailMessage')}
      automation={HC_CART.BOTTOM_CHECKOUT_VIEW}
      actions={[
        { title: t('HomecareCart.confirm'), automation: HC_CART.CONFIRM_CHECKOUT, onPress: onConfirm },
        { title: t('HomecareCart.cancel'), automation: HC_CART.CANCEL_CHECKOUT, onPress: onClose },
      ]}
      onClose={onClose}
    >
      <CarePatient customerId={patient.id} address={address} />
      <View>
        <Text style={styles.label}>{t('HomecareCart.service')}</Text>
        {services.map((service, index) => (
          <Text key={index} style={styles.service}>
            {service}
          </Text>
        ))}
      </View>
    </NoticeSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    label: { ...typography.footer_medium, color: text.text_body },
    service: { ...typography.content_regular, color: text.text_heading },
  });
