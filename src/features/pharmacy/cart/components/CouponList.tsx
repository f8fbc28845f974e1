/*
 * Assembles the coupon area of the cart or the checkout. One useCoupons result feeds all parts and
 * goes whole to CouponEntry and CouponSheet, so they share the applied code, the pending state and
 * the error. openedCoupon controls the sheet: a ticket or a promotion sets one coupon, the link in
 * the header sets 'all', and closing resets it to undefined. An applied coupon replaces the
 * loading skeleton with its own row and hides the code field.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FLAG_KEYS, FLAGSMITH_FLAGS, PAGE_KEYS, useEndFlagObject } from '@/base/helpers/flags';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useCurrentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';
import type { Coupon } from '../../data/checkout';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { openOffer, PromotionsNew } from '../../shared/PromotionsNew';
import { useCoupons } from '../logic/useCoupons';
import { CouponEntry } from './CouponEntry';
import { CouponSheet } from './CouponSheet';
import { CouponTickets } from './CouponTickets';
import { edgeToEdge } from './edgeToEdge';

/**
 * Kept outside the component, so the hook gets the same object at each render.
 */
const offersOfCart = {
  flag: FLAGSMITH_FLAGS.AE_APP_PROMOTIONS,
  keys: [FLAG_KEYS.COUPONS_PROMOTIONS, PAGE_KEYS.MY_CART],
};

/**
 * Shares the width of 176 and the radius of 12 with the tickets in CouponTickets. Change them
 * together, or the row shifts when the coupons replace the placeholders.
 */
const ticket = { width: 176, height: 108, borderRadius: 12 };
const placeholders: readonly SkeletonShape[] = [[ticket, ticket]];

interface Props {
  cart: PharmacyCart;
  /**
   * Goes to useCoupons and also decides whether other coupons remain on offer after one was
   * applied.
   */
  page: 'CART' | 'CHECKOUT';
  /** Called when the price of the cart has changed. */
  onChange: () => void;
}

/** The applied coupon, the choice of others, and offers of banks and partners. */
export function CouponList({ cart, page, onChange }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Undefined means that the sheet is closed, so no separate flag for its visibility can get out
  // of step.
  const [openedCoupon, setOpenedCoupon] = useState<Coupon | 'all'>();
  const coupons = useCoupons(cart, page, onChange);
  const offers = useEndFlagObject<{ title?: Record<string, string> }>(offersOfCart);
  const language = useCurrentLanguage();
  // Undefined if the flag, its title or the entry for this language is missing. The heading is
  // then left out, but the promotions still show.
  const offersTitle = offers?.title?.[language];
  // isPending disables the remove button and the tickets alike, so only one change of the coupon
  // is started at a time from here.
  const { applied, lists, promotions, isPending } = coupons;
  // The filter below compares by reference, so it relies on findCoupon returning the very object
  // that is in the lists. Example with A and B fitting: if nothing is applied, both pages show A
  // and B; once A is applied, the cart shows only B and the checkout shows neither.
  const appliedCoupon = coupons.findCoupon(applied);
  // Once a coupon is applied, the checkout offers no others.
  const tickets = lists.fitting.filter(coupon => !applied || (page === 'CART' && coupon !== appliedCoupon));
  // Gives the header link and the remove button the same look.
  const link = { buttonStyle: styles.link, textStyle: styles.linkText };
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Coupons.title')}
        </Text>
        {lists.allCoupons.length > 0 && (
          <ThemedTransparentButton
            {...link}
            title={t('EPharmacyCheckout.availableCoupons', { count: lists.allCoupons.length })}
            onPress={() => setOpenedCoupon('all')}
          />
        )}
      </View>
      {applied ? (
        <View style={[styles.row, styles.applied]}>
          <View style={styles.texts}>
            <Text style={styles.title}>{applied}</Text>
            <Text style={styles.text}>
              {t('Coupons.saves', { amount: getPriceWithCurrency(coupons.discount, cart.currency ?? '') })}
            </Text>
          </View>
          <ThemedTransparentButton
            {...link}
            title={t('MyCart.Remove')}
            itemName={applied}
            disabled={isPending}
            onPress={coupons.remove}
          />
        </View>
      ) : (
        coupons.isLoading && <Skeleton gap={12} shapes={placeholders} />
      )}
      {tickets.length > 0 && (
        <CouponTickets
          coupons={tickets}
          isPending={isPending}
          applying={coupons.applyingCode}
          onApply={({ title }) => void coupons.apply(title, 'coupon card')}
          onOpen={setOpenedCoupon}
        />
      )}
      {!applied && <CouponEntry coupons={coupons} />}
      {promotions.length > 0 && (
        <>
          {!!offersTitle && (
            <Text
              accessibilityRole="header"
              style={[styles.title, styles.further]}
              {...renderAutomationIDs(CartAutomationIds.COUPON.OFFERS)}
            >
              {offersTitle}
            </Text>
          )}
          <PromotionsNew
            promotions={promotions}
            section={offersTitle}
            page={coupons.page}
            namesOf={({ title }, index) => ({ banner_name: title, banner_id: `top-deal-${index}` })}
            onOpen={promotion => {
              // A promotion may carry the code of a coupon that is already loaded. Its details
              // then open in the sheet on this page, where it can be applied; any other promotion
              // goes to openOffer.
              const promoted = coupons.findCoupon(promotion.couponCode);
              if (promoted) setOpenedCoupon(promoted);
              else openOffer(promotion);
            }}
            style={edgeToEdge}
          />
        </>
      )}
      <CouponSheet coupons={coupons} selected={openedCoupon} onClose={() => setOpenedCoupon(undefined)} />
    </View>
  );
}

/**
 * title may shrink, so a long heading wraps instead of pushing the button beside it out of the
 * row. The gap of 12 in section separates the blocks, and further adds another 12 above the
 * offers, 24 in all.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    further: { marginTop: 12 },
    text: { ...typography.content_regular, color: text.text_body },
    texts: { flex: 1 },
    link: { minHeight: 44 },
    linkText: typography.content_bold,
    applied: { padding: 12, borderRadius: 12, backgroundColor: surface.surface_primary_lighter },
  });
