/*
 * Tells patients which gender they asked for and warns them if somebody else is coming.
 * getRequestedCaregiver compares the wish with the people assigned to upcoming visits; only if
 * they differ does the warning appear, with a button to call support.
 */
import { StyleSheet, Text, View } from 'react-native';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { HomecareBooking } from '../../data/bookingRecord';
import { useCareSupportNumber } from '../../logic/useCareSupportNumber';
import { getRequestedCaregiver } from '../logic/getRequestedCaregiver';

/**
 * Shows whether the patient asked for a woman or a man. A patient who can't accept anybody else has to know in time.
 */
export function RequestedCaregiver({ booking }: { booking: HomecareBooking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // May be missing. The warning is then still shown, just without the button.
  const number = useCareSupportNumber();
  // For example, a booking with the gender "F" and an upcoming visit by somebody with "Male" gives
  // "woman" and isUnmet. A missing or unfamiliar word gives undefined, and nothing is shown.
  const request = getRequestedCaregiver(booking);
  if (!request) return null;
  return (
    <View style={styles.whole}>
      <Text style={styles.text}>
        {t(request.requestedGender === 'woman' ? 'CareWish.woman' : 'CareWish.man')}
      </Text>
      {request.isUnmet && (
        <>
          <Text accessibilityRole="alert" style={styles.unmet}>
            {t('CareWish.unmet')}
          </Text>
          {!!number && (
            <ThemedSubmitButton
              type="secondary_L"
              title={t('Payment.call')}
              onPress={() => void openDielpad(number)}
            />
          )}
        </>
      )}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 8 },
    text: { ...typography.content_regular, color: text.text_body },
    unmet: {
      ...typography.content_regular,
      padding: 12,
      borderRadius: 8,
      color: text.text_heading,
      backgroundColor: surface.surface_warning_light,
    },
  });
