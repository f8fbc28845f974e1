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

/** The question when an order is repeated, and the list of what is sold out. */
export function ReorderSteps({ question, missing, hasRest, goOn }: ReturnType<typeof useReorderProcess>) {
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
      <BottomModal visible={missing.length > 0} onClose={goOn} displayCloseButton={false}>
        <View style={styles.content}>
          <OverlayTitle style={styles.title}>{t('MyCart.outOfStock')}</OverlayTitle>
          <Text style={styles.text}>
            {t(hasRest ? 'MyOrderDetails.OutOfStockItemText' : 'Reorder.nothingThere')}
          </Text>
          <Text style={styles.count}>{t('OrderTracking.items', { count: missing.length })}</Text>
          {missing.map(({ name, image }, place) => (
            <OrderItemRow key={place} item={{ name, image_url: image }} />
          ))}
          <ThemedSubmitButton title={t('MyOrderDetails.Continue')} onPress={goOn} />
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
