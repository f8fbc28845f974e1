/*
 * Shows a bottom sheet with an address field, a link for help and a submit button. The sheet
 * checks only the form of the address; the attempt itself belongs to the parent, which receives
 * the address through `onProceed` and hands back a failure as `error` and `initialEmail`. The text
 * and the error live in local state that starts from these props. Visibility is also up to the
 * parent, because the sheet is open for as long as it is mounted.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { createEvent } from '@/base/analytics/events';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { isEmailAddressIsValid } from '@/base/helpers/validators';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** The address that the programme knows, partly hidden. */
  email?: string;
  /** The error of the last attempt. */
  error?: string;
  /** The address of the last attempt. */
  initialEmail: string;
  /**
   * Receives an address that is trimmed, not empty and has passed the validator.
   */
  onProceed: (email: string) => void;
  onRequestSupport: () => void;
  onClose: () => void;
}

/** Asks for the e-mail address that the points programme knows. */
export function VelmoSecurePopUp({
  email,
  error: initialError = '',
  initialEmail,
  onProceed,
  onRequestSupport,
  onClose,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The prop is only the starting value. While the sheet stays mounted, a new `initialEmail`
  // doesn't replace what the user has typed.
  const [typedEmail, setTypedEmail] = useState(initialEmail);
  // Analytics still uses the name of another page for this dialog.
  useEffect(() => {
    // The empty dependency list sends this event once per mount, not on each key press. `void`
    // marks that nothing waits for the result.
    void createEvent(GA_LOG_EVENT_HOME.SCREEN_VIEW, {
      screen_name: 'wishlist all',
      page_type: GA_SCREEN_VIEW.PROFILE_PAGE,
      pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
    });
  }, []);
  // Starts with the parent's error, so a sheet mounted again after a failed attempt shows it at
  // once. A later change of the prop alone doesn't appear here.
  const [error, setError] = useState(initialError);
  function proceed() {
    // Keyboards add a space after a suggested address.
    const newEmail = typedEmail.trim();
    // An empty field gets its own message and ends here, before the validator. Input of spaces
    // only counts as empty, because it has been trimmed.
    if (!newEmail) return setError(t('LoyaltySecure.enterEmailAddress'));
    const { isValid, errorMessage } = isEmailAddressIsValid(newEmail);
    setError(isValid ? '' : errorMessage);
    if (isValid) onProceed(newEmail);
  }
  return (
    <BottomModal visible onClose={onClose} isKeyboardAvoidingShown modalCustomStyle={styles.sheet}>
      <OverlayTitle style={styles.title}>{t('LoyaltySecure.velmoSecure')}</OverlayTitle>
      <SensitiveView>
        <Text style={styles.text}>
          {`${t('LoyaltySecure.popUpDesription')} `}
          <Text style={styles.email}>{email}</Text>
        </Text>
        <FloatingInputText
          title={t('LoyaltySecure.EmailPlaceholder')}
          textValue={typedEmail}
          onChangeText={text => {
            setTypedEmail(text);
            // The message refers to the previous text, so it disappears with the first change and
            // returns only after another press of the button.
            setError('');
          }}
          inputMode="email"
          maxLength={50}
          isError={!!error}
          errorMessage={error}
        />
      </SensitiveView>
      <Press onPress={onRequestSupport} pressedOpacity={0.6} style={styles.help}>
        <Text style={styles.text}>
          {`${t('LoyaltySecure.forgotEmail')} `}
          <Text style={styles.action}>{t('LoyaltySecure.requestHelp')}</Text>
        </Text>
      </Press>
      <ThemedSubmitButton title={t('LoyaltySecure.proceed')} onPress={proceed} />
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    email: { ...typography.content_bold, color: text.text_heading },
    help: { minHeight: 44, justifyContent: 'center' },
    action: { ...typography.content_bold, color: text.action },
  });
