import { StackActions, useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { MoneyDue } from '@/features/payment/shared/MoneyDue';
import { useGivingBack } from '@/features/payment/shared/useGivingBack';
import { useCareNumber } from '../../logic/useCareNumber';
import { careVisits } from '../logic/careVisits';

/** Visits were paid, and nobody comes: the money goes back, and one can choose other times. */
export function NotBooked({ route: { params } }: ScreenProps<'OrderFailed'>) {
  const t = useText();
  const navigation = useNavigation();
  const careNumber = useCareNumber();
  const { end, thing } = params;
  const refund = useGivingBack(careVisits, thing.id, () =>
    navigation.setParams({ end: 'returned' } as never),
  );
  const isReturned = end === 'returned';
  const isDue = !isReturned && (end === 'owed' || refund.isRefused);

  function chooseTimes() {
    navigation.dispatch(StackActions.popToTop());
    navigation.navigate('HCCart');
  }
  return (
    <Screen
      footer={
        <>
          {end === 'gone' && !isDue && (
            <ThemedSubmitButton
              title={t('CareConfirmation.refund')}
              disabled={refund.isActing}
              onPress={refund.ask}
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
        description={`${thing.name ?? ''}\n${t(isReturned ? 'Payment.refunded' : 'CareConfirmation.taken')}`}
      />
      {isDue && <MoneyDue refund={refund} number={careNumber} />}
    </Screen>
  );
}
