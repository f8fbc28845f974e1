import { StyleSheet } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { resetToHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import type { BookingFailure } from './bookingFailure';

/** The hospital's records stand in the way, and only people can put them right. */
export function ConflictNotice({ title, message, supportNumber }: BookingFailure) {
  const t = useText();
  return (
    <Screen
      footer={
        <ThemedSubmitButton theme={useCustomTheme()} title={t('Booking.goToHome')} onPress={resetToHome} />
      }
    >
      <PlaceholderView
        theme={useTokenizedTheme()}
        image={CommonImages.SOMETHING_WENT_WRONG}
        customPlaceholderStyle={styles.picture}
        title={title}
        description={message}
        descriptionStyle={styles.description}
        enableButton={!!supportNumber}
        buttonTitle={t('Booking.call')}
        onPressButton={() => void openDielpad(supportNumber)}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ picture: { width: 200, height: 150 }, description: { width: '90%' } });
