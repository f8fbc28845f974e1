/*
 * Shows either the applied coupon with the amount it saves, or a field for a code with a link to
 * the known coupons. The value of applied from useCoupons selects the branch, so the layout
 * changes as soon as the hook reports another coupon. The typed text and the open state of the
 * sheet are local to this component. Guests see nothing at all.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { InputText } from '@/components/fields/InputText';
import { BottomModal } from '@/components/sheets/BottomModal';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { useCoupons } from '../logic/useCoupons';
import { CouponCard } from './CouponCard';

interface Props {
  /**
   * Besides feeding useCoupons, it supplies the currency for the saved amount.
   */
  cart: PharmacyCart;
  /**
   * Only handed on to useCoupons; the layout here is the same on both pages.
   */
  page: 'CART' | 'CHECKOUT';
  /** The cart costs something else now. */
  onChange: () => void;
}

/** The coupon of the cart, or the ways to one. */
export function CouponSection({ cart, page, onChange }: Props) {
  const t = useText();
  // Two themes are in use: this one goes to the buttons and the modal, the tokens below to the
  // input field and the styles.
  const theme = useCustomTheme();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  // Emptied only when apply resolves to a truthy value, so a refused code stays for correction.
  // Text made of spaces alone counts as empty and leaves the button disabled.
  const [code, setCode] = useState('');
  // The modal stands outside the branch on applied, so it stays mounted when a coupon is applied
  // or removed. The link that opens it appears only while none is applied.
  const [isOpen, setIsOpen] = useState(false);
  const coupons = useCoupons(cart, page, onChange);
  // known decides on the link: an empty list shows none, and three coupons give a link with the
  // count 3.
  const { applied, known, isActing } = coupons;
  // Has to stay below the hooks. React needs the same hooks in the same order at each render, and
  // an earlier return would break that if isGuest changed while the component is mounted.
  if (coupons.isGuest) return null;
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Coupons.title')}
        </Text>
        {!applied && known.length > 0 && (
          <ThemedTransparentButton
            theme={theme}
            title={t('Coupons.all', { count: known.length })}
            onPress={() => setIsOpen(true)}
            buttonStyle={styles.link}
          />
        )}
      </View>
      {applied ? (
        <View style={[styles.row, styles.applied]}>
          <View>
            <Text style={styles.title}>{applied}</Text>
            <Text style={styles.text}>
              {t('Coupons.saves', { amount: getPriceWithCurrency(coupons.discount, cart.currency ?? '') })}
            </Text>
          </View>
          <ThemedTransparentButton
            theme={theme}
            title={t('MyCart.Remove')}
            disabled={isActing}
            onPress={coupons.remove}
            buttonStyle={styles.link}
          />
        </View>
      ) : (
        <View style={styles.entry}>
          <View style={styles.field}>
            <InputText
              theme={tokens}
              title={t('Coupons.code')}
              textValue={code}
              onChangeText={text => {
                // Stored exactly as typed; the trimming in the button's condition is only a test
                // and doesn't alter the text.
                setCode(text);
                // The old message refers to the previous code, so it goes with the first change.
                coupons.forgetFault();
              }}
              isError={!!coupons.fault}
              errorMessage={coupons.fault}
              inputProps={{ autoCapitalize: 'characters', autoCorrect: false }}
            />
          </View>
          <ThemedSubmitButton
            theme={theme}
            type={theme.submitButtonTypes(theme).secondary_L}
            title={t('EPharmacyCheckout.applyCouponCodeBtn')}
            disabled={!code.trim() || isActing}
            buttonStyle={styles.apply}
            onPress={() => void coupons.apply(code).then(isIn => isIn && setCode(''))}
          />
        </View>
      )}
      <BottomModal theme={theme} visible={isOpen} onClose={() => setIsOpen(false)}>
        <View style={styles.sheet}>
          <OverlayTitle style={styles.title}>{t('Coupons.title')}</OverlayTitle>
          {known.map(coupon => (
            <CouponCard
              key={coupon.title}
              coupon={coupon}
              isActing={isActing}
              onLeave={() => setIsOpen(false)}
              onApply={() => {
                setIsOpen(false);
                void coupons.apply(coupon.title);
              }}
            />
          ))}
        </View>
      </BottomModal>
    </View>
  );
}

/**
 * row serves both the header and the applied coupon, which adds its padding and background through
 * applied. entry aligns its children at the bottom, because the field has a title and the button
 * beside it has none.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    link: { minHeight: 44 },
    applied: { padding: 12, borderRadius: 12, backgroundColor: surface.surface_primary_lighter },
    entry: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
    field: { flex: 1 },
    apply: { paddingHorizontal: 12 },
    sheet: { gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
  });
