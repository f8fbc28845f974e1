import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import type { ScreenProps } from '@/base/navigation/routes';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { useQuery } from '@/server/network/useQuery';
import { OwnProfileForm } from '../components/OwnProfileForm';
import { leaveProfile } from '../logic/leaveProfile';
import { readProfile } from '../logic/readProfile';
import type { CompleteProfileParams } from '../params';

const category = GA_TABBAR_EVENT.CATEGORY_ZEKO;

function reportOpened(isEdit: boolean) {
  const screenName = isEdit ? GA_SCREEN_VIEW.EDIT_PROFILE : GA_SCREEN_VIEW.COMPLETE_PROFILE;
  const pageType = GA_SCREEN_VIEW.PROFILE_PAGE;
  if (!isEdit)
    void createEvent(GA_PROFILE.COMPLETE_PROFILE_INITIATION, {
      screen_name: screenName,
      page_type: pageType,
      pellio_category: category,
      referrer_page: 'zeko homepage',
    });
  analyticsScreenView({ screenName, pageType, category });
}

/** The form that completes the account holder's profile after the registration, and changes it later. */
export function CompleteProfile({ route }: ScreenProps<'CompleteProfile'>) {
  const t = useText();
  const params: CompleteProfileParams = route.params ?? {};
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const patient = useQuery(useSelector(accountHolderId), readProfile);
  useEffect(() => reportOpened(!!params.isEdit), []);

  const openHelp = () => setIsHelpOpen(true);
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t(params.isEdit ? 'EditProfile.EditProfile' : 'CompleteProfile.HeaderTitle')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={() => leaveAfterConfirming(() => leaveProfile(params))}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={openHelp}
          rightText={t('BookingConfirmation.headerRightBtn')}
          rightTextOnClick={openHelp}
        />
      }
    >
      <QueryBody query={patient}>{loaded => <OwnProfileForm patient={loaded} params={params} />}</QueryBody>
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}
