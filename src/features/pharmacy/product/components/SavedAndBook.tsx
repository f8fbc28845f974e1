import Share2 from 'lucide-react-native/icons/share-2';
import { StyleSheet, View } from 'react-native';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { PharmacyProduct } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { SaveButton } from '../../shared/SaveButton';
import { useSavedProducts } from '../../shared/useSavedProducts';
import { shareProduct } from '../logic/shareProduct';

const shareIcon = lineIcon(Share2);
const ids = ProductAutomationIds.GALLERY;

interface Props {
  product: PharmacyProduct;
  analyticsContext: AnalyticsContext;
}

/** The buttons to share a product and to save it for later. */
export function SavedAndBook({ product, analyticsContext }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const savedProducts = useSavedProducts({
    ...analyticsContext,
    section: t('ProductDetail.ProductDetailHeader'),
  });
  const isSaved = savedProducts.isSaved(product);
  const { name } = product;
  // The icons need a background, since a picture can have the same grey.
  const background = (
    <Graphic
      source={PharmacyImages.SHADOW_CIRCLE}
      style={styles.disc}
      {...renderAutomationIDs(ids.SHADOW_CIRCLE)}
    />
  );
  return (
    <View style={styles.column}>
      <View>
        {background}
        <Press
          accessibilityLabel={t('ProductPage.shareNamed', { name })}
          onPress={() => void shareProduct(product, analyticsContext)}
          pressedOpacity={0.6}
          style={styles.button}
          {...renderAutomationIDs(ids.SHARE)}
        >
          <Graphic source={shareIcon} style={styles.icon} />
        </Press>
      </View>
      <View>
        {background}
        <SaveButton
          label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name })}
          isSaved={isSaved}
          onPress={() => savedProducts.change(product)}
          id={isSaved ? ids.SAVED : ids.SAVE}
        />
      </View>
    </View>
  );
}

const Styles = ({ colors }: TokenizedTheme) =>
  StyleSheet.create({
    column: { position: 'absolute', top: 8, end: 8, gap: 4 },
    disc: { position: 'absolute', top: 2, start: 2, width: 40, height: 40 },
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 20, height: 20, tintColor: colors.neutral_500 },
  });
