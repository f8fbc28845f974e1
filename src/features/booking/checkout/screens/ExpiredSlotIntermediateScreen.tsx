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
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { RefundRequest } from '@/features/payment/shared/RefundRequest';
import { DoctorCard } from '../../components/DoctorCard';
import { NoVideoDoctors } from '../../shared/NoVideoDoctors';
import { CheckoutCard } from '../components/CheckoutCard';
import { NewTimeChoice } from '../components/NewTimeChoice';
import { useExpiredSlot } from '../logic/useExpiredSlot';
import { visitName } from '../logic/visitName';

/**
 * Somebody else has booked the time while the patient was paying. The patient chooses another time, or gets a refund.
 */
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
            <Text style={styles.missing} accessibilityRole="alert">
              {t('BookAppointment.pleaseSelectSlot')}
            </Text>
          )}
          <ThemedSubmitButton
            title={t('DoctorDetails.continue')}
            disabled={expired.isPending || (expired.isInstant && !expired.next.data?.proposed)}
            onPress={expired.rebook}
          />
          {!expired.refund.hasFailed && (
            <ThemedSubmitButton
              type="secondary_L"
              title={t('BookingConfirmation.askForRefund')}
              disabled={expired.isPending}
              onPress={expired.refund.requestRefund}
            />
          )}
          {expired.refund.hasFailed && (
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
      {expired.refund.hasFailed && <RefundRequest refund={expired.refund} />}
      {expired.isInstant ? (
        <QueryBody query={expired.next}>
          {({ proposed }) =>
            proposed ? (
              <CheckoutCard title={t('ConfirmBooking.assignedDoctor')}>
                <DoctorCard {...proposed} />
              </CheckoutCard>
            ) : (
              <NoVideoDoctors />
            )
          }
        </QueryBody>
      ) : (
        <NewTimeChoice
          key={expired.takenTimeCount}
          booking={params}
          slot={expired.slot}
          onChoose={expired.choose}
          preferredDate={params.selectedSlotResource.date}
          // When the user opens another day, the chosen time is no longer visible, so it is cleared.
          onDayChange={() => expired.choose()}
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
    missing: { ...typography.content_regular, color: text.caution_action, textAlign: 'center' },
  });
