import { StyleSheet, Text, View } from 'react-native';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText, type GetText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** The next steps after an order. Pages outside this repository don't pass on the address. */
function getSteps(t: GetText, { isFromLabTest, address }: ScreenProps<'OrderSuccess'>['route']['params']) {
  if (isFromLabTest)
    return [
      t('OrderSuccess.labTestSentence1'),
      address ? t('OrderSuccess.sampledAt', { address }) : t('OrderSuccess.labTestSentence2'),
      t('OrderSuccess.labTestSentence3'),
      t('OrderSuccess.labTestSentence4'),
    ];
  return [
    t('OrderSuccess.sentence1'),
    t('OrderSuccess.sentence2'),
    t('OrderSuccess.dayAndPrice'),
    address ? t('OrderSuccess.broughtTo', { address }) : t('OrderSuccess.sentence3'),
    t('OrderSuccess.sentence4'),
  ];
}

/** Creates new parameters for each call, since the navigator handles the same object only once. */
const openRecords = (patientId?: string) =>
  navigationRef.navigate(
    'TabBar',
    { screen: 'Account', params: { screen: 'MyRecords', initial: false, params: { patientId } } },
    { pop: true },
  );

/** Confirms the order of something that a doctor has prescribed, and explains the next steps. */
export function OrderSuccess({ route: { params } }: ScreenProps<'OrderSuccess'>) {
  const { page, isFromLabTest, patientId } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFromRecord = page === 'MyRecord';
  function backToVisit() {
    params.callAppointmentDetailsAPI?.();
    params.setValuOfFromPostConsultation?.();
    goBackOrHome();
  }
  return (
    <Screen
      style={styles.content}
      footer={
        <>
          <ThemedSubmitButton title={t('OrderSuccess.goToHome')} onPress={openHome} />
          <ThemedSubmitButton
            type="secondary_L"
            title={t(isFromRecord ? 'OrderSuccess.backToRecord' : 'OrderSuccess.backToAppointments')}
            onPress={isFromRecord ? () => openRecords(patientId) : backToVisit}
          />
        </>
      }
    >
      <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.picture} />
      <Text accessibilityRole="header" style={styles.title}>
        {t('OrderSuccess.OrderPlaced')}
      </Text>
      <Text style={styles.message}>
        {t(isFromLabTest ? 'OrderSuccess.OrderMessageLabTest' : 'OrderSuccess.OrderMessage')}
      </Text>
      <SensitiveView style={styles.steps}>
        <Text accessibilityRole="header" style={styles.next}>
          {t('OrderSuccess.whatNext')}
        </Text>
        {getSteps(t, params).map((step, index) => (
          <View key={step} style={styles.step}>
            <View style={styles.circle}>
              <Text style={styles.number}>{index + 1}</Text>
            </View>
            <Text style={styles.sentence}>{step}</Text>
          </View>
        ))}
      </SensitiveView>
    </Screen>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { alignItems: 'center', paddingTop: 48 },
    picture: { width: 88, height: 88 },
    title: {
      ...typography.large_title_bold,
      marginTop: 24,
      textAlign: 'center',
      color: text.text_heading,
    },
    message: { ...typography.subhead_regular, marginTop: 8, textAlign: 'center', color: text.text_body },
    steps: { alignSelf: 'stretch', gap: 12, marginTop: 40 },
    next: { ...typography.subhead_bold, color: text.text_heading },
    step: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 12,
      backgroundColor: surface.surface_primary_lighter,
    },
    circle: {
      width: 34,
      height: 34,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 17,
      backgroundColor: surface.surface_card,
    },
    number: { ...typography.content_bold, color: text.action },
    sentence: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
