import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/base/helpers/flags';
import { PRE_LOGIN_SCREEN } from '@/base/constants/screens';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { LoginImages } from '@/base/pictures/loginImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { ErrorBody } from '@/components/screen/QueryBody';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { RedeemPointsContainer } from '../components/RedeemPointsContainer';
import { PointsBanner } from '../components/PointsBanner';
import { PointsPage } from '../components/PointsPage';
import { Worth } from '../components/Worth';
import { getLoyaltyOffers, getNewRewardix } from '../data/loyalty';
import { loyaltyMobile } from '@/features/person/shared/loyaltyMobile';
import { SecurePoints } from '../shared/SecurePoints';

/** So much of the banner lies under what somebody has. */
const COVERED = 30;

/** The points programme: what somebody has, and what it offers. */
export function LoyaltyDashboard() {
  const t = useText();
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

function Membership() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const user = useSelector(signedInAccount);
  const { userId } = user;
  const isOpen = useFlagEnabled(FLAGSMITH_FLAGS.SECURE_CONFIG);

  const offers = useQuery({ patientId: userId }, params =>
    sendRequest(getLoyaltyOffers, { params, showLoader: false }),
  );
  const programme = useQuery({ userId, mobile: loyaltyMobile(user) }, person =>
    sendRequest(getNewRewardix, { params: { ...person, checkUserEligibility: 'TRUE' }, showLoader: false }),
  );
  const error = offers.error ?? programme.error;
  // The rest of the page shows all the same.
  useEffect(() => {
    if (error) errorToast(error);
  }, [error]);
  useOnReturn(() => {
    offers.refetch();
    programme.refetch();
  });
  const balance = offers.data?.data;
  const isLinked = typeof balance === 'object';
  const { userEligibility, secureRewardsResponse: terms } = programme.data?.body ?? {};
  const maySecure = !!userEligibility && !terms?.onboarded && isOpen;

  return (
    <>
      <View>
        <PointsBanner
          picture={terms?.bannerImageNative}
          title={t('LoyaltySecure.velmoSecure')}
          text={t('LoyaltySecure.bannerText')}
          covered={isLinked ? COVERED : 0}
        />
        {isLinked && (
          <View style={styles.balance}>
            <Worth balance={balance} pointsStyle={styles.figure} worthStyle={styles.figure} />
          </View>
        )}
      </View>
      {balance === undefined && !offers.isLoading && (
        <ErrorBody error={offers.error} onRetry={offers.refetch} />
      )}
      {typeof balance === 'string' && (
        <SecurePoints screenName="loyalty_home" isDisabled onLinked={offers.refetch} />
      )}
      {isLinked && (
        <Press onPress={() => navigate('LoyaltyHomeView')} pressedOpacity={0.6} style={styles.way}>
          <Text style={styles.title}>{t('LoyaltySecure.offers')}</Text>
          <Text style={styles.text}>{t('LoyaltySecure.offersHint')}</Text>
        </Press>
      )}
      {maySecure && (
        <PointsBanner
          picture={terms?.extraPointBanner}
          title={t('SecurePoint.earnExtraPoint')}
          text={t('SecurePoint.extraPointDesc')}
          onPress={() => navigate('SecureQuestionner')}
        />
      )}
      <RedeemPointsContainer terms={terms} />
    </>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    balance: {
      minHeight: 60,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: -COVERED,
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
