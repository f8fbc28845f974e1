import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { CartQuestion } from '../../components/CartQuestion';
import { smallPicture } from '../../logic/smallPicture';
import type { useReorderProcess } from '../logic/useReorderProcess';
import { OrderItemRow } from './OrderItemRow';

/** What somebody who orders again is asked, and told of what can't be had any more. */
export function ReorderSteps({ question, missing, goOn }: ReturnType<typeof useReorderProcess>) {
  const t = useText();
  const theme = useCustomTheme();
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
      <BottomModal theme={theme} visible={missing.length > 0} onClose={goOn} displayCloseButton={false}>
        <View style={styles.content}>
          <OverlayTitle style={styles.title}>{t('MyCart.outOfStock')}</OverlayTitle>
          <Text style={styles.text}>{t('MyOrderDetails.OutOfStockItemText')}</Text>
          <Text style={styles.count}>{t('OrderTracking.items', { count: missing.length })}</Text>
          {missing.map(product => (
            <OrderItemRow key={product.sku} item={{ name: product.name, image_url: smallPicture(product) }} />
          ))}
          <ThemedSubmitButton theme={theme} title={t('MyOrderDetails.Continue')} onPress={goOn} />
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
