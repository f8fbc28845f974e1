import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { analyticsPartnerClinic } from '@/base/analytics/events/partnerPackages';
import type { ScreenProps } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { ClinicChoice } from '../../components/ClinicChoice';

/** At which of the partner's clinics a package is wanted. */
export function ClinicSelection({ route: { params } }: ScreenProps<'ClinicSelectionScreen'>) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack } = useNavigation();
  const { clinics = [], pageDetail: offer, setSelectedClinic } = params ?? {};
  const [chosen, setChosen] = useState(params?.selectedClinic);

  function proceed() {
    setSelectedClinic?.(chosen);
    analyticsPartnerClinic(offer, chosen);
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
      <ClinicChoice clinics={clinics} pictureOf={({ image }) => image} chosen={chosen} onChoose={setChosen} />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
