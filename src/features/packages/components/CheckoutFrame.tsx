import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PaymentWebView } from '@/components/money/PaymentWebView';
import { Screen } from '@/components/screen/Screen';
import { AlmostTherePopUp } from '@/features/payment/shared/AlmostTherePopUp';
import { PaymentNotice } from '@/features/payment/shared/PaymentNotice';
import type { useSetbacks } from '../logic/useSetbacks';

interface Props {
  setbacks: ReturnType<typeof useSetbacks>;
  isWorking: boolean;
  footer: ReactNode;
  children: ReactNode;
  /** The choice of a way to pay. */
  ways: ReactNode;
  /** Below the ways to pay. */
  summary: ReactNode;
}

/**
 * The frame of all checkouts of packages. It can't be left while a payment is underway, and shows the notice when one
 * fails.
 */
export function CheckoutFrame({ setbacks, isWorking, footer, children, ways, summary }: Props) {
  const t = useText();
  const navigation = useNavigation();
  // These actions come from the purchase itself, which leads on when it ends.
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });
  const { notice, scroll, at } = setbacks;
  if (notice) return <PaymentNotice kind={notice} onClose={setbacks.closeNotice} />;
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
        <View {...at('way to pay')}>{ways}</View>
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
