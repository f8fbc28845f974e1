import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { isRoute } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { appConfigSelector } from '@/server/configuration/appConfig';

interface Props {
  isAgreed: boolean;
  isMissing: boolean;
  onChange: (isAgreed: boolean) => void;
  pellioCategory?: string;
}

/** The checkbox with which the user allows the hospital to read a patient's record, and a link to the consent form. */
export function Consent({ isAgreed, isMissing, onChange, pellioCategory }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const uri = configValue(useSelector(appConfigSelector), 'patient_consent_form') ?? '';
  const title = t('MyInsurance.ConcentWebTitle');
  const open = () =>
    isRoute('PrivacyPolicy')
      ? navigate('PrivacyPolicy', { title, uri, pellioCategory })
      : void openWebAddress(uri);
  return (
    <View>
      <CheckBoxRow
        label={`${t('MyInsurance.ConcentStart')} ${title}`}
        isOn={isAgreed}
        rowID="insurance_concent"
        boxID="insurance_Concent_Selected"
        onChange={onChange}
        error={isMissing ? t('MyInsurance.ConcentError') : undefined}
      />
      <Press
        onPress={open}
        accessibilityRole="link"
        pressedOpacity={0.6}
        style={styles.link}
        {...renderAutomationIDs('insurance_clickable_concent')}
      >
        <Text style={styles.text}>{t('AddInsurance.readConsent')}</Text>
      </Press>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center', marginStart: 36 },
    text: { ...typography.content_bold, color: text.action },
  });
