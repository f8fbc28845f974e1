import { useNavigation } from '@react-navigation/native';
import User from 'lucide-react-native/icons/user';
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { useCurrency } from '@/components/money/useCurrency';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { Section } from '@/components/screen/Section';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { errorMessageToast } from '@/server/network/toasts';
import { DeliveryBadges } from '../../components/DeliveryBadges';
import { OrderTimeline } from '../../components/OrderTimeline';
import { orderIdOf } from '../../logic/orderIdOf';
import { getCurrentStatus, timelineOf } from '../../logic/timeline';
import { useTracking } from '../../logic/useTracking';
import { openOrder } from '../../shared/openDelivery';
import { OrderStatus, rowWithStatus } from '../components/OrderStatus';
import { PaymentRow } from '../components/PaymentRow';

const personIcon = topicIcon(User);

const call = (name: string, number: string) =>
  void openDielpad(number, () =>
    errorMessageToast(`${getLocalizedText('MyOrderDetails.unableToConnectWithMsg')}${name}`),
  );

/** The page of a package that a rider delivers: its progress, and the rider. */
export function OrderTrackingDetails({ route: { params } }: ScreenProps<'OrderTrackingDetails'>) {
  const { item, isFromHome } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { goBack } = useNavigation();
  const marketCurrency = useCurrency();
  const query = useTracking(item);
  const currentStatus = getCurrentStatus(query.data?.orderStatus, item);
  const address = item.orderDetails?.deliveryDetails?.address;
  const payments = item.payments?.length ? item.payments : (item.orderDetails?.payments ?? []);
  const { employeeName: name, employeeContact } = query.data?.trackingDetails ?? {};
  return (
    <Screen
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          headerTitle={t('MyOrderDetails.trackShip')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={
        isFromHome && (
          <ThemedSubmitButton title={t('MyOrderDetails.viewDetails')} onPress={() => openOrder(item)} />
        )
      }
    >
      <SensitiveView style={styles.content}>
        <View style={styles.head}>
          <View style={styles.row}>
            <Text style={styles.title}>
              {`${t('VelmoHome.txtOrderTitle')} ${orderIdOf(item)} · ${t('OrderTracking.items', { count: Number(item.count) })}`}
            </Text>
            {!!currentStatus.status && <OrderStatus {...currentStatus} />}
          </View>
          <DeliveryBadges item={item} />
        </View>
        {!!name && (
          <Section frame="padded">
            <View style={styles.row}>
              <Graphic source={personIcon} style={styles.person} />
              <View style={styles.texts}>
                <Text style={styles.text}>{t('MyOrderDetails.deliveryBy')}</Text>
                <Text style={styles.title}>{name}</Text>
              </View>
              {!!employeeContact && (
                <ThemedSubmitButton
                  type="secondary_S"
                  title={t('Prescription.call')}
                  buttonStyle={styles.call}
                  onPress={() => call(name, employeeContact)}
                />
              )}
            </View>
          </Section>
        )}
        <QueryBody query={query}>
          {({ orderStatus = [] }) => <OrderTimeline steps={timelineOf(orderStatus, item)} />}
        </QueryBody>
        {!!address && (
          <Section frame="padded" title={t('MyOrderDetails.deliverAddress')}>
            <Text style={styles.text}>{withTextDirection(address)}</Text>
          </Section>
        )}
        {payments.length > 0 && (
          <Section frame="padded" title={t('MyOrderDetails.paymentDetails')}>
            {payments.map((payment, index) => (
              <PaymentRow key={index} payment={payment} currency={item.currency ?? marketCurrency} />
            ))}
          </Section>
        )}
      </SensitiveView>
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 24 },
    head: { gap: 8 },
    row: rowWithStatus,
    person: { width: 44, height: 44 },
    texts: { flex: 1 },
    call: { paddingHorizontal: 16 },
    title: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
