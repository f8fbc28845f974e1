import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { QueryBody } from '@/components/screen/QueryBody';
import { DoctorCard } from '../../components/DoctorCard';
import { NobodyByVideo } from '../../shared/NobodyByVideo';
import { CheckoutCard } from '../components/CheckoutCard';
import { NewTime } from '../components/NewTime';
import { useExpiredSlot } from '../logic/useExpiredSlot';
import { visitName } from '../logic/visitName';

/** The time was taken while the patient was paying. They have to choose another time, or get the money back. */
export function ExpiredSlotIntermediateScreen({
  route: { params },
}: ScreenProps<'ExpiredSlotIntermediateScreen'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const expired = useExpiredSlot(params);
  usePreventRemove(true, ({ data: { action } }) => {
    if (action.type === 'NAVIGATE' || action.type === 'RESET') navigation.dispatch(action);
  });

  return (
    <Screen
      header={<WithIconsContainer title={t('BookingConfirmation.headerTitle')} hideBackIcon />}
      style={styles.content}
      footer={
        <>
          {expired.isTimeLacking && (
            <Text style={styles.lacking} accessibilityRole="alert">
              {t('BookAppointment.pleaseSelectSlot')}
            </Text>
          )}
          <ThemedSubmitButton
            title={t('DoctorDetails.continue')}
            disabled={expired.isPending || (expired.isInstant && !expired.next.data?.proposed)}
            onPress={expired.rebook}
          />
          {!expired.refund.isRefused && (
            <ThemedSubmitButton
              type="secondary_L"
              title={t('BookingConfirmation.askForRefund')}
              disabled={expired.isPending}
              onPress={expired.refund.requestRefund}
            />
          )}
          {expired.refund.isRefused && (
            <ThemedSubmitButton type="secondary_L" title={t('Booking.goToHome')} onPress={resetToHome} />
          )}
        </>
      }
    >
      <PlaceholderView
        image={CommonImages.IC_PENDING}
        customPlaceholderStyle={styles.picture}
        cutomContainerStyle={styles.message}
        title={t(
          expired.isInstant
            ? 'ConfirmBooking.slotNotAvailableTitleInstaGP'
            : 'ConfirmBooking.slotNotAvailableTitle',
        )}
        description={`${visitName(params.appointmentData)}\n${t(
          expired.isInstant
            ? 'ConfirmBooking.slotNotAvailableDescInstaGP'
            : 'ConfirmBooking.slotNotAvailableDesc',
        )}`}
        descriptionStyle={styles.description}
      />
      {expired.refund.isRefused && <RefundRequest refund={expired.refund} />}
      {expired.isInstant ? (
        <QueryBody query={expired.next}>
          {({ proposed }) =>
            proposed ? (
              <CheckoutCard title={t('ConfirmBooking.assignedDoctor')}>
                <DoctorCard {...proposed} />
              </CheckoutCard>
            ) : (
              <NobodyByVideo />
            )
          }
        </QueryBody>
      ) : (
        <NewTime
          key={expired.lostTimes}
          booking={params}
          slot={expired.slot}
          onChoose={expired.choose}
          near={params.selectedSlotResource.date}
          // When another day is opened, the chosen time is no longer shown, so it is cleared.
          onLook={() => expired.choose()}
        />
      )}
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 16 },
    message: { flexGrow: 0 },
    picture: { width: 56, height: 56 },
    description: { width: '100%' },
    lacking: { ...typography.content_regular, color: text.caution_action, textAlign: 'center' },
  });
