/*
 * Lists the people who used the referral code, page by page, under a summary of the figures. A
 * guest gets the empty placeholder and a sign-in button, and no request is made. For a signed-in
 * user, the paged query supplies the rows as well as the totals, the code and the limit, while a
 * separate query supplies the amount for the invitation. The code from the route stands in until
 * the query has brought one.
 */
import UsersRound from 'lucide-react-native/icons/users-round';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/base/navigation/routes';
import { topicIcon } from '@/base/pictures/picture';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { sendRequest } from '@/server/network/sendRequest';
import { useInfiniteQuery } from '@/server/network/useInfiniteQuery';
import { InfoButton } from '../components/InfoButton';
import { InviteActions } from '../components/InviteActions';
import { LimitReached } from '../components/LimitReached';
import { PointsPage } from '../components/PointsPage';
import { ReferralFigures } from '../components/ReferralFigures';
import { ReferralTerms } from '../components/ReferralTerms';
import { ReferralTransactionStatusCard } from '../components/ReferralTransactionStatusCard';
import { getAllReferrals } from '../data/referrals';
import { useInvitation } from '../logic/useInvitation';

/**
 * Made once for the module, so each render passes the same image.
 */
const noReferralsImage = topicIcon(UsersRound);

/**
 * Goes both into the request and to `useInfiniteQuery`; the two have to agree, as the hook is told
 * the size of the pages that the server was asked for.
 */
const PAGE_SIZE = 20;
const { REFERRALS } = PharmacyAutomationIds;
const ids = {
  image: REFERRALS.BACKGROUND_WATERMARK,
  title: REFERRALS.NO_REFERRALS_TITLE,
  description: REFERRALS.NO_REFERRALS_SUBTITLE,
};

/** The friends who have used the account holder's code, with the reward for each. */
export function MyReferral({ route: { params = {} } }: ScreenProps<'MyReferral'>) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  // The list is a component of its own so that its query hooks run only with a user id; hooks
  // can't be called conditionally within one component.
  if (userId) return <ReferralList userId={userId} code={params.referralCode} />;
  return (
    <PointsPage
      title={t('ReferralLanding.myReferrals')}
      scrolls={false}
      footer={<SignInButton referrerPage="my referrals" />}
    >
      <NoReferrals />
    </PointsPage>
  );
}

/**
 * Shared by the guest's page and by the list when it has no rows.
 */
function NoReferrals() {
  const t = useText();
  return (
    <PlaceholderView
      image={noReferralsImage}
      title={t('ReferralLanding.noneTitle')}
      description={t('ReferralLanding.noneText')}
      ids={ids}
    />
  );
}

/**
 * `code` is what the previous screen knew and may be missing. The invitation in the footer can use
 * it at once, without waiting for the first page.
 */
function ReferralList({ userId, code }: { userId: string; code?: string }) {
  const t = useText();
  const invitation = useInvitation().data;
  const pages = useInfiniteQuery(
    { userId },
    async (user, page) => {
      const params = { ...user, page, pageSize: PAGE_SIZE, showUserData: true };
      // An answer without a body becomes an empty object, and the mapping below then takes its
      // `userData` as an empty list instead of failing.
      return (await sendRequest(getAllReferrals, { params, showLoader: false })).body ?? {};
    },
    ({ userData = [] }) =>
      userData.map(referral => ({
        ...referral,
        id: `${referral.name} ${referral.mobile} ${referral.couponCode}`,
      })),
    PAGE_SIZE,
  );
  // The default applies only if the answer has no `referralCode`. A truthy `limitReached`
  // withholds the code from the invitation in the footer, and what is left in `figures` goes to
  // the summary as it is.
  const { referralCode = code, limitReached, ...figures } = pages.data?.answer ?? {};
  return (
    <PointsPage
      title={t('ReferralLanding.myReferrals')}
      scrolls={false}
      footer={
        <InviteActions code={limitReached ? undefined : referralCode} amount={invitation?.referredAmount} />
      }
    >
      <PagedList
        query={pages}
        header={
          pages.data && (
            <View>
              <ReferralFigures {...figures} />
              <View style={styles.facts}>
                <ReferralTerms />
                <InfoButton title={t('ReferralLanding.friends')} text={t('ReferralLanding.aboutFigures')} />
              </View>
              {!!limitReached && <LimitReached />}
            </View>
          )
        }
        renderItem={referral => <ReferralTransactionStatusCard referral={referral} />}
        empty={<NoReferrals />}
        rowShapes={[{ height: 120, borderRadius: 8 }]}
      />
    </PointsPage>
  );
}

/**
 * Puts the terms at one end of the row and the info button at the other.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
