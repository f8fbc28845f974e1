/*
 * Lays out coupons as tickets in a row that scrolls sideways. Each ticket has two separate press
 * areas: the upper one opens the details, the lower one applies the coupon. The component holds no
 * state; isPending and applying tell it what to lock and which caption to change, and both
 * callbacks return the coupon object itself.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { overScrollMode } from '@/base/helpers/screenSize';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import type { Coupon } from '../../data/checkout';
import { edgeToEdge } from './edgeToEdge';

interface Props {
  /**
   * Titles must be unique, because each serves as the React key and is compared with applying.
   */
  coupons: readonly Coupon[];
  /**
   * Locks the lower area of all tickets at once, not just the one being applied. The details can
   * still be opened.
   */
  isPending: boolean;
  /** The code that is being applied. */
  applying: string;
  /**
   * Receives the whole coupon; CouponList takes the title from it as the code to apply.
   */
  onApply: (coupon: Coupon) => void;
  /** Opens the details of a coupon. */
  onOpen: (coupon: Coupon) => void;
}

/** The coupons that fit the cart, in a row. One press applies a coupon. */
export function CouponTickets({ coupons, isPending, applying, onApply, onOpen }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Example with tickets A and B while A is being applied: both lower areas are disabled and
  // dimmed, A's caption says that it is being applied, and B keeps its usual caption.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      {...overScrollMode}
      style={edgeToEdge}
      contentContainerStyle={styles.row}
    >
      {coupons.map(coupon => (
        <View key={coupon.title} style={[styles.ticket, coupons.length === 1 && styles.only]}>
          <Press
            accessibilityLabel={t('Coupons.about', { code: coupon.title })}
            onPress={() => onOpen(coupon)}
            {...renderAutomationIDs(CartAutomationIds.COUPON.ABOUT)}
            pressedOpacity={0.6}
            style={styles.about}
          >
            <Text numberOfLines={1} style={styles.code}>
              {coupon.title}
            </Text>
            <Text numberOfLines={2} style={styles.text}>
              {coupon.subTitle}
            </Text>
          </Press>
          <Press
            accessibilityLabel={t('Coupons.apply', { code: coupon.title })}
            disabled={isPending}
            onPress={() => onApply(coupon)}
            pressedOpacity={0.6}
            style={[styles.action, isPending && styles.dimmed]}
          >
            <Text style={styles.link}>
              {t(
                coupon.title === applying
                  ? 'EPharmacyCheckout.applyingCouponCodeBtn'
                  : 'EPharmacyCheckout.applyCouponCodeCamelCaseBtn',
              )}
            </Text>
          </Press>
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * The padding of row belongs to the scrolled content, so tickets can move through it up to the
 * edge of the view instead of being cut off 16 before it. flexGrow lets that content fill the
 * view, which a single ticket needs: with only it grows beyond 176 to the free width. Two or more
 * tickets keep 176 and scroll if they don't fit.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexGrow: 1, gap: 12, paddingHorizontal: 16 },
    ticket: {
      width: 176,
      justifyContent: 'space-between',
      paddingHorizontal: 12,
      paddingTop: 12,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 12,
      borderColor: border.border_control,
      backgroundColor: surface.surface_card,
    },
    only: { flexGrow: 1 },
    about: { gap: 2 },
    code: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.footer_medium, color: text.text_body },
    action: { minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
    dimmed: { opacity: DIMMED_OPACITY },
    link: { ...typography.content_bold, color: text.action },
  });
