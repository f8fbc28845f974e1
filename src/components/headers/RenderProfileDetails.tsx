import type { Patient } from 'fhir/r4';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { renderAutomationIDs } from '../automation/ids';
import { MarkedText } from '../automation/MarkedText';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { ProfilePicture } from '../cards/ProfilePicture';

interface Props {
  /** What this person is here: the patient, unless it says otherwise. */
  label?: string;
  selectedProfile?: { resource?: Patient } | null;
  /** As a booking has it, where the account doesn't know this person any more. */
  name?: string;
  /** Leads to the choice of somebody else. */
  onPress?: (() => void) | null;
  /** The choice has to wait. */
  disabled?: boolean;
  /** Below the name, such as how far the profile has come. */
  children?: ReactNode;
  textsStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  nameStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonAutomation?: string;
}

/** Says for whom something is or whose data a screen shows, and leads to the choice of somebody else. */
export function RenderProfileDetails({ selectedProfile, name, onPress, disabled, ...given }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const nameOf = useFamilyMemberName();
  const patient = selectedProfile?.resource;
  const label = given.label ?? t('UserCard.patient');
  return (
    <SensitiveView
      style={styles.row}
      {...renderAutomationIDs(ZekoAutomationIds.ZEKO_MYINSURANCE.PROFILE_CONTAINER)}
    >
      <ProfilePicture patient={patient} size={44} />
      <View style={[styles.texts, given.textsStyle]}>
        <MarkedText style={[styles.label, given.labelStyle]}>{label}</MarkedText>
        <Text
          style={[styles.name, given.nameStyle]}
          {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME)}
        >
          {nameOf({ id: patient?.id, name: capitalizeName(patient?.name?.[0]?.text ?? name) })}
        </Text>
        {given.children}
      </View>
      {onPress && (
        <Press
          about={label}
          onPress={onPress}
          disabled={disabled}
          heldOpacity={0.6}
          style={[styles.button, given.buttonStyle]}
          {...renderAutomationIDs(given.buttonAutomation)}
        >
          <Text style={styles.change}>{t('UserCard.change')}</Text>
        </Press>
      )}
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Large letters send the button below the name.
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
    label: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    button: { minHeight: 44, justifyContent: 'center', paddingStart: 8 },
    change: { ...typography.content_bold, color: text.action },
  });
