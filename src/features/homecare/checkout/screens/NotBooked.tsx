import { StackActions, useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { useRefund } from '@/features/payment/shared/useRefund';
import { nameOfVisits, type CareVisits } from '../../logic/readVisits';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';
import { CheckoutFailed } from '../components/CheckoutFailed';
import { careVisits } from '../logic/careVisits';

/** Shown when a checkout has failed. */
export const NotBooked = ({ route: { params } }: ScreenProps<'OrderFailed'>) =>
  params && 'paidVisits' in params ? <PaidButNotBooked {...params} /> : <CheckoutFailed {...params} />;

/** For visits that were paid, but can't take place: the money is refunded, and the patient can choose other times. */
function PaidButNotBooked({ end, paidVisits }: { end: PaymentResult['end']; paidVisits: CareVisits }) {
  const t = useText();
  const navigation = useNavigation();
  const careNumber = useCareSupportNumber();
  const refund = useRefund(careVisits, paidVisits.id, () =>
    navigation.setParams({ end: 'refunded' } as never),
  );
  const isReturned = end === 'refunded';
  const isRefundOwed = !isReturned && (end === 'refundDue' || refund.hasFailed);

  function chooseTimes() {
    navigation.dispatch(StackActions.popToTop());
    navigation.navigate('HCCart');
  }
  return (
    <Screen
      footer={
        <>
          {end === 'paidOrderGone' && !isRefundOwed && (
            <ThemedSubmitButton
              title={t('CareConfirmation.refund')}
              disabled={refund.isPending}
              onPress={refund.requestRefund}
            />
          )}
          {isReturned && (
            <ThemedSubmitButton title={t('HomecareCheckout.selectSlots')} onPress={chooseTimes} />
          )}
          <ThemedSubmitButton
            type="secondary_L"
            title={t('HomecareCheckout.backToHome')}
            onPress={() => navigation.dispatch(StackActions.popToTop())}
          />
        </>
      }
    >
      <PlaceholderView
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={t('HomecareCheckout.orderFailedMsg1')}
        description={`${nameOfVisits(paidVisits)}\n${t(isReturned ? 'Payment.refunded' : 'CareConfirmation.taken')}`}
      />
      {isRefundOwed && <RefundRequest refund={refund} number={careNumber} />}
    </Screen>
  );
}
