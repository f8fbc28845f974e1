import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { renderAutomationIDs } from '../automation/ids';
import { InstantGpAutomationIds } from '../automation/instantGpIds';
import { Press } from '../buttons/Press';
import { ExpiredDocument } from './ExpiredDocument';
import { letters } from './letters';
import { ProfileMessage } from './ProfileMessage';
import { ProfilePicture } from './ProfilePicture';

interface Props {
  theme?: AnyTheme;
  selectedProfile?: { resource?: Patient } | null;
  isChangeProfile?: boolean;
  onClick?: () => void;
  /** Why the profile can't book. */
  profileStatusMsg?: string;
  idExpired?: boolean;
  strWarningMessage?: string;
  /** Set when the user has tried to go on all the same. */
  warningHighlited?: boolean;
  updateEIDPress?: () => void;
  customBackground?: StyleProp<ViewStyle>;
  customNameContainerStyle?: StyleProp<ViewStyle>;
  customPatientNameStyle?: StyleProp<TextStyle>;
  cdmUserNameStyle?: StyleProp<TextStyle>;
  changeButtonColor?: StyleProp<ViewStyle>;
}

/** The patient whom a booking is for, with what keeps them from booking. */
export function UserCard({ theme, selectedProfile, profileStatusMsg, idExpired, ...given }: Props) {
  const t = useText();
  const styles = pickStyles(theme, { legacy: UserCardStyle });
  const patient = selectedProfile?.resource;
  const isBlocked = !!profileStatusMsg || !!idExpired;
  return (
    <View
      style={[styles.card, isBlocked && given.warningHighlited && styles.blockedCard, given.customBackground]}
    >
      {!!profileStatusMsg && <ProfileMessage theme={theme} message={profileStatusMsg} />}
      <View style={styles.patient}>
        <ProfilePicture patient={patient} size={50} />
        <View style={[styles.texts, given.customNameContainerStyle]}>
          <Text style={[styles.label, given.customPatientNameStyle]}>{t('UserCard.patient')}</Text>
          <Text style={[styles.name, given.cdmUserNameStyle]}>
            {capitalizeName(patient?.name?.[0]?.text)}
          </Text>
        </View>
        {given.isChangeProfile && (
          <Press
            onPress={given.onClick}
            heldOpacity={0.7}
            style={[styles.change, given.changeButtonColor]}
            {...renderAutomationIDs(InstantGpAutomationIds.USERCARD.CHANGE_BUTTON)}
          >
            <Text style={styles.changeText}>{t('UserCard.change')}</Text>
          </Press>
        )}
      </View>
      {idExpired && (
        <View style={styles.expired}>
          <ExpiredDocument
            theme={theme}
            message={given.strWarningMessage}
            isUrgent={given.warningHighlited}
            onUpdate={given.updateEIDPress}
          />
        </View>
      )}
    </View>
  );
}

const UserCardStyle = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return StyleSheet.create({
    card: { borderWidth: 1, borderRadius: 8, borderColor: colors.borderColor, backgroundColor: colors.card },
    blockedCard: { borderColor: colors.errorColor },
    // With large letters and on a small phone the change control stands under the name.
    patient: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 16 },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: '50%', gap: 4 },
    label: letters(theme, 'semiBold', 15, colors.inputPlaceholderColor),
    name: letters(theme, 'bold', 16, colors.tangaroa),
    change: {
      minWidth: 78,
      minHeight: 36,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderRadius: 8,
      backgroundColor: colors.darkBlue,
    },
    changeText: { ...fonts.DAVuved.bold, ...fontSize.fontSize15, color: colors.white },
    expired: { paddingHorizontal: 12, paddingBottom: 12 },
  });
};
