import { useNavigation } from '@react-navigation/native';
import { analyticsAddFamilyMemberInitiation } from '@/base/analytics/events/family';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { memberEventsFrom } from '../../logic/memberEvents';
import { LinkProfiles } from '../components/LinkProfiles';

/**
 * Opened before the form for a new member, who may be among the people whom the hospital has under the account's mobile
 * number.
 */
export function FamilyProfileSuggestions({ route: { params } }: ScreenProps<'FamilyProfileSuggestions'>) {
  const t = useText();
  const { isFocused, navigate } = useNavigation();
  const { response, fromZekoFlow = false, ...context } = params;
  return (
    <LinkProfiles
      title={t('CompleteProfile.AddFamilyMember')}
      linkTitle={t('FamilyMembers.Proceed')}
      declineTitle={t('FamilyMembers.CreateNewCTA')}
      hospitalProfiles={response.body}
      canLinkSeveral={fromZekoFlow}
      events={memberEventsFrom(context.analyticsData)}
      onBegin={() =>
        analyticsAddFamilyMemberInitiation({
          ...context.analyticsData,
          pellioCategory: GA_TABBAR_EVENT.CATEGORY_ZEKO,
        })
      }
      onLinked={ids => {
        if (!isFocused()) return;
        if (context.fromSwitchProfile && ids.length === 1)
          store.dispatch(sessionCreators.setProfileSwitch(ids[0]));
        goBackOrHome();
      }}
      onUnrelated={() => isFocused() && navigate('AddEditFamilyMember', context)}
    />
  );
}
