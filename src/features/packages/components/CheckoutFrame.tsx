import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { Screen } from '@/components/screen/Screen';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import type { useCheckoutProblems } from '../logic/useCheckoutProblems';

interface Props {
  problems: ReturnType<typeof useCheckoutProblems>;
  isWorking: boolean;
  footer: ReactNode;
  children: ReactNode;
  /** The choice of how to pay. */
  paymentOptions: ReactNode;
  /** Shown below the payment options. */
  summary: ReactNode;
}

/**
 * The frame of all package checkouts. The buyer can't leave it while a payment is underway. It shows a notice if the
 * payment fails.
 */
export function CheckoutFrame({ problems, isWorking, footer, children, paymentOptions, summary }: Props) {
  const t = useText();
  const navigation = useNavigation();
  // These actions come from the purchase itself, which opens the next screen at the end.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  const { notice, scroll, getFieldProps } = problems;
  if (notice) return <PaymentNotice kind={notice} onClose={problems.closeNotice} />;
  return (
    <View style={styles.whole}>
      <Screen
        scrollViewRef={scroll}
        header={
          <WithIconsContainer title={t('Checkout.CheckoutHeader')} handleNavigation={navigation.goBack} />
        }
        style={styles.content}
        footer={footer}
      >
        {children}
        <View {...getFieldProps('way to pay')}>{paymentOptions}</View>
        {summary}
      </Screen>
      {isWorking && (
        <AlmostTherePopUp
          title={t('PackageCheckout.working')}
          text={t('PackageCheckout.booking')}
          note={t('PackageCheckout.pleaseWait')}
        />
      )}
      <PaymentWebView />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, content: { gap: 24 } });
