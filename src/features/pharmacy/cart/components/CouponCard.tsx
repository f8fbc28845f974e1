/*
 * Presents one coupon with its conditions, its links and a button to apply or remove it. The card
 * changes no coupon itself: the button calls onPress, and the parent decides what that means. Long
 * conditions start shortened and can be expanded, which is the only state the card holds. Links
 * inside the HTML and the button for the coupon's own link share one path, which tells the parent
 * before the catalogue link opens.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { RenderHTML } from '@/components/html/RenderHTML';
import type { Coupon } from '../../data/checkout';
import { openCatalogueLink } from '../../shared/openCatalogueLink';
import { splitListItems } from '../logic/couponLists';

interface Props {
  coupon: Coupon;
  /** The cart already has this coupon. */
  isApplied: boolean;
  /**
   * Disables the apply or remove button only. The links and the expanding of the conditions stay
   * usable.
   */
  isPending: boolean;
  /** Applies or removes the coupon. */
  onPress: () => void;
  /** Called when a link of the coupon opens another page. */
  onLeave: () => void;
}

/** A coupon with its conditions, and the reason if it doesn't fit the cart. */
export function CouponCard({ coupon, isApplied, isPending, onPress, onLeave }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Held per card, so expanding one coupon in a list leaves the others short.
  const [isOpen, setIsOpen] = useState(false);
  // An applied coupon keeps its button even if isApplicable is false, or it couldn't be removed
  // here. The error message looks at isApplicable alone, so an applied coupon that no longer fits
  // shows both the reason and the remove button.
  const { title, subTitle, fullDescription, notApplicableText, isApplicable, errorMessage } = coupon;
  // Without a result there is nothing to expand: the full description shows at once and the toggle
  // is left out. With one, the short text shows until isOpen is true.
  const firstItems = splitListItems(fullDescription);
  // onLeave comes first, so that a sheet around the card is told to close before another page
  // opens.
  const open = (link: string) => {
    onLeave();
    openCatalogueLink(link);
  };
  // Common to the toggle and the button for the coupon's own link. Each adds its own title and
  // onPress.
  const link = { itemName: title, buttonStyle: styles.link };
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.code}>{title}</Text>
          <Text style={styles.text}>{subTitle}</Text>
        </View>
        {!!(isApplicable || isApplied) && (
          <ThemedTransparentButton
            itemName={title}
            title={t(isApplied ? 'MyCart.Remove' : 'EPharmacyCheckout.applyCouponCodeCamelCaseBtn')}
            disabled={isPending}
            onPress={onPress}
            buttonStyle={styles.button}
          />
        )}
      </View>
      {!isApplicable && !!errorMessage && <Text style={styles.reason}>{errorMessage}</Text>}
      {!!fullDescription && (
        <View>
          <Text style={styles.heading}>{t('EPharmacyCheckout.TermsAndConditionsApply')}</Text>
          <RenderHTML text={isOpen ? fullDescription : (firstItems ?? fullDescription)} onLink={open} />
        </View>
      )}
      {!!firstItems && (
        <ThemedTransparentButton
          {...link}
          title={t(isOpen ? 'EPharmacyCheckout.less' : 'EPharmacyCheckout.viewDetails')}
          onPress={() => setIsOpen(!isOpen)}
        />
      )}
      {!!notApplicableText && (
        <View>
          <Text style={styles.heading}>{t('EPharmacyCheckout.NotApplicableFor')}</Text>
          <RenderHTML text={notApplicableText} onLink={open} />
        </View>
      )}
      {!!coupon.deepLinkUrlApp && (
        <ThemedTransparentButton
          {...link}
          title={coupon.deepLinkText || t('EPharmacyCheckout.ViewEligibleProducts')}
          onPress={() => open(coupon.deepLinkUrlApp!)}
        />
      )}
    </View>
  );
}

/**
 * The cards stack their content in a column, which stretches children to the full width. alignSelf
 * keeps the text buttons as wide as their caption, at the start of the line.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    code: { ...typography.subhead_bold, color: text.text_heading },
    heading: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    reason: { ...typography.content_semibold, color: text.caution_action },
    button: { minHeight: 44 },
    link: { minHeight: 44, alignSelf: 'flex-start' },
  });
