import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsPartnerClinicChosen } from '@/base/analytics/events/partnerPackages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { ClinicChoice } from '../../components/ClinicChoice';

/** The user selects one of the partner's clinics. */
export function ClinicSelection({ route: { params } }: ScreenProps<'ClinicSelectionScreen'>) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack } = useNavigation();
  const { clinics = [], pageDetail: offer, setSelectedClinic } = params ?? {};
  const [clinic, setClinic] = useState(params?.selectedClinic);

  function proceed() {
    setSelectedClinic?.(clinic);
    analyticsPartnerClinicChosen(offer, clinic);
    goBack();
  }
  return (
    <Screen
      header={<WithIconsContainer title={t('Services.selectVelmoClinic')} handleNavigation={goBack} />}
      style={styles.content}
      footer={<ThemedSubmitButton title={t('Services.proceedBtn')} onPress={proceed} />}
    >
      <Text style={{ ...typography.content_semibold, color: text.text_body }}>
        {t('Services.availableIn', { count: clinics.length })}
      </Text>
      <ClinicChoice
        clinics={clinics}
        pictureOf={({ image }) => image}
        selectedClinic={clinic}
        onChoose={setClinic}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
