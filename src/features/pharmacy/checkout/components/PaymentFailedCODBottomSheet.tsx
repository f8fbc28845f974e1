import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  visible: boolean;
  /** The amount for cash on delivery. If it is missing, the order can't be paid in cash. */
  amount?: number;
  /** The fee for cash, which the amount includes. */
  fee: number;
  currency: string;
  onPayInCash: () => void;
  onClose: () => void;
}

/** Tells the buyer that a payment was refused, and offers cash on delivery instead. */
export function PaymentFailedCODBottomSheet({ visible, amount, fee, currency, onPayInCash, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible={visible} onClose={onClose}>
      <View style={styles.content}>
        <Graphic source={CommonImages.SOMETHING_WENT_WRONG} style={styles.picture} />
        <OverlayTitle style={styles.title}>{t('Checkout.paymentFailed')}</OverlayTitle>
        <Text style={styles.text}>{t('EPharmacyCheckout.refundText')}</Text>
        {amount !== undefined && fee > 0 && (
          <Text style={styles.text}>
            {t('OrderSummary.cash')}: {getPriceWithCurrency(fee, currency)}
          </Text>
        )}
        {amount !== undefined && (
          <ThemedSubmitButton
            title={t('ShopCheckout.payInCash', { amount: getPriceWithCurrency(amount, currency) })}
            onPress={onPayInCash}
          />
        )}
        <ThemedTransparentButton
          title={t('ShopCheckout.otherWay')}
          onPress={onClose}
          buttonStyle={styles.other}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    picture: { alignSelf: 'center', width: 160, height: 120 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
    other: { minHeight: 44 },
  });
