/*
 * Shows the account holder and the family, or a separate page for guests. For an account, a
 * profile under review takes precedence over the list of members, and the empty page comes last.
 * The same family state decides whether the header offers to add someone, and the header and the
 * empty page share one mutation for it. Showing the screen reports a view and, except for guests,
 * reads the profile list again.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { analyticsScreenView } from '@/base/analytics/screenView';
import { openHome } from '@/base/navigation/home';
import type { RouteName, ScreenProps } from '@/base/navigation/routes';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { usePreloadedScreens } from '@/base/navigation/usePreloadedScreens';
import { CommonImages } from '@/base/pictures/commonImages';
import { lineIcon } from '@/base/pictures/picture';
import { isGuestUserSelector } from '@/base/store/slices/session';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { refreshProfiles } from '@/features/person/data/profileList';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { useAddMember } from '@/features/person/shared/useAddMember';
import { AccountHolderCard } from '../components/AccountHolderCard';
import { GuestFamily } from '../components/GuestFamily';
import { Members } from '../components/Members';
import { NoMembers } from '../components/NoMembers';
import { UnderReview } from '../components/UnderReview';
import { useFamily } from '../logic/useFamily';

/**
 * Created once at module level, so that the header gets the same icon on each render.
 */
const AddIcon = lineIcon(Plus);
const view = {
  screenName: GA_SCREEN_VIEW.MANAGE_FAMILY_MEMBERS,
  pageType: GA_SCREEN_VIEW.PROFILE_PAGE,
  category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
};

/** Loaded in advance, so that these screens also open without a network. */
const preloadedScreens: RouteName[] = [
  'FamilyMemberDetails',
  'AddEditFamilyMember',
  'FamilyProfileSuggestions',
];

/** The account holder and the family. */
export function FamilyMemberView({ route: { params } }: ScreenProps<'FamilyMemberView'>) {
  const t = useText();
  const navigation = useNavigation();
  // Anything but true counts as an account, so an undetermined value does not show the guest page.
  const isGuest = useSelector(isGuestUserSelector()) === true;
  const { holder, members, isUnderReview, isIncomplete } = useFamily();
  const addMember = useAddMember({
    fromSwitchProfile: false,
    fromZekoFlow: true,
    analyticsData: { referrer_page: GA_TABBAR_EVENT.PAGE_MY_FAMILY_MEMBERS },
  });
  // The wrapper keeps the press event out of the mutation and the promise away from the press
  // handlers.
  const add = () => void addMember.mutateAsync();

  // The hook has to be called on each render, so for a guest it gets no names instead of being
  // skipped.
  usePreloadedScreens(...(isGuest ? [] : preloadedScreens));
  useOnVisible(() => {
    analyticsScreenView(view);
    // If this fails, the old list stays.
    if (!isGuest) refreshProfiles({ showLoader: false }).catch(() => {});
  });

  // With a single route in the stack there is nothing to go back to, so the arrow opens the home
  // screen; with two or more it goes back, unless a quick link led here.
  const isFirst = navigation.getState()!.routes.length < 2;
  // One obstacle is enough: a holder under review gets neither the icon nor the text in the
  // header, even if the family already has members. Both are then false, which leaves their places
  // empty.
  const canAdd = !isGuest && !isUnderReview && !isIncomplete;
  return (
    <Screen
      style={styles.content}
      header={
        <HeaderWithIcons
          headerTitle={t('FamilyMembers.HeaderTitle')}
          showBottomSeprator={false}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={isFirst || params?.isFromQuickLink ? openHome : navigation.goBack}
          rightImage1={canAdd && AddIcon}
          rightImage1OnClick={add}
          rightText={canAdd && t('MyInsurance.AddNew')}
          rightTextOnClick={add}
        />
      }
    >
      {isGuest ? (
        <GuestFamily />
      ) : (
        <>
          {holder && <AccountHolderCard holder={holder} />}
          {isUnderReview ? (
            <UnderReview />
          ) : members.length ? (
            <Members members={members} />
          ) : (
            <NoMembers isIncomplete={isIncomplete} isAdding={addMember.isPending} onAdd={add} />
          )}
        </>
      )}
      <BiometricOffer />
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
