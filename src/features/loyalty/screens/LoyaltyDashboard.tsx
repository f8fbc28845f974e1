/*
 * Shows guests a placeholder with a sign-in button, and signed-in users their points and the ways
 * to earn and use them. `Membership` runs two independent queries, one for the balance and one for
 * the programme's terms, and derives from them which blocks appear. An account that isn't linked
 * gets the linking block, whose success reads the balance again; a linked one gets its balance and
 * the way to the offers. Both queries are repeated on return to the screen, and an error of either
 * is a toast that leaves the other's blocks in place.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/base/helpers/flags';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { LoginImages } from '@/base/pictures/loginImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ErrorBody } from '@/components/screen/QueryBody';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { loyaltyMobile } from '@/features/person/shared/loyaltyMobile';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { EXTRA_POINTS_RATIO, POINTS_RATIO, PointsBanner } from '../components/PointsBanner';
import { PointsPage } from '../components/PointsPage';
import { PointsValue } from '../components/PointsValue';
import { RedeemPointsContainer } from '../components/RedeemPointsContainer';
import { getLoyaltyOffers, getNewRewardix } from '../data/loyalty';
import { SecurePoints } from '../shared/SecurePoints';

/** The height of the banner's lower part, which the balance covers. */
const COVERED_HEIGHT = 30;

/** The points programme, with the user's balance and the benefits. */
export function LoyaltyDashboard() {
  const t = useText();
  // Decided here so that `Membership` is mounted only with a user id, and its queries never run
  // for a guest.
  const isGuest = !useSelector(signedInAccount).userId;
  return (
    <PointsPage title="myThrivo">
      {isGuest ? (
        <PlaceholderView
          image={LoginImages.SECURE_LOGO}
          title={t('guestPlaceholder.securePointsTitle')}
          description={t('guestPlaceholder.securePointsDesc')}
        >
          <SignInButton
            referrerPage={GA_SCREEN_VIEW.LOYALTY_DASHBOARD}
            page={PRE_LOGIN_SCREEN.LOYALTY_DASHBOARD}
          />
        </PlaceholderView>
      ) : (
        <Membership />
      )}
      <BiometricOffer />
    </PointsPage>
  );
}

/**
 * Keeps no state of its own: each block depends on `isAnswered`, `isLinked` and `canSecurePoints`,
 * which are worked out anew from the two query results on each render. While the first answer is
 * awaited, neither the linking block nor the balance is shown, so a member isn't asked to link an
 * account that is linked already.
 */
function Membership() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const user = useSelector(signedInAccount);
  const { userId } = user;
  const isSecuringEnabled = useFlagEnabled(FLAGSMITH_FLAGS.SECURE_CONFIG);

  const offersQuery = useQuery({ patientId: userId }, params =>
    sendRequest(getLoyaltyOffers, { params, showLoader: false }),
  );
  // The inner `user` is the query's own parameter with just `userId` and `mobile`, not the whole
  // account from the store. Only these two are spread into the request.
  const programmeQuery = useQuery({ userId, mobile: loyaltyMobile(user) }, user =>
    sendRequest(getNewRewardix, { params: { ...user, checkUserEligibility: 'TRUE' }, showLoader: false }),
  );
  // If both queries fail, the error of the offers comes first and is the one in the toast.
  const error = offersQuery.error ?? programmeQuery.error;
  // The rest of the page is shown despite the error.
  useEffect(() => {
    // The effect depends on the error itself, so rendering again with the same one doesn't repeat
    // the toast.
    if (error) errorToast(error);
  }, [error]);
  function refetch() {
    offersQuery.refetch();
    programmeQuery.refetch();
  }
  // The user may have linked the account or answered the questions on another screen, which
  // changes the balance or the terms.
  useOnReturn(refetch);
  // Without data both values are undefined, which makes `isAnswered` and `isLinked` false.
  const { statusCode, data: balance } = offersQuery.data ?? {};
  // The kind of `balance` tells the cases apart: an object holds a member's points, while text or
  // nothing means that the account isn't linked. A status code with no data thus gives
  // `isAnswered` true and `isLinked` false, and the linking block appears.
  const isLinked = typeof balance === 'object';
  // An account that isn't linked may have a status code alone.
  const isAnswered = !!(statusCode || balance);
  const { userEligibility, secureRewardsResponse: terms } = programmeQuery.data?.body ?? {};
  // All three conditions have to hold. An eligible user whose answer has no terms counts as not
  // yet onboarded and sees the banner, but before the answer `userEligibility` is undefined and
  // hides it.
  const canSecurePoints = !!userEligibility && !terms?.onboarded && isSecuringEnabled;

  return (
    <>
      <PointsBanner
        picture={terms?.bannerImageNative}
        ratio={POINTS_RATIO}
        title={t('LoyaltySecure.velmoSecure')}
        text={t('LoyaltySecure.bannerText')}
      >
        {isLinked && (
          <View style={styles.balance}>
            <PointsValue balance={balance} pointsStyle={styles.figure} worthStyle={styles.figure} />
          </View>
        )}
      </PointsBanner>
      {!isAnswered && !offersQuery.isFetching && <ErrorBody error={offersQuery.error} onRetry={refetch} />}
      {isAnswered && !isLinked && (
        <SecurePoints screenName="loyalty_home" isDisabled onLinked={offersQuery.refetch} />
      )}
      {isLinked && (
        <Press onPress={() => navigate('LoyaltyHomeView')} pressedOpacity={0.6} style={styles.way}>
          <Text style={styles.title}>{t('LoyaltySecure.offers')}</Text>
          <Text style={styles.text}>{t('LoyaltySecure.offersHint')}</Text>
        </Press>
      )}
      {canSecurePoints && (
        <PointsBanner
          picture={terms?.extraPointBanner}
          ratio={EXTRA_POINTS_RATIO}
          title={t('SecurePoint.earnExtraPoint')}
          text={t('SecurePoint.extraPointDesc')}
          onPress={() => navigate('SecureQuestionner')}
        />
      )}
      <RedeemPointsContainer terms={terms} />
    </>
  );
}

/**
 * The negative top margin of `balance` draws the card up over the banner. At its minimum height of
 * 60, COVERED_HEIGHT of 30 puts its upper half on the banner and leaves the lower half below.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    balance: {
      minHeight: 60,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: -COVERED_HEIGHT,
      marginHorizontal: 16,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    figure: { ...typography.headline_bold, color: text.text_heading },
    way: {
      gap: 2,
      minHeight: 60,
      justifyContent: 'center',
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
