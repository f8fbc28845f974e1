/*
 * Tells the patient that a referral is needed and offers two ways on, which depend on whether the
 * visit is by video. The caller supplies the texts and what most buttons do, while the way to the
 * general practitioners is handled here. The sheet is visible for as long as it is mounted, so the
 * caller shows and hides it by rendering it or not.
 */
import { StyleSheet, Text } from 'react-native';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import type { ForPatient } from '@/base/navigation/routes';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useAutomationId } from '@/components/automation/useAutomationId';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props extends ForPatient {
  title: string;
  message: string;
  isVideo: boolean;
  /** On the regular checkout, the texts have other automation ids. */
  isOnRegularCheckout?: boolean;
  /**
   * Offered for visits in person only. The sheet doesn't close itself afterwards, so the handler
   * must see to that.
   */
  onHaveReferral: () => void;
  /** For a visit by video: the patient pays without the insurance. */
  onPayThemselves?: () => void;
  /**
   * Used only by video visits without `onPayThemselves`. If it is missing, the cancel button does
   * the same as closing.
   */
  onCancel?: () => void;
  /** Runs before the list of general practitioners opens. */
  onSeePractitioner?: () => void;
  onClose: () => void;
}

/** Says that the insurance needs a referral, which a general practitioner can write. */
export function ReferralSheet({ title, message, isVideo, onClose, ...props }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getAutomationProps = useAutomationId();
  const { onPayThemselves, onCancel = onClose } = props;
  // Elsewhere both ids are undefined, and the hook's function gets the text alone.
  const [titleID, messageID] = props.isOnRegularCheckout
    ? ['insurance_Alert_Title', 'insurance_Alert_Message']
    : [];
  // The sheet closes first, then the caller's own step runs, and only then does the list open, for
  // the same patient profile.
  function openPractitioners() {
    onClose();
    props.onSeePractitioner?.();
    navigationRef.navigate('DoctorListing', {
      title: 'General Medicine',
      isFromSpeciality: true,
      profileId: props.profileId,
    });
  }
  // Gives false where the app has no such route, and the button is then left out.
  const practitionerButton = (buttonTitle: TextKey) =>
    isRoute('DoctorListing') && { title: buttonTitle, onPress: openPractitioners };
  // The order sets the look: the first entry is the main button and the second a secondary one. A
  // button that is left out keeps its place, so on a video visit without the list of doctors the
  // remaining button has index 1 and stays secondary.
  const buttons = isVideo
    ? [
        practitionerButton('BookAppointment.YesProceed'),
        onPayThemselves
          ? { title: 'BookAppointment.BookAsASelfPay' as const, onPress: onPayThemselves }
          : { title: 'BookAppointment.CancelAppointment' as const, onPress: onCancel },
      ]
    : [
        { title: 'BookAppointment.YesIHaveReferralLater' as const, onPress: props.onHaveReferral },
        practitionerButton('BookAppointment.BookGeneralPractitioner'),
      ];
  return (
    <BottomModal visible onClose={onClose} customPadding={styles.sheet}>
      <OverlayTitle style={styles.title} {...getAutomationProps(title, titleID)}>
        {title}
      </OverlayTitle>
      <Text style={styles.text} {...getAutomationProps(message, messageID)}>
        {message}
      </Text>
      {buttons.map(
        (button, index) =>
          button && (
            <ThemedSubmitButton
              key={button.title}
              type={index ? 'secondary_L' : undefined}
              title={t(button.title)}
              onPress={button.onPress}
            />
          ),
      )}
    </BottomModal>
  );
}

/**
 * `sheet` goes to BottomModal as its padding, not to a view of this component.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
