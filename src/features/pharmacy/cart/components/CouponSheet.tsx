/*
 * Fills one bottom sheet with either the details of a single coupon or the grouped list of them
 * all. selected decides both whether the sheet is visible and what it contains; there is no local
 * state, so closing means asking the parent through onClose. Both contents use renderCoupon, which
 * finds out whether a card applies or removes its coupon and passes the request to the shared
 * coupons object.
 */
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
  /**
   * The same object that the code field uses, so a refusal after a press in this sheet appears at
   * that field.
   */
  coupons: Coupons;
  /** The coupon in the sheet, or all of them. Undefined while the sheet is closed. */
  selected?: Coupon | 'all';
  onClose: () => void;
}

/** Explains one coupon, or lists all of them. */
export function CouponSheet({ coupons, selected, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // allCoupons only supplies the number in the title. referrals and others are the two groups,
  // each with a heading that disappears if the group is empty. moreReferrals is a number: 0 hides
  // the link to MyReferral, 3 shows it with the count 3.
  const { allCoupons, others, referrals, moreReferrals } = coupons.lists;
  const renderCoupon = (coupon: Coupon) => {
    // Compares objects, not titles. An equal copy of the applied coupon would get a button to
    // apply it instead of one to remove it.
    const isApplied = coupons.findCoupon(coupons.applied) === coupon;
    return (
      <CouponCard
        key={coupon.title}
        coupon={coupon}
        isApplied={isApplied}
        isPending={coupons.isPending}
        onLeave={onClose}
        onPress={() => {
          // Closes before the outcome is known, since the result shows on the page below and not
          // in the sheet.
          onClose();
          // The second argument to apply names the origin of the press. The details of one coupon
          // use 'coupon card', the same value that the tickets in CouponList pass.
          if (isApplied) coupons.remove();
          else void coupons.apply(coupon.title, selected === 'all' ? 'coupon list popup' : 'coupon card');
        }}
      />
    );
  };
  const renderHeading = (title: string) => (
    <Text accessibilityRole="header" style={styles.heading}>
      {title}
    </Text>
  );
  return (
    <BottomModal visible={!!selected} onClose={onClose}>
      <View style={styles.sheet}>
        <OverlayTitle style={styles.title}>
          {selected === 'all'
            ? t('EPharmacyCheckout.availableCoupons', { count: allCoupons.length })
            : t('EPharmacyCheckout.offerDetails')}
        </OverlayTitle>
        {selected && selected !== 'all' && renderCoupon(selected)}
        {selected === 'all' && (
          <>
            {referrals.length > 0 && renderHeading(t('EPharmacyCheckout.referralCoupons'))}
            {referrals.map(renderCoupon)}
            {moreReferrals > 0 && (
              <ThemedTransparentButton
                title={t('Coupons.moreReferrals', { count: moreReferrals })}
                onPress={() => {
                  // The sheet is told to close first, so it doesn't stay open over the next page.
                  onClose();
                  navigate('MyReferral');
                }}
                buttonStyle={styles.link}
              />
            )}
            {others.length > 0 && renderHeading(t('EPharmacyCheckout.BestCouponForYou'))}
            {others.map(renderCoupon)}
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
