import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { Screen } from '@/components/screen/Screen';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';
import { AmountBar } from '@/features/payment/shared/AmountBar';
import { isPaidOnline } from '@/features/payment/shared/isPaidOnline';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import { Disclaimer } from '@/features/pharmacy/shared/Disclaimer';
import type { useCarePayment } from '../logic/useCarePayment';

interface Props {
  title: string;
  payment: ReturnType<typeof useCarePayment>;
  /** Called instead of `payment.pay`. */
  onPay?: () => void;
  isDisabled?: boolean;
  scroller?: Ref<ScrollViewInstance>;
  /** Shown above the scrolling content. */
  above?: ReactNode;
  children: ReactNode;
}

/** The frame of screens on which visits at home are paid. The patient can't leave while money is being taken. */
export function CarePaymentScreen({ title, payment, onPay = payment.pay, ...rest }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const { notice, isWorking } = payment;
  // These actions come from the payment itself, which opens the next screen when it ends.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  if (notice && notice !== 'unpaidOrderGone')
    return <PaymentNotice kind={notice} onClose={payment.closeNotice} />;
  return (
    <View style={styles.whole}>
      <Screen
        header={
          <>
            <WithIconsContainer title={title} handleNavigation={navigation.goBack} />
            {rest.above}
          </>
        }
        scrollViewRef={rest.scroller}
        style={styles.content}
        footer={
          <>
            <Disclaimer name="homecareDisclaimer" />
            <AmountBar
              label={t('HomecareCheckout.total')}
              amount={payment.amount}
              currency={payment.currency}
              title={t(isPaidOnline(payment.method) ? 'HomecareCheckout.btnText' : 'HomecareCheckout.book')}
              isDisabled={rest.isDisabled || !payment.canPay}
              onPress={onPay}
            />
          </>
        }
      >
        {rest.children}
      </Screen>
      {isWorking && (
        <AlmostTherePopUp
          title={t('OrderProcessingPopup.almostThereAppt')}
          text={t('OrderProcessingPopup.holdOnAppt')}
          note={t('OrderProcessingPopup.pleaseWaitAppt')}
        />
      )}
      <PaymentWebView />
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  content: { gap: 24 },
});
