import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { forgetVisit, skipPrescription } from '@/features/pharmacy/data/endedVisit';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { WeightVisitSummary } from '../components/WeightVisitSummary';
import { updateAppointmentStatus } from '../data/weight';
import { useVisitPrescription } from '../logic/useVisitPrescription';

/** Opens after the video visit. When the doctor has written the prescription, the patient can continue to the cart. */
export function MounjaroAppointmentSummary({ route: { params } }: ScreenProps<'MounjaroAppointmentSummary'>) {
  const { appointmentId, itemIds = '', referrerPage } = params;
  const t = useText();
  const navigation = useNavigation();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const { query, canContinue } = useVisitPrescription(appointmentId);
  useEffect(
    () =>
      analyticsScreenView({
        screenName: GA_SCREEN_NAME.POST_CONSULTATION_SCREEN,
        pageType: GA_APPOINTMENTS.POST_CONSULT_PAGE,
        category: GA_APPOINTMENTS.DOCTOR_CONSULT,
        referrerPage,
      }),
    [],
  );

  const proceed = useMutation(async () => {
    const state = store.getState();
    const isPrescribed = query.data?.isPrescritptionAllowed === true;
    const skus = itemIds.split(',').filter(Boolean);
    try {
      await sendRequest(updateAppointmentStatus, {
        id: state.epharmacyReducer.cartReducer.cartId,
        userId: accountHolderId(state),
        params: {
          intents: skus.map(sku => ({ sku, isPrescribed })),
          isPrescribed,
          consultationType: 'Online',
          consultationStatus: true,
          appointment: null,
        },
      });
      // If the prescription isn't written yet, the app finds it later through the visit.
      if (isPrescribed) forgetVisit();
      else skipPrescription();
      const cart = { screen: 'Cart', params: { isDoctorIntentGiven: isPrescribed } };
      // Continue only if the user is still on this screen.
      if (navigation.isFocused())
        navigation.navigate('TabBar', { screen: 'Cart', params: cart }, { pop: true });
    } catch (error) {
      errorToast(error);
    }
  });

  function close() {
    if (!navigation.canGoBack()) return resetToHome();
    // The visit is over, so the landing page below this screen closes too.
    const isAboveLanding = navigation.getState()?.routes.at(-2)?.name === 'MounjaroLanding';
    navigation.dispatch(StackActions.pop(isAboveLanding ? 2 : 1));
  }
  const openHelp = () => setIsHelpOpen(true);
  return (
    <Screen
      header={
        <HeaderWithIcons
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
        query.data && (
          <ThemedSubmitButton
            title={t('MounjaroAppointmentSummary.proceedBtn')}
            disabled={!canContinue || proceed.isPending}
            onPress={() => void proceed.mutateAsync()}
          />
        )
      }
    >
      <QueryBody query={query} loading={null}>
        {visit => <WeightVisitSummary visit={visit} />}
      </QueryBody>
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
