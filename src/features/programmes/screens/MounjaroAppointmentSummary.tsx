import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { callCentre } from '@/base/helpers/callCentre';
import { openDielpad } from '@/base/helpers/linksOpen';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { InsuranceImages } from '@/base/pictures/insuranceImages';
import { store } from '@/base/store/handle';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { Graphic } from '@/components/images/Graphic';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { ExpandableCard } from '@/features/appointments/shared/ExpandableCard';
import { PostConsultationCard } from '@/features/appointments/shared/PostConsultationCard';
import { Steps } from '@/features/appointments/shared/Steps';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { failureToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { updateAppointmentStatus, type WeightVisit } from '../data/weight';
import { usePrescription } from '../logic/usePrescription';

/** The video visit is over: the doctor writes the prescription, and then the cart is ready. */
export function MounjaroAppointmentSummary({ route: { params } }: ScreenProps<'MounjaroAppointmentSummary'>) {
  const { appointmentId, itemIds = '', referrerPage } = params;
  const t = useText();
  const theme = useCustomTheme();
  const navigation = useNavigation();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const { read, mayGoOn } = usePrescription(appointmentId);
  useEffect(
    () =>
      analyticsScreenView({
        screenName: GA_SCREEN_NAME.POST_CONSULTATION_SCREEN,
        pageType: 'post consultation page',
        category: GA_APPOINTMENTS.DOCTOR_CONSULT,
        referrerPage,
      }),
    [],
  );

  const proceed = useAct(async () => {
    const { userReducer, epharmacyReducer } = store.getState();
    const isPrescribed = read.data?.isPrescritptionAllowed === true;
    const skus = itemIds.split(',').filter(Boolean);
    try {
      await ask(updateAppointmentStatus, {
        id: epharmacyReducer.cartReducer.cartId,
        userId: userReducer.loggedInUser.primaryUserId,
        params: {
          intents: skus.map(sku => ({ sku, isPrescribed })),
          consultationType: 'Online',
          consultationStatus: true,
          appointment: null,
        },
      });
      const cart = { screen: 'Cart', params: { isDoctorIntentGiven: isPrescribed } };
      navigation.navigate('TabBar', { screen: 'Cart', params: cart }, { pop: true });
    } catch (error) {
      failureToast(error);
    }
  });

  // Nobody goes back to the page from which the visit began.
  const close = () => (navigation.canGoBack() ? navigation.dispatch(StackActions.pop(2)) : resetToHome());
  const openHelp = () => setIsHelpOpen(true);
  return (
    <Screen
      header={
        <HeaderWithIcons
          theme={theme}
          headerTitle={t('MounjaroAppointmentSummary.headerTitle')}
          leftImage={CommonImages.CLOSE}
          leftImageOnClick={close}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
          rightText={t('MounjaroAppointmentSummary.headerRightBtn')}
          rightTextOnClick={openHelp}
        />
      }
      style={{ gap: 24 }}
      footer={
        read.data && (
          <ThemedSubmitButton
            theme={theme}
            title={t('MounjaroAppointmentSummary.proceedBtn')}
            disabled={!mayGoOn || proceed.isActing}
            onPress={() => void proceed.run()}
          />
        )
      }
    >
      <ReadBody read={read} loading={null}>
        {visit => <Summary visit={visit} />}
      </ReadBody>
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}

function Summary({ visit: { patientName = '', startTime = '' } }: { visit: WeightVisit }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const doctor = { name: t('MounjaroAppointmentSummary.doctorType'), speciality: '', picture: '' };
  const number = callCentre();
  const sentence = (before: string, strong: string, after: string) => (
    <>
      {`${before} `}
      <Text style={styles.strong}>{strong}</Text>
      {` ${after}`}
    </>
  );
  return (
    <>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('MounjaroAppointmentSummary.consultationCompleted')}
          </Text>
          <SensitiveView>
            <Text style={[styles.text, styles.sentence]}>
              <Text style={styles.strong}>{patientName}</Text>
              {` ${t('MounjaroAppointmentSummary.yourConsultationWith')}`}
            </Text>
          </SensitiveView>
        </View>
        <Graphic source={InsuranceImages.SUCCESS_PLACEHOLDER} style={styles.picture} />
      </View>
      <PostConsultationCard booking={{ start: startTime, doctor, isOnline: true, isCDP: false }} />
      <ExpandableCard title={t('MounjaroAppointmentSummary.whatsNext')} shouldExpandCard>
        <Steps
          steps={[
            {
              isDone: true,
              text: sentence(
                t('MounjaroAppointmentSummary.the'),
                t('MounjaroAppointmentSummary.consultation'),
                t('MounjaroAppointmentSummary.isNowCompletedAndPrescriptionIsInProgress'),
              ),
            },
            {
              text: sentence(
                t('MounjaroAppointmentSummary.youCan'),
                t('MounjaroAppointmentSummary.proceed'),
                t('MounjaroAppointmentSummary.andCompleteYourOrder'),
              ),
            },
          ]}
        />
      </ExpandableCard>
      <Text style={styles.text}>
        {`${t('MounjaroAppointmentSummary.assistanceMessage')} `}
        <Text accessibilityRole="link" onPress={() => void openDielpad(number)} style={styles.number}>
          {number}
        </Text>
      </Text>
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1, gap: 8 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    // Even if it begins with a name in other letters.
    sentence: { writingDirection: isRTL() ? 'rtl' : 'ltr' },
    strong: { ...typography.content_bold, color: text.text_heading },
    number: { ...typography.content_bold, color: text.action },
    picture: { width: 88, height: 88 },
  });
