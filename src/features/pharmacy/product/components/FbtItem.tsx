import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { priceNow } from '../../logic/priceNow';
import { smallPicture } from '../../logic/smallPicture';
import type { FbtEntry } from '../logic/boughtTogether';

interface Props {
  entry: FbtEntry;
  /** The product that was just added to the cart. It can't be deselected. */
  isAdded?: boolean;
  onPress: () => void;
  onToggle: () => void;
}

/** One of the products that are frequently bought together, with a checkbox. */
export function FbtItem({ entry: { product, isSelected, isAtLimit }, isAdded, onPress, onToggle }: Props) {
  const styles = Styles(useTokenizedTheme());
  const { name, price, currency } = product;
  const isDisabled = isAtLimit || isAdded;
  const isChecked = isSelected || isAdded;
  return (
    <View style={styles.card}>
      <Press
        accessibilityRole="link"
        accessibilityLabel={name}
        onPress={onPress}
        pressedOpacity={0.6}
        style={styles.product}
      >
        <Graphic source={smallPicture(product)} style={styles.picture} />
        <Text style={styles.name}>{preventLineBreaks(name)}</Text>
      </Press>
      <Price amount={priceNow(product)} previousAmount={price} currency={currency} size="small" />
      <Press
        accessibilityRole="checkbox"
        accessibilityLabel={name}
        aria-checked={isChecked}
        disabled={isDisabled}
        onPress={onToggle}
        style={[styles.box, isDisabled && { opacity: DIMMED_OPACITY }]}
      >
        <Graphic
          source={isChecked ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
          style={styles.mark}
        />
      </Press>
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: 136,
      gap: 4,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    // The prices are at the bottom of the cards, since the names have different lengths.
    product: { flexGrow: 1 },
    picture: { alignSelf: 'center', width: 90, height: 90, marginTop: 16, marginBottom: 8 },
    name: { ...typography.footer_bold, color: text.text_heading },
    box: {
      position: 'absolute',
      top: 0,
      start: 0,
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
    },
    mark: { width: 22, height: 22 },
  });
