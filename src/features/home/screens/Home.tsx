import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { afterFirstRender, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { Screen } from '@/components/screen/Screen';
import { checkNotifications } from '@/features/person/shared/notifications';
import { PointsBalance } from '@/features/loyalty/shared/PointsBalance';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { getPausedBooking, getPausedQuickBooking } from '@/features/booking/shared/pausedBooking';
import { CMSContainer } from '@/features/content/shared/CMSContainer';
import { NotificationBell } from '@/features/health/shared/NotificationBell';
import { callCachedPackageDetailFlow } from '@/features/packages/shared/packageJourney';
import { isCartMerged } from '@/features/pharmacy/data/localCart';
import { LocationView } from '@/features/places/shared/LocationView';
import { GreetingHeader } from '../components/GreetingHeader';
import { useFreshActivities } from '@/features/activities/shared/useActivities';

/** Not for somebody who has signed in to go on with something. */
const isOfferOpen = ({ app }: RootState) => {
  const { biometricPermModal, guestLogin } = app.AppReducer.userData;
  return biometricPermModal && !guestLogin?.isFromGuestScreen;
};

// Few people ever see them, and nobody before the home itself.
const BiometricModal = lazyComponent(
  async () => (await import('@/features/person/shared/BiometricModal')).BiometricModal,
  hiddenWhileLoading,
);
const MergeCartPopup = lazyComponent(
  async () => (await import('@/features/pharmacy/shared/MergeCartPopup')).MergeCartPopup,
  hiddenWhileLoading,
);
const CoachMark = lazyComponent(
  async () => (await afterFirstRender(() => import('@/features/content/shared/CoachMark'))).CoachMark,
  hiddenWhileLoading,
);
const FoundFamily = lazyComponent(
  async () => (await import('../components/FoundFamily')).FoundFamily,
  hiddenWhileLoading,
);
const Notices = lazyComponent(
  async () => (await import('../components/Notices')).Notices,
  hiddenWhileLoading,
);

/** A visit to a doctor comes first. */
const resumeLeftPackage = () =>
  void (getPausedBooking() ?? getPausedQuickBooking() ?? callCachedPackageDetailFlow());

/** The way to the sign-in stands where the points would be. */
const reportSignIn = () =>
  void createEvent(GA_VELMO_HOME.SECURE_LOGIN_REGISTER, { screen_name: GA_VELMO_HOME.VELMO_CORE_HOMEPAGE });

/** The first page after the sign-in, which leads to everything else. */
export function Home() {
  const hasOffer = useSelector(isOfferOpen);
  const hasTwoCarts = useSelector(isCartMerged);
  useOnVisible(checkNotifications);
  useOnVisible(resumeLeftPackage);
  useFreshActivities();
  const isGuest = !useSelector(signedInAccount).userId;
  return (
    <Screen scrolls={false}>
      <CMSContainer
        identifier="zeko"
        header={
          <GreetingHeader action={!isGuest && <NotificationBell />}>
            <LocationView />
            {isGuest ? (
              <SignInButton
                referrerPage={GA_VELMO_HOME.ZEKO_HOMEPAGE}
                onBegin={reportSignIn}
                style={{ marginTop: 12 }}
              />
            ) : (
              <PointsBalance />
            )}
          </GreetingHeader>
        }
      />
      {!isGuest && <FoundFamily />}
      <CoachMark />
      {/* What follows a sign-in, one after the other. */}
      {!isGuest && (hasOffer ? <BiometricModal /> : hasTwoCarts ? <MergeCartPopup /> : <Notices />)}
    </Screen>
  );
}
