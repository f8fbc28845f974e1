import type { Patient } from 'fhir/r4';
import { StyleSheet, Text } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { sendOtp } from '@/server/network/otp';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { emailOf } from '../logic/profileFields';
import { FactLine } from './FactLine';

/** The e-mail address. If it isn't verified, a button sends a link that verifies it. */
export function EmailLine({ patient }: { patient: Patient }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const email = emailOf(patient);
  const phoneNumber = patient.telecom?.find(({ system }) => system === 'phone')?.value ?? '';
  const verification = useMutation(() =>
    sendRequest(sendOtp, { params: { patientId: patient.id!, phoneNumber, email } }).then(
      () => successToast(t('ProfileDetails.EmailSentVerification')),
      errorToast,
    ),
  );
  if (!email) return null;
  const isVerified = getExtension(patient.extension, 'emailVerification') === true;
  return (
    <FactLine label="ProfileDetails.EmailAddress" value={email} isPending={false}>
      {!isVerified && (
        <Press
          disabled={verification.isPending}
          onPress={() => void verification.mutateAsync()}
          pressedOpacity={0.6}
          style={styles.button}
        >
          <Text style={styles.verify}>{t('ProfileDetails.verifyEmail')}</Text>
        </Press>
      )}
    </FactLine>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
    verify: { ...typography.subhead_bold, color: text.action },
  });
