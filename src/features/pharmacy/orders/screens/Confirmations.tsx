import { useNavigation } from '@react-navigation/native';
import CircleCheck from 'lucide-react-native/icons/check';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { discIcon } from '@/base/pictures/picture';
import { useText, type TextKey } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { RefundInfo } from '@/features/payment/shared/RefundInfo';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { OrderItemRow } from '../components/OrderItemRow';
import type { ConfirmationParams } from '../params';

const doneIcon = discIcon(CircleCheck, green._700);

interface Props extends ConfirmationParams {
  title: TextKey;
  text?: TextKey;
}

/** Confirms a cancellation or return, with its products. */
function Confirmation({ title, text, items, back = 0, currency }: Props) {
  const t = useText();
  const { goBack, navigate } = useNavigation();
  return (
    <Screen
      style={{ gap: 24 }}
      header={<HeaderWithIcons leftImage={CommonImages.CLOSE} leftImageOnClick={goBack} />}
      footer={
        <ThemedSubmitButton
          title={t('MyOrderDetails.MyOrder')}
          onPress={() => navigate('MyOrders', undefined, { pop: true })}
        />
      }
    >
      <PlaceholderView
        image={doneIcon}
        customPlaceholderStyle={{ width: 64, height: 64 }}
        cutomContainerStyle={{ flexGrow: 0 }}
        title={t(title)}
        description={text && t(text)}
      />
      <RefundInfo paymentStatus="paid" amount={toMinorUnits(back)} currency={currency} isUpperLimit />
      {items.length > 0 && (
        <SensitiveView>
          <Section frame="padded" title={t('OrderTracking.items', { count: items.length })}>
            {items.map(({ name, image_url, qty }, index) => (
              <OrderItemRow key={index} item={{ name, image_url, qty }} />
            ))}
          </Section>
        </SensitiveView>
      )}
    </Screen>
  );
}

export const CancellationConfirmation = ({ route }: ScreenProps<'CancellationConfirmation'>) => (
  <Confirmation {...route.params} title="OrderDone.cancelled" />
);

export const ReturnOrderConfirmation = ({ route }: ScreenProps<'ReturnOrderConfirmation'>) => (
  <Confirmation {...route.params} title="OrderDone.returning" text="OrderDone.pickUp" />
);
