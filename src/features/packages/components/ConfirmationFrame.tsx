import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import type { useRefund } from '@/features/payment/shared/useRefund';
import type { PackageState } from '../logic/packageState';
import { isKnownFromPayment, type StatusMessage } from '../logic/statusMessage';
import { Banner } from './Banner';

interface Props {
  /** The query of the booked package. */
  query: { data?: unknown; isFetching: boolean };
  /** The result of a payment on this screen. */
  end?: PaymentResult['end'];
  state: PackageState;
  message: StatusMessage;
  refund: ReturnType<typeof useRefund>;
  /** Opens the checkout. Undefined if there is nothing to pay. */
  onPay?: () => void;
  isPayDisabled?: boolean;
  onOpenPackage: () => void;
  children: ReactNode;
}

/** The frame of all package confirmations: it shows the result of the purchase, and a button that opens the package. */
export function ConfirmationFrame({ query, end, state, message, refund, onPay, ...props }: Props) {
  const t = useText();
  const navigation = useNavigation();
  // Show the result of the payment immediately, even if the package can't be loaded.
  const isMessageKnown = !!query.data || !query.isFetching || isKnownFromPayment(end);
  return (
    <Screen
      header={
        <WithIconsContainer
          title={t('packageOrderConfirmation.header')}
          backIcon={CommonImages.CLOSE}
          enableHelpSection
          handleNavigation={navigation.goBack}
        />
      }
      style={styles.content}
      footer={
        <>
          {onPay && (
            <ThemedSubmitButton
              title={t('BookingConfirmation.payNowBtn')}
              disabled={props.isPayDisabled}
              onPress={onPay}
            />
          )}
          <ThemedSubmitButton
            type={onPay && 'secondary_L'}
            title={t('packageOrderConfirmation.checkPackageDetails')}
            onPress={props.onOpenPackage}
          />
        </>
      }
    >
      {state === 'refundDue' ? (
        <RefundRequest refund={refund} />
      ) : (
        isMessageKnown && <Banner text={t(message.text)} isWarning={message.isWarning} />
      )}
      {props.children}
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
