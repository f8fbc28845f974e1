import { useNavigation } from '@react-navigation/native';
import HeartHandshake from 'lucide-react-native/icons/heart-handshake';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { lineIcon } from '@/base/pictures/picture';
import { accountHolderId, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { loyaltyMobile } from '@/features/person/shared/loyaltyMobile';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { PointsValue } from '../components/PointsValue';
import { RedeemPointsContainer } from '../components/RedeemPointsContainer';
import { getLoyaltyCustomer, getNewRewardix } from '../data/loyalty';

const heart = lineIcon(HeartHandshake, { strokeWidth: 1 });

/** Confirms that the user's answers have arrived, and shows the new balance. */
export function SecureConfirmation() {
  const t = useText();
  const { text, typography, border } = useTokenizedTheme();
  const { navigate } = useNavigation();
  const user = useSelector(signedInAccount);
  const balanceQuery = useQuery({ patientId: useSelector(accountHolderId) }, params =>
    sendRequest(getLoyaltyCustomer, { params, showLoader: false }),
  );
  const programmeQuery = useQuery({ userId: user.userId, mobile: loyaltyMobile(user) }, params =>
    sendRequest(getNewRewardix, { params: { ...params, checkUserEligibility: 'TRUE' }, showLoader: false }),
  );
  const openPoints = () =>
    navigate(
      'TabBar',
      { screen: 'Account', params: { screen: 'LoyaltyDashboard', initial: false } },
      { pop: true },
    );
  return (
    <Screen
      style={styles.page}
      footer={<ThemedSubmitButton title={t('LoyaltySecure.toPoints')} onPress={openPoints} />}
    >
      <Graphic source={heart} style={[styles.heart, { tintColor: text.action }]} />
      <Text
        accessibilityRole="header"
        style={[typography.title_bold, styles.title, { color: text.text_heading }]}
      >
        {t('LoyaltySecure.secured')}
      </Text>
      {balanceQuery.data?.availablePoints != null && (
        <View style={[styles.balance, { borderColor: border.border_default }]}>
          <PointsValue balance={balanceQuery.data} pointsStyle={typography.subhead_bold} />
        </View>
      )}
      <View style={styles.benefits}>
        <RedeemPointsContainer terms={programmeQuery.data?.body?.secureRewardsResponse} isTitleAbove />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 16, paddingTop: 32 },
  heart: { width: 122, height: 122 },
  title: { textAlign: 'center' },
  balance: { padding: 12, borderWidth: 1, borderRadius: 12 },
  benefits: { alignSelf: 'stretch' },
});
