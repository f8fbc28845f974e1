import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeName } from '@/base/helpers/capitals';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { useInSight } from '@/components/choices/useInSight';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ALL_MEMBERS } from '../logic/useAppointments';

interface Props {
  chosen: string;
  onChoose: (patientId: string) => void;
}

/** For whom the list is: the account holder, a member of the family, or all of them. */
export function MemberStrip({ chosen, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const profiles = useSelector((state: RootState) => state.userReducer.loggedInUser.userProfileList) ?? [];
  const { scroller, placeOf } = useInSight(chosen);
  if (profiles.length < 2) return null;
  const members = [
    { id: ALL_MEMBERS, name: t('MyAppointments.allFamilyMember'), patient: undefined },
    ...profiles.map(({ resource }) => ({
      id: resource.id ?? '',
      name: capitalizeName(resource.name?.[0]?.text).split(' ')[0] ?? '',
      patient: resource,
    })),
  ];
  return (
    <ScrollView {...scroller} horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
      <SensitiveView>
        <View accessibilityRole="radiogroup" style={styles.members}>
          {members.map(({ id, name, patient }) => (
            <Press
              key={id}
              accessibilityRole="radio"
              accessibilityLabel={name}
              aria-checked={id === chosen}
              onPress={() => onChoose(id)}
              onLayout={placeOf(id)}
              heldOpacity={0.6}
              style={[styles.member, id === chosen && styles.chosen]}
            >
              {patient && <ProfilePicture patient={patient} size={32} />}
              <Text style={[styles.name, id === chosen && styles.chosenName]}>{name}</Text>
            </Press>
          ))}
        </View>
      </SensitiveView>
    </ScrollView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // However long the list below it is.
    strip: { flexGrow: 0, flexShrink: 0 },
    members: { flexDirection: 'row', gap: 8, padding: 16, paddingBottom: 4 },
    member: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 44,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 22,
      borderColor: border.border_default,
    },
    chosen: { borderColor: surface.surface_primary, backgroundColor: surface.surface_primary },
    name: { ...typography.content_semibold, color: text.text_heading },
    chosenName: { color: text.button_action },
  });
