import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { isRoute } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId, nextBookingPatientId } from '@/base/store/patient';
import { sessionCreators, slotDetailsSelector } from '@/base/store/slices/session';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { removeSpace } from '@/components/automation/ids';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { backButton } from '@/platform/backButton';
import { useQuery } from '@/server/network/useQuery';
import { IdentityForm } from '../components/IdentityForm';
import { readProfile } from '../logic/readProfile';
import type { IdentityConfirmationParams } from '../params';

/** Going back cancels the booking that was waiting for the profile. */
const leave = () =>
  leaveAfterConfirming(() => {
    store.dispatch(userPreferencesCreators.setPackageCheckoutRedirection({}));
    store.dispatch(sessionCreators.setHomecareSlot({}));
    store.dispatch(sessionCreators.setAppointmentSlotDetails({}));
    store.dispatch(sessionCreators.setCachedPackageDetails({}));
    goBackOrHome();
  });

function reportOpened({ screen_name, page_type, referrer_page }: IdentityConfirmationParams) {
  void createEvent(GA_PROFILE.COMPLETE_PROFILE_INITIATION, {
    screen_name,
    page_type,
    pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    referrer_page: referrer_page || 'zeko homepage',
  });
  store.dispatch(sessionCreators.setPatientProfileDialog(false));
}

/** Asks for an identity document before a booking, and then returns to the booking. */
export function VelmoHealthProfile({ route }: ScreenProps<'VelmoHealthProfile'>) {
  const t = useText();
  const { navigate } = useNavigation();
  const params = route.params ?? {};
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const isBookingCached = !!useSelector(slotDetailsSelector())?.cachedAppointmentJourney;
  const ownId = useSelector(accountHolderId);
  // Pages outside this repository don't say for which patient they book.
  const nextPatientId = useSelector(nextBookingPatientId);
  const profile = useQuery(params.userId || nextPatientId || ownId, readProfile);
  useEffect(() => reportOpened(params), []);
  const isFocused = useIsFocused();
  // The system's back button does the same as the arrow.
  useEffect(() => {
    if (!isFocused) return;
    return backButton.on(() => {
      leave();
      return true;
    });
  }, [isFocused]);

  const openHelp = () => (isRoute('HelpCenterView') ? navigate('HelpCenterView') : setIsHelpOpen(true));
  const hasHelp = params.isFromHomecare || params.isFromAppointmentListing || params.isFromRecords;
  const ownTitle = !params.isFromHomecare && params.screenTitle;
  const title = isBookingCached
    ? t('CompleteProfile.txtCompleteProfileTitle')
    : ownTitle || t('CompleteProfile.HeaderTitle');
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={title}
          titleAutomation="title"
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={leave}
          rightImage1={hasHelp && CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
          rightImageAutomation="help_icon"
          rightText={hasHelp && t('BookingConfirmation.headerRightBtn')}
          rightTextOnClick={openHelp}
          rightTextAutomation={removeSpace(t('BookingConfirmation.headerRightBtn'))}
        />
      }
    >
      <QueryBody query={profile}>{patient => <IdentityForm patient={patient} params={params} />}</QueryBody>
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
