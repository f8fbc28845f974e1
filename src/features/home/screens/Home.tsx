import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { afterFirstRender, hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { Screen } from '@/components/screen/Screen';
import { useActivityPolling } from '@/features/activities/shared/useActivities';
import { getPausedBooking, getPausedQuickBooking } from '@/features/booking/shared/pausedBooking';
import { CMSContainer } from '@/features/content/shared/CMSContainer';
import { NotificationBell } from '@/features/health/shared/NotificationBell';
import { PointsBalance } from '@/features/loyalty/shared/PointsBalance';
import { callCachedPackageDetailFlow } from '@/features/packages/shared/packageJourney';
import { checkNotifications } from '@/features/person/shared/notifications';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { isCartMerged } from '@/features/pharmacy/data/localCart';
import { LocationView } from '@/features/places/shared/LocationView';
import { GreetingHeader } from '../components/GreetingHeader';

/** Biometric sign-in isn't offered to users who signed in to continue something else. */
const canOfferBiometrics = ({ app }: RootState) => {
  const { biometricPermModal, guestLogin } = app.AppReducer.userData;
  return biometricPermModal && !guestLogin?.isFromGuestScreen;
};

// Few users see these components, and none before the home page itself, so they are loaded when they are needed.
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
const PossibleRelatives = lazyComponent(
  async () => (await import('../components/PossibleRelatives')).PossibleRelatives,
  hiddenWhileLoading,
);
const Notices = lazyComponent(
  async () => (await import('../components/Notices')).Notices,
  hiddenWhileLoading,
);

/** Resumes the purchase of a health package, unless a doctor's visit has to be resumed first. */
const resumePackagePurchase = () =>
  void (getPausedBooking() ?? getPausedQuickBooking() ?? callCachedPackageDetailFlow());

/** Guests see the sign-in button in place of their points. */
const reportSignIn = () =>
  void createEvent(GA_VELMO_HOME.SECURE_LOGIN_REGISTER, { screen_name: GA_VELMO_HOME.VELMO_CORE_HOMEPAGE });

/** The first page after the sign-in, from which the user can reach everything else. */
export function Home() {
  const hasBiometricOffer = useSelector(canOfferBiometrics);
  const hasTwoCarts = useSelector(isCartMerged);
  useOnVisible(checkNotifications);
  useOnVisible(resumePackagePurchase);
  useActivityPolling();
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
      {!isGuest && <PossibleRelatives />}
      <CoachMark />
      {/* The dialogs that follow a sign-in, one after the other. */}
      {!isGuest && (hasBiometricOffer ? <BiometricModal /> : hasTwoCarts ? <MergeCartPopup /> : <Notices />)}
    </Screen>
  );
}
