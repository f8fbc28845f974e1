import { useNavigation } from '@react-navigation/native';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { memberEvents } from '../../logic/memberEvents';
import { LinkProfiles } from '../components/LinkProfiles';

const home = {
  screen_name: GA_VELMO_HOME.ZEKO_HOMEPAGE,
  page_type: GA_EVENT_PAGE_TYPE.HOMEPAGE,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};
const events = memberEvents({ ...home, page_id: null, referrer_page: null });

/**
 * Opened by the home when the hospital has people under the account's mobile number. Once the user has answered, the
 * page doesn't open again.
 */
export function FamilyProfileFound({ route: { params } }: ScreenProps<'FamilyProfileFound'>) {
  const t = useText();
  const { isFocused } = useNavigation();
  function finish() {
    store.dispatch(sessionCreators.setShowLinkedProfiles('false'));
    if (isFocused()) goBackOrHome();
  }
  return (
    <LinkProfiles
      title={t('FamilyMembers.SingleProfileFound')}
      linkTitle={t('Checkout.Confirm')}
      declineTitle={t('FamilyMembers.NotRelatedToMe')}
      hospitalProfiles={params.profilesData.body}
      canLinkSeveral={!!params.fromZekoFlow}
      events={events}
      onDecline={() => void createEvent(GA_PROFILE.NOT_RELATED_BUTTON_CLICK, home)}
      onLinked={finish}
      onUnrelated={finish}
    />
  );
}
