/*
 * Fills the screen with the reason why a booking was refused, a button that phones for help, and a
 * footer that leads home or back. The texts arrive ready to show, in the shape of RefusalMessage.
 */
import { StyleSheet } from 'react-native';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { resetToHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import type { RefusalMessage } from './bookingFailure';

/**
 * Without `onClose` the footer offers only the way home, so a caller with nothing to return to can
 * leave it out.
 */
interface Props extends RefusalMessage {
  /** Returns to the choice of a time or doctor. */
  onClose?: () => void;
}

/** Says that the hospital's records prevent the booking. Only its staff can correct them, so the user can call them. */
export function ConflictNotice({ title, message, supportNumber, onClose }: Props) {
  // The number that came with the refusal is dialled first. If it is missing or empty, the general
  // call centre number takes its place.
  const t = useText();
  return (
    <Screen
      footer={
        <>
          <ThemedSubmitButton title={t('Booking.goToHome')} onPress={resetToHome} />
          {onClose && <ThemedSubmitButton type="secondary_L" title={t('Header.back')} onPress={onClose} />}
        </>
      }
    >
      <PlaceholderView
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={title}
        description={message}
        descriptionStyle={styles.description}
        enableButton
        buttonTitle={t('homeScreen.txtCall')}
        onPressButton={() => void openDielpad(supportNumber || getCallCentreNumber())}
        ids={{ image: AutomationIds.CHECKOUT.SOMETHING_WENT_WRONG }}
      />
    </Screen>
  );
}

/**
 * These styles use nothing from the theme, so they are created once, outside the component.
 */
const styles = StyleSheet.create({ description: { width: '90%' } });
