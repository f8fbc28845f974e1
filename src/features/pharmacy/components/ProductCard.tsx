/*
 * Draws a pharmacy product as a bordered column: picture and name form one pressable link, and the
 * price, availability, tags and cart action stand below it. The card holds no state of its own.
 * Whether the product is saved is read from `savedProducts` during render, and a press on the
 * heart goes back through the same object. `onPress` serves two places, the link and
 * `ProductAction`, so both open the product in the same way.
 */
import { StyleSheet, Text, View } from 'react-native';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import type { PharmacyProduct } from '../data/types';
import { needsPrescription } from '../logic/needsPrescription';
import { priceNow } from '../logic/priceNow';
import { smallPicture } from '../logic/smallPicture';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { SaveButton } from '../shared/SaveButton';
import type { SavedProducts } from '../shared/useSavedProducts';
import { ProductAction } from './ProductAction';
import { ProductAvailability, ProductTags } from './ProductFacts';

const ids = PharmacyAutomationIds.CART_ITEM;
/**
 * The names cross over: `amount` is what the buyer pays now, so it gets the id of the special
 * price, while `before` gets the id of the plain price.
 */
const priceIds = { amount: ids.SPECIAL_PRICE, before: ids.PRICE };
/**
 * `ProductTags` puts the `maker` id on each badge it draws from the catalogue, so the id can occur
 * twice on one card.
 */
const tagIds = { offer: ids.OFFER_IMAGE, maker: ids.ITEM_CONTENT };

interface Props {
  product: PharmacyProduct;
  analyticsContext: AnalyticsContext;
  savedProducts: SavedProducts;
  onPress: () => void;
  /** Draws a smaller card. */
  isSmall?: boolean;
  /** The card fills the available width. */
  isWide?: boolean;
}

/** A product in a row or a list, with a button to add it to the cart. */
export function ProductCard({ product, analyticsContext, savedProducts, onPress, isSmall, isWide }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // `price` goes to `Price` as the previous amount, and the current one comes from `priceNow`. The
  // card doesn't compare them, so `Price` receives both even when they are equal.
  const { name, price, currency } = product;
  // Read once, so that the label and the look of the heart can't disagree. It has no effect for a
  // prescription product, because the heart is left out there.
  const isSaved = savedProducts.isSaved(product);
  return (
    <View style={[styles.card, isSmall && styles.small, isWide && styles.wide]}>
      <Press
        accessibilityRole="link"
        accessibilityLabel={name}
        onPress={onPress}
        pressedOpacity={0.6}
        isLarge
        style={styles.product}
      >
        <Graphic source={smallPicture(product)} style={[styles.picture, isSmall && styles.smallPicture]} />
        {/* The name can have many lines: its end contains the size, which tells packs of one product apart. */}
        <Text numberOfLines={6} style={styles.name} {...renderAutomationIDs(ids.ITEM_NAME)}>
          {preventLineBreaks(name)}
        </Text>
      </Press>
      {!needsPrescription(product) && (
        <SaveButton
          label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name })}
          isSaved={isSaved}
          onPress={() => savedProducts.change(product)}
          id={ids.WISH_LIST_ICON}
          style={styles.heart}
        />
      )}
      <Price
        amount={priceNow(product)}
        previousAmount={price}
        currency={currency}
        size="small"
        ids={priceIds}
      />
      <ProductAvailability product={product} />
      <View style={styles.tags}>
        <ProductTags product={product} ids={tagIds} />
      </View>
      <ProductAction product={product} analyticsContext={analyticsContext} onOpen={onPress} />
    </View>
  );
}

/**
 * Padding and border count towards the width, so a normal card leaves 176 - 2 × 12 - 2 × 1 = 150
 * for its content and a small one 152 - 16 - 2 = 134, enough for pictures of 128 and 96. `wide`
 * has to come last in the style array: its undefined width cancels the fixed one and `flex` takes
 * over. The heart is out of the flow, so leaving it out doesn't move the rest.
 */
const Styles = weakMemoize(({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: 176,
      padding: 12,
      gap: 6,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    small: { width: 152, padding: 8 },
    wide: { width: undefined, flex: 1 },
    product: { gap: 8 },
    picture: { alignSelf: 'center', width: 128, height: 128 },
    smallPicture: { width: 96, height: 96 },
    name: { ...typography.content_semibold, minHeight: 60, color: text.text_heading },
    // Aligns the buttons of all cards in a row.
    tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginTop: 'auto' },
    heart: { position: 'absolute', top: 0, end: 0 },
  }),
);
