import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import { Graphic } from '@/components/images/Graphic';
import { CallCentreLine } from '../components/CallCentreLine';
import { RXPreOrderUserGuide } from '../components/RXPreOrderUserGuide';
import { usePreOrder, type PreOrderPage } from '../logic/usePreOrder';
import type { AppointmentView } from './readAppointment';
import { RxDelivery } from './RxDelivery';
import { Steps } from './Steps';

interface Props {
  booking: AppointmentView;
  page: PreOrderPage;
  /** The previous screen, for analytics reports. */
  referrer?: string;
  refetch: () => void;
}

/** Lets the patient have the medicines of a coming visit delivered, and explains how the delivery works. */
export function PreOrder({ booking, page, referrer, refetch }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const preOrder = usePreOrder(booking, { page, referrer }, refetch);
  if (!preOrder.isOffered) return null;
  const { isOn, isClosed, lacksAddress, isOutside } = preOrder;
  // The pharmacy delivers by itself only if there is an address within its area.
  const isDeliveryPlanned = isOn && !lacksAddress && !isOutside;
  if (isClosed && !isDeliveryPlanned)
    return (
      <View style={styles.card}>
        <Text style={styles.title}>{`${t('PreOrder1.YouCant')}${t('PreOrder1.minutesBefore')}`}</Text>
        <Text style={styles.text}>{t('PreOrder1.DontMiss')}</Text>
        <CallCentreLine question={t('PresSubmitted.ForAny1')} />
      </View>
    );
  return (
    <View style={styles.card}>
      {isClosed && (
        <>
          <Text style={styles.title}>{t('PreOrder1.isOrdered')}</Text>
          <View style={styles.thanks}>
            <Graphic source={CommonImages.IC_CHECK_BLUE} style={styles.tick} />
            <View style={styles.words}>
              <Text style={styles.thankYou}>{t('ThankYou.thankYouTxt1')}</Text>
              <Text style={styles.text}>{t('ThankYou.afterCons')}</Text>
            </View>
          </View>
        </>
      )}
      <RxDelivery
        delivery={preOrder}
        disabled={isClosed || preOrder.isPending || (preOrder.isFixed && !!preOrder.address)}
      />
      {preOrder.showsGuide && <RXPreOrderUserGuide onClose={preOrder.endGuide} />}
      {(isOn || isOutside) && !isClosed && (
        <ThemedTransparentButton
          title={t(lacksAddress ? 'RxDelivery.choose' : 'RxDelivery.change')}
          disabled={preOrder.isPending}
          onPress={preOrder.chooseAddress}
        />
      )}
      {isOn && !isOutside && (
        <ExpandableCard title={t('ThankYou.howIt')} disableBorder>
          <Steps
            steps={[
              { text: t('ThankYou.afterConsultation') },
              { text: t('ThankYou.medicines') },
              { text: t('ThankYou.payAtDelivery') },
            ]}
          />
          <CallCentreLine question={t('PresSubmitted.ForAny1')} />
        </ExpandableCard>
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    thanks: { flexDirection: 'row', gap: 12, paddingVertical: 4 },
    tick: { width: 24, height: 24 },
    words: { flex: 1, gap: 2 },
    thankYou: { ...typography.content_bold, color: text.text_heading },
  });
