import UsersRound from 'lucide-react-native/icons/users-round';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { sign } from '@/base/pictures/picture';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { PagedList } from '@/components/screen/PagedList';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { useReadPages } from '@/server/network/useReadPages';
import { ask } from '@/server/network/wrapper';
import { ReferralCard } from '../components/ReferralCard';
import { ReferralFigures } from '../components/ReferralFigures';
import { ReferralTerms } from '../components/ReferralTerms';
import { Tip } from '../components/Tip';
import { getAllReferrals } from '../data/referrals';
import { shareCode } from '../logic/shareCode';

const friends = sign(UsersRound);

/** The friends who have come with somebody's code, and what each has brought. */
export function MyReferral({ route: { params = {} } }: ScreenProps<'MyReferral'>) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const help = () => setIsHelpOpen(true);
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t('ReferralLanding.myReferrals')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightText={t('LoyaltySecure.help')}
          rightTextOnClick={help}
          rightImage1={CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={help}
        />
      }
    >
      {userId ? (
        <Friends userId={userId} code={params.referralCode} />
      ) : (
        <PlaceholderView
          image={friends}
          title={t('ReferralLanding.noneTitle')}
          description={t('ReferralLanding.noneText')}
        >
          <SignInButton referrerPage="my referrals" />
        </PlaceholderView>
      )}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}

function Friends({ userId, code }: { userId: string; code?: string }) {
  const t = useText();
  const theme = useCustomTheme();
  const pages = useReadPages(
    { userId },
    async (who, page) => {
      const params = { ...who, page, pageSize: 20, showUserData: true };
      return (await ask(getAllReferrals, { params, showLoader: false })).body ?? {};
    },
    ({ userData = [] }) =>
      userData.map(referral => ({
        ...referral,
        id: `${referral.name} ${referral.mobile} ${referral.couponCode}`,
      })),
  );
  const { referralCode = code, referredAmount, ...figures } = pages.data?.answer ?? {};
  return (
    <>
      <PagedList
        pages={pages}
        header={
          pages.data && (
            <View>
              <ReferralFigures {...figures} />
              <View style={styles.facts}>
                <ReferralTerms />
                <Tip title={t('ReferralLanding.friends')} text={t('ReferralLanding.aboutFigures')} />
              </View>
            </View>
          )
        }
        renderItem={referral => <ReferralCard referral={referral} />}
        empty={
          <PlaceholderView
            theme={useTokenizedTheme()}
            image={friends}
            title={t('ReferralLanding.noneTitle')}
            description={t('ReferralLanding.noneText')}
          />
        }
        rowShapes={[{ height: 120, borderRadius: 8 }]}
      />
      <View style={styles.ways}>
        {!!referralCode && (
          <ThemedSubmitButton
            theme={theme}
            icon={CommonImages.ICON_SHARE}
            title={t('ReferralLanding.referNow')}
            onPress={() => void shareCode(referralCode, referredAmount)}
          />
        )}
        <ThemedTransparentButton theme={theme} title={t('ReferralLanding.goToHome')} onPress={openHome} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  ways: { gap: 8, padding: 16 },
});
