import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { CartQuestion } from '../../components/CartQuestion';
import type { useReorderProcess } from '../logic/useReorderProcess';
import { OrderItemRow } from './OrderItemRow';

/** The sheets that appear when an order is repeated: the question about the cart, and the list of sold-out products. */
export function ReorderSteps({
  question,
  missingProducts,
  hasOtherProducts,
  continueToCart,
}: ReturnType<typeof useReorderProcess>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <>
      {question && (
        <CartQuestion
          isVisible
          title={t('Reorder.question')}
          description={t('Reorder.inCart', { count: question.quantity })}
          answers={[
            { title: t('Reorder.merge'), onPress: () => question.answer(true) },
            { title: t('Reorder.replace'), onPress: () => question.answer(false) },
            { title: t('MyOrderDetails.GoBack'), onPress: question.close },
          ]}
        />
      )}
      <BottomModal visible={missingProducts.length > 0} onClose={continueToCart} displayCloseButton={false}>
        <View style={styles.content}>
          <OverlayTitle style={styles.title}>{t('MyCart.outOfStock')}</OverlayTitle>
          <Text style={styles.text}>
            {t(hasOtherProducts ? 'MyOrderDetails.OutOfStockItemText' : 'Reorder.nothingThere')}
          </Text>
          <Text style={styles.count}>{t('OrderTracking.items', { count: missingProducts.length })}</Text>
          {missingProducts.map(({ name, image }, index) => (
            <OrderItemRow key={index} item={{ name, image_url: image }} />
          ))}
          <ThemedSubmitButton title={t('MyOrderDetails.Continue')} onPress={continueToCart} />
        </View>
      </BottomModal>
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    count: { ...typography.content_bold, color: text.text_heading },
  });
