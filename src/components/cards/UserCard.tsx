/*
 * Draws the patient of a booking in a card, below up to two notices: a message about the profile
 * and one about an expired document. It keeps no state and mostly hands its props on to the three
 * components inside. The two notices are independent, so both can appear at once, and the border
 * turns to the error colour only if the caller also marks the problem as blocking.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { InstantGpAutomationIds } from '../automation/instantGpIds';
import { RenderProfileDetails } from '../headers/RenderProfileDetails';
import { ExpiredDocument } from './ExpiredDocument';
import { ProfileMessage } from './ProfileMessage';

interface Props {
  selectedProfile?: { resource?: Patient } | null;
  /**
   * Needed for `onClick` to have an effect: otherwise the profile details get no press handler.
   */
  isChangeProfile?: boolean;
  onClick?: () => void;
  /** Why the profile can't book. */
  profileStatusMsg?: string;
  idExpired?: boolean;
  /**
   * Used only together with `idExpired`, as is `updateEIDPress`.
   */
  strWarningMessage?: string;
  /** The patient can't book before the problem is solved. */
  warningHighlited?: boolean;
  updateEIDPress?: () => void;
  /**
   * Applied last, so it can override the card's own styles, including the border colour of a
   * blocked patient.
   */
  customBackground?: StyleProp<ViewStyle>;
  customNameContainerStyle?: StyleProp<ViewStyle>;
  customPatientNameStyle?: StyleProp<TextStyle>;
  cdmUserNameStyle?: StyleProp<TextStyle>;
  changeButtonColor?: StyleProp<ViewStyle>;
}

/** The patient of a booking, with the reasons why this patient can't book. */
export function UserCard({ profileStatusMsg, idExpired, warningHighlited, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  // Needs both the flag and a visible reason. `warningHighlited` alone leaves the border normal,
  // and so does an expired document without the flag.
  const isBlocked = !!warningHighlited && (!!profileStatusMsg || !!idExpired);
  return (
    <View style={[styles.card, isBlocked && styles.blocked, rest.customBackground]}>
      {!!profileStatusMsg && <ProfileMessage message={profileStatusMsg} />}
      {!!idExpired && (
        <ExpiredDocument
          message={rest.strWarningMessage}
          isUrgent={warningHighlited}
          onUpdate={rest.updateEIDPress}
        />
      )}
      <RenderProfileDetails
        selectedProfile={rest.selectedProfile}
        onPress={rest.isChangeProfile ? rest.onClick : undefined}
        textsStyle={rest.customNameContainerStyle}
        labelStyle={rest.customPatientNameStyle}
        nameStyle={rest.cdmUserNameStyle}
        buttonStyle={rest.changeButtonColor}
        buttonAutomation={InstantGpAutomationIds.USERCARD.CHANGE_BUTTON}
      />
    </View>
  );
}

const Styles = ({ border, surface }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    blocked: { borderColor: border.border_error },
  });
