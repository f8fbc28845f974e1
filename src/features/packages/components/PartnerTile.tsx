import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProgressiveImage } from '@/components/media/ProgressiveImage';
import { Price } from '@/components/money/Price';
import type { CareviaPackage } from '../data/types';
import { pictureOf } from '../logic/pictureOf';

/** One of the partner's packages, in a grid or row. */
export function PartnerTile({ offer, onPress }: { offer: CareviaPackage; onPress: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const {
    name,
    category,
    price,
    base_price: previousPrice,
    currency,
    service_available_at: availableAt,
  } = offer;
  return (
    <Press onPress={onPress} pressedOpacity={0.6} style={styles.tile}>
      <ProgressiveImage source={{ uri: pictureOf(offer) }} resizeMode="contain" style={styles.picture} />
      {availableAt !== 'both' && (
        <Text style={styles.badge}>
          {t(
            availableAt === 'clinic'
              ? 'servicePageCheckout.packageDetails.atClinicOnly'
              : 'servicePageCheckout.packageDetails.atHomeOnly',
          )}
        </Text>
      )}
      <View style={styles.texts}>
        {!!category && <Text style={styles.category}>{category}</Text>}
        <Text numberOfLines={2} style={styles.name}>
          {preventLineBreaks(name)}
        </Text>
        {!!price && <Price amount={price} previousAmount={previousPrice} currency={currency} />}
      </View>
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: {
      flex: 1,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { width: '100%', aspectRatio: 1 },
    badge: {
      ...typography.footer_bold,
      position: 'absolute',
      top: 8,
      start: 8,
      overflow: 'hidden',
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderRadius: 4,
      backgroundColor: surface.surface_card,
      color: text.text_heading,
    },
    texts: { gap: 4, padding: 12 },
    category: { ...typography.footer_bold, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
  });
