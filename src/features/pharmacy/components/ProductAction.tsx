import Plus from 'lucide-react-native/icons/plus';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { Product } from '../data/types';
import { useCartQuantity } from '../logic/useCartQuantity';
import { useStockNotice } from '../logic/useStockNotice';
import type { Surroundings } from '../shared/surroundings';
import { CartStepper } from './CartStepper';

const plus = line(Plus);

interface Props {
  product: Product;
  around: Surroundings;
}

/** What one can do with a product: put it into the cart, take more or less of it, or hear when it is back. */
export const ProductAction = ({ product, around }: Props) =>
  product.inStock ? (
    <InCart product={product} around={around} />
  ) : (
    <Notice product={product} around={around} />
  );

function InCart({ product, around }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { quantity, most, isChanging, change } = useCartQuantity(product, around);
  if (!quantity) {
    return (
      <Press
        accessibilityLabel={t('ProductCard.addNamed', { name: product.name })}
        disabled={isChanging}
        onPress={() => void change(1)}
        heldOpacity={0.6}
        style={styles.button}
      >
        {isChanging ? (
          <ActivityIndicator size="small" color={styles.words.color} />
        ) : (
          <Graphic source={plus} style={styles.icon} />
        )}
        <Text style={styles.words}>{t('ProductCard.add')}</Text>
      </Press>
    );
  }
  return <CartStepper {...{ quantity, most, isChanging, change }} />;
}

function Notice({ product, around }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isComing, isAsking, want } = useStockNotice(product, around);
  if (!product.notifyMe || isComing) return <Text style={styles.soldOut}>{t('ProductCard.soldOut')}</Text>;
  return (
    <Press
      accessibilityLabel={t('ProductCard.tellMeNamed', { name: product.name })}
      disabled={isAsking}
      onPress={want}
      heldOpacity={0.6}
      style={styles.button}
    >
      <Text style={styles.words}>{t('ProductCard.tellMe')}</Text>
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      minHeight: 46,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: border.border_information,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 18, height: 18, tintColor: text.action },
    words: { ...typography.content_bold, color: text.action },
    soldOut: {
      ...typography.content_semibold,
      minHeight: 46,
      textAlign: 'center',
      textAlignVertical: 'center',
      paddingVertical: 12,
      color: text.text_body,
    },
  });
