import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import type { Coupon } from '../../data/checkout';
import type { Coupons } from '../logic/useCoupons';
import { CouponCard } from './CouponCard';

interface Props {
  coupons: Coupons;
  /** The coupons in the sheet: one, or all. Undefined while it is closed. */
  shown?: Coupon | 'all';
  onClose: () => void;
}

/** What coupons give, for what, and how to use them. */
export function CouponSheet({ coupons, shown, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const { known, others, referrals, moreReferrals } = coupons.lists;
  const draw = (coupon: Coupon) => {
    const isApplied = coupons.called(coupons.applied) === coupon;
    return (
      <CouponCard
        key={coupon.title}
        coupon={coupon}
        isApplied={isApplied}
        isPending={coupons.isPending}
        onLeave={onClose}
        onPress={() => {
          onClose();
          if (isApplied) coupons.remove();
          else void coupons.apply(coupon.title, shown === 'all' ? 'coupon list popup' : 'coupon card');
        }}
      />
    );
  };
  const heading = (title: string) => (
    <Text accessibilityRole="header" style={styles.heading}>
      {title}
    </Text>
  );
  return (
    <BottomModal visible={!!shown} onClose={onClose}>
      <View style={styles.sheet}>
        <OverlayTitle style={styles.title}>
          {shown === 'all'
            ? t('EPharmacyCheckout.availableCoupons', { count: known.length })
            : t('EPharmacyCheckout.offerDetails')}
        </OverlayTitle>
        {shown && shown !== 'all' && draw(shown)}
        {shown === 'all' && (
          <>
            {referrals.length > 0 && heading(t('EPharmacyCheckout.referralCoupons'))}
            {referrals.map(draw)}
            {moreReferrals > 0 && (
              <ThemedTransparentButton
                title={t('Coupons.moreReferrals', { count: moreReferrals })}
                onPress={() => {
                  onClose();
                  navigate('MyReferral');
                }}
                buttonStyle={styles.link}
              />
            )}
            {others.length > 0 && heading(t('EPharmacyCheckout.BestCouponForYou'))}
            {others.map(draw)}
          </>
        )}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    heading: { ...typography.subhead_bold, marginTop: 4, color: text.text_heading },
    link: { minHeight: 44 },
  });
