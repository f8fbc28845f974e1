/*
 * Asks for a yes or no on the patient and the address of a visit, without naming the services. The
 * decision goes straight to the parent through two callbacks.
 */
import type { Patient } from 'fhir/r4';
import { useText } from '@/base/texts/text';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { CarePatient } from '../../components/CarePatient';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  patient: Patient;
  /**
   * Ready-made text, shown as it is passed in.
   */
  address: string;
  onConfirm: () => void;
  /**
   * Called for the cancel button as well as for closing the sheet, so leaving it in either way
   * confirms nothing.
   */
  onClose: () => void;
}

/** Asks somebody to confirm the patient and the address before the times are held. */
export function PatientSheet({ patient, address, onConfirm, onClose }: Props) {
  const t = useText();
  return (
    <NoticeSheet
      title={t('HomecareCart.confirmPatientDetails')}
      text={t('HomecareCart.confirmPatientDetailMessage')}
      automation={HC_CART.BOTTOM_CHECKOUT_VIEW}
      answers={[
        { title: t('HomecareCart.confirm'), automation: HC_CART.CONFIRM_CHECKOUT, onPress: onConfirm },
        { title: t('HomecareCart.cancel'), automation: HC_CART.CANCEL_CHECKOUT, onPress: onClose },
      ]}
      onClose={onClose}
    >
      <CarePatient customerId={patient.id} address={address} />
    </NoticeSheet>
  );
}
