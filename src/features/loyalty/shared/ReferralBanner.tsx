import { useNavigation } from '@react-navigation/native';
import Gift from 'lucide-react-native/icons/gift';
import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsReferralBannerClick, analyticsReferralBannerSeen } from '@/base/analytics/events/referrals';
import { renderBoldText } from '@/base/helpers/boldText';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton } from '@/components/loaders/Skeleton';
import { useCurrency } from '@/components/money/useCurrency';
import { InViewPort } from '@/components/visibility/InViewPort';
import { useImpressionFilter } from '@/components/visibility/useImpressionFilter';
import { CopyCode } from '../components/CopyCode';
import { useInvitation } from '../logic/useInvitation';

const gift = lineIcon(Gift, { strokeWidth: 1.25 });

interface Props {
  /** If the banner is shown after an order, "Back" leads to the home page. */
  isFromOrderSuccess?: boolean;
  /** Wraps the banner. Not called if there is no banner. */
  renderFrame?: (banner: ReactElement) => ReactElement;
}

/**
 * Invites the user to recommend the app to friends, and shows the user's code if there is one. Hidden if the code can't
 * be read.
 */
export function ReferralBanner({ isFromOrderSuccess = false, renderFrame = banner => banner }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const currency = useCurrency();
  const reportOnce = useImpressionFilter();
  const invitation = useInvitation();
  if (invitation.isFetching && !invitation.data)
    return renderFrame(<Skeleton shapes={[{ height: 90, borderRadius: 8 }]} />);
  // The code has reached its limit and can't be used any more.
  if (!invitation.data || invitation.data.limitReached) return null;
  const { referralCode = '', referrerAmount = 0, referredAmount = 0 } = invitation.data;

  function open() {
    analyticsReferralBannerClick(referralCode);
    navigate('ReferralLanding', { isFromOrderSuccess });
  }
  const formatAmount = (amount: number) => getPriceWithCurrency(amount, currency);
  const description = referralCode
    ? t('ReferralLanding.bannerReferralPromotionMessage', { number: formatAmount(referredAmount) })
    : t('ReferralLanding.bannerReferralPromotionMessage2', {
        referralAmount: formatAmount(referrerAmount),
        referredAmount: formatAmount(referredAmount),
      });
  return renderFrame(
    <InViewPort
      onChange={isVisible => isVisible && reportOnce(0, () => analyticsReferralBannerSeen(referralCode))}
      style={styles.banner}
    >
      <Press onPress={open} pressedOpacity={0.6} style={styles.row}>
        <Graphic source={gift} style={styles.gift} />
        <View style={styles.texts}>
          <Text style={styles.title}>
            {t(referralCode ? 'ReferralLanding.referNow' : 'ReferralLanding.noCouponBannerTitle')}
          </Text>
          <Text style={styles.text}>{renderBoldText(description, styles.bold)}</Text>
        </View>
      </Press>
      {!!referralCode && (
        <View style={styles.code}>
          <Text style={styles.text}>{t('ReferralLanding.referralCodeWithColon')}</Text>
          <View style={styles.texts}>
            <CopyCode code={referralCode} />
          </View>
        </View>
      )}
    </InViewPort>,
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_primary_lighter,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    code: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
    gift: { width: 48, height: 48, tintColor: text.action },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    bold: { ...typography.content_bold, color: text.text_heading },
  });
