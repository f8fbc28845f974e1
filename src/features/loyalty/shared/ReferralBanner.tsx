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
  /** After an order the way back leads home. */
  isFromOrderSuccess?: boolean;
  /** Wraps the banner. Not called when there is none. */
  frame?: (banner: ReactElement) => ReactElement;
}

/** Invites to bring friends along, with one's own code once there is one. Where that can't be read there is nothing. */
export function ReferralBanner({ isFromOrderSuccess = false, frame = banner => banner }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const currency = useCurrency();
  const reportOnce = useImpressionFilter();
  const read = useInvitation();
  if (read.isLoading && !read.data) return frame(<Skeleton shapes={[{ height: 90, borderRadius: 8 }]} />);
  // A code that has reached its limit can't be used any more.
  if (!read.data || read.data.limitReached) return null;
  const { referralCode = '', referrerAmount = 0, referredAmount = 0 } = read.data;

  function open() {
    analyticsReferralBannerClick(referralCode);
    navigate('ReferralLanding', { isFromOrderSuccess });
  }
  const money = (amount: number) => getPriceWithCurrency(amount, currency);
  const promise = referralCode
    ? t('ReferralLanding.bannerReferralPromotionMessage', { number: money(referredAmount) })
    : t('ReferralLanding.bannerReferralPromotionMessage2', {
        referralAmount: money(referrerAmount),
        referredAmount: money(referredAmount),
      });
  return frame(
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
          <Text style={styles.text}>{renderBoldText(promise, styles.bold)}</Text>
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
