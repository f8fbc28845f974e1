/*
 * Turns the catalogue data of a product into short facts: a set of badges and one line about stock
 * or delivery. `ProductTags` returns a fragment without a container, so the caller decides how the
 * badges are laid out. `ProductAvailability` shows at most one fact, and low stock wins over the
 * delivery time. The two components share the style sheet and no state.
 */
import { StyleSheet, Text } from 'react-native';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Tag } from '@/components/status/Tag';
import type { PharmacyProduct } from '../data/types';
import { isInStock } from '../logic/isInStock';
import { needsPrescription } from '../logic/needsPrescription';

/** Returns the first colour that is set. The catalogue writes "null" for a missing colour. */
const findColour = (...colours: (string | undefined)[]) =>
  colours.find(colour => colour && colour !== 'null');

/**
 * `offer` marks the discount and `maker` the badges from the catalogue. The prescription tag gets
 * no id.
 */
interface TagProps {
  product: PharmacyProduct;
  /** The automation ids. */
  ids: { offer: string; maker: string };
}

/** The badges of a product, such as its discount and whether it needs a prescription. */
export function ProductTags({ product, ids }: TagProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A product without badge details gives two undefined values here, which leaves the prescription
  // tag as the one badge that can still appear.
  const { offerBadge, velmoBadge } = product.badgeDetails ?? {};
  const isOnPrescription = needsPrescription(product);
  // An entry can be a plain string, which becomes an object without colours and so gets the
  // default ones. A discount uses one of the two places: with an offer of 20 and three entries,
  // the first entry is kept, and without an offer the first two. The cut comes before the check
  // for empty content, so an empty entry still uses up a place. The content also serves as the
  // React key, so the entries shown need different contents.
  const badges = (velmoBadge ?? [])
    .map(badge => (typeof badge === 'string' ? { content: badge } : badge))
    .slice(0, offerBadge ? 1 : 2);
  return (
    <>
      {!!offerBadge && !isOnPrescription && (
        <Tag
          text={t('ProductDetail.off', { percent: offerBadge })}
          style={styles.offer}
          textStyle={styles.onColour}
          {...renderAutomationIDs(ids.offer)}
        />
      )}
      {isOnPrescription && (
        <Tag text={t('ProductCard.prescription')} style={styles.prescription} textStyle={styles.tag} />
      )}
      {badges.map(badge => {
        // The catalogue has two spellings of this field, and the first usable one wins: "null" in
        // the first and "#eee" in the second gives "#eee". If neither is usable, the result is
        // undefined and the background of `styles.badge` stays.
        const backgroundColor = findColour(badge.backgroundColor, badge.background_color);
        // Chosen apart from the background, so a badge can bring one colour and take the other
        // from the theme.
        const color = findColour(badge.foregroundColor, badge.foreground_color);
        return (
          !!badge.content && (
            <Tag
              key={badge.content}
              text={preventLineBreaks(badge.content)}
              style={[styles.badge, backgroundColor && { backgroundColor }]}
              textStyle={[styles.tag, color && { color }]}
              {...renderAutomationIDs(ids.maker)}
            />
          )
        );
      })}
    </>
  );
}

/** When a product will be delivered, or how few units are left. */
export function ProductAvailability({ product }: { product: PharmacyProduct }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { lowStock, availableStock } = product;
  // `||` rather than `??`, so that an empty string in the first field also falls through to the
  // second.
  const deliveryTime = product.deliverByV2 || product.delivery_by_V2;
  // The count has to be known and above zero. A product marked as low in stock without a count
  // falls through to the delivery time instead of showing "0 left".
  if (isInStock(product) && lowStock && availableStock)
    return <Text style={styles.lastOnes}>{t('ProductDetail.stockLeft', { count: availableStock })}</Text>;
  // `!!` matters here: an empty string returned as it is would be text outside a `Text`, which
  // React Native doesn't accept.
  return (
    !!deliveryTime && (
      <Text style={styles.detail} {...renderAutomationIDs(PharmacyAutomationIds.CART_ITEM.DELIVERY_BY)}>
        {t('ProductCard.delivery', { when: deliveryTime })}
      </Text>
    )
  );
}

/**
 * `tag` and `onColour` differ in colour alone: the discount has its own text colour, and the other
 * badges use the heading colour. Colours from the catalogue come after these styles in the arrays
 * and so replace them.
 */
const Styles = weakMemoize(({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tag: { ...typography.footer_bold, color: text.text_heading },
    onColour: { ...typography.footer_bold, color: text.button_action },
    offer: { backgroundColor: surface.surface_discount },
    badge: { backgroundColor: surface.surface_primary_light },
    prescription: { backgroundColor: surface.surface_Rx_required },
    detail: { ...typography.footer_medium, color: text.text_body },
    lastOnes: { ...typography.footer_bold, color: text.caution_action },
  }),
);
