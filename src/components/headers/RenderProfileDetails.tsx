import type { Patient } from 'fhir/r4';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { renderAutomationIDs } from '../automation/ids';
import { TextWithAutomationId } from '../automation/TextWithAutomationId';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { ProfilePicture } from '../cards/ProfilePicture';

interface Props {
  /** The role of this person. The default is "Patient". */
  label?: string;
  selectedProfile?: { resource?: Patient } | null;
  /** Shown if the account no longer contains this person, for example the name in a booking. */
  name?: string;
  /** Opens the selection of another person. */
  onPress?: (() => void) | null;
  /** Set while no other person can be selected. */
  disabled?: boolean;
  /** Shown under the name, for example the status of the profile. */
  children?: ReactNode;
  textsStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  nameStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonAutomation?: string;
}

/** Shows whose data is on the screen, or for whom something is booked, with a button to select another person. */
export function RenderProfileDetails({ selectedProfile, name, onPress, disabled, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const patient = selectedProfile?.resource;
  const label = rest.label ?? t('UserCard.patient');
  return (
    <SensitiveView
      style={styles.row}
      {...renderAutomationIDs(ZekoAutomationIds.ZEKO_MYINSURANCE.PROFILE_CONTAINER)}
    >
      <ProfilePicture patient={patient} size={44} />
      <View style={[styles.texts, rest.textsStyle]}>
        <TextWithAutomationId style={[styles.label, rest.labelStyle]}>{label}</TextWithAutomationId>
        <Text
          style={[styles.name, rest.nameStyle]}
          {...renderAutomationIDs(ZekoAutomationIds.ZEKO_HOME_AUTOMATION.NAME)}
        >
          {getFamilyMemberName({ id: patient?.id, name: capitalizeName(patient?.name?.[0]?.text ?? name) })}
        </Text>
        {rest.children}
      </View>
      {onPress && (
        <Press
          itemName={label}
          onPress={onPress}
          disabled={disabled}
          pressedOpacity={0.6}
          style={[styles.button, rest.buttonStyle]}
          {...renderAutomationIDs(rest.buttonAutomation)}
        >
          <Text style={styles.change}>{t('UserCard.change')}</Text>
        </Press>
      )}
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // With a large font the button wraps under the name.
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
    texts: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
    label: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    button: { minHeight: 44, justifyContent: 'center', paddingStart: 8 },
    change: { ...typography.content_bold, color: text.action },
  });
