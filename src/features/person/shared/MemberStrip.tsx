import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeName } from '@/base/helpers/capitals';
import { givenNames } from '@/base/helpers/fhirPatient';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { statusMessage } from './profileStatus';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { useScrollIntoView } from '@/components/choices/useScrollIntoView';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { needsCompleting } from '@/server/session/profileEntry';
import { useAddMember } from './useAddMember';
import { useNewcomer } from './useNewcomer';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { joinLabels } from '@/components/visibility/joinLabels';

interface Props {
  chosen: string;
  onChoose: (patientId: string) => void;
  /** An additional first entry that stands for the whole family. */
  everybody?: { id: string; name: string };
  /** The number of entries that are new for this person. */
  newFor?: (patientId: string) => number;
  /** Reported when a member is added here. */
  analyticsData: Parameters<typeof useAddMember>[0]['analyticsData'];
}

/** Chooses whose entries a list shows: those of one member, or of the whole family. A button adds a member. */
export function MemberStrip({ chosen, onChoose, everybody, newFor, analyticsData }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userProfileList: profiles } = useSelector(signedInAccount);
  const holder = useSelector(accountHolder);
  const nameOf = useFamilyMemberName();
  const adding = useAddMember({ fromZekoFlow: true, analyticsData });
  useNewcomer(({ id = '' }) => onChoose(id));
  const mayAdd = !!holder && !needsCompleting({ resource: holder }) && !statusMessage(holder);
  const { scroller, placeOf } = useScrollIntoView(chosen);
  const isWhole = !!everybody && profiles.length > 1;
  // The chosen member may have been removed on another screen.
  const isThere =
    (isWhole && chosen === everybody.id) || profiles.some(({ resource }) => resource.id === chosen);
  useEffect(() => {
    if (!isThere && holder?.id) onChoose(holder.id);
  }, [isThere]);
  if (profiles.length < 2 && !mayAdd) return null;
  const isTwice = (given: string) =>
    profiles.filter(({ resource }) => givenNames(resource) === given).length > 1;
  const members = [
    ...(isWhole ? [{ ...everybody, whole: everybody.name, patient: undefined }] : []),
    ...profiles.map(({ resource }) => {
      const { id = '' } = resource;
      const whole = nameOf({ id, name: capitalizeName(resource.name?.[0]?.text) });
      const given = givenNames(resource);
      return { id, name: isTwice(given) ? whole : capitalizeName(given), whole, patient: resource };
    }),
  ].map(member => ({ ...member, unseen: newFor?.(member.id) ?? 0 }));
  return (
    <View style={styles.row}>
      <ScrollView {...scroller} horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        <SensitiveView>
          <RadioGroup accessibilityLabel={t('SwitchProfile.SwitchProfile')} style={styles.members}>
            {members.map(({ id, name, whole, patient, unseen }) => (
              <Press
                key={id}
                accessibilityRole="radio"
                accessibilityLabel={joinLabels(whole, !!unseen && t('SwitchProfile.new', { count: unseen }))}
                aria-checked={id === chosen}
                onPress={() => onChoose(id)}
                onLayout={placeOf(id)}
                heldOpacity={0.6}
                style={[styles.member, id === chosen && styles.chosen]}
              >
                {patient && <ProfilePicture patient={patient} size={32} />}
                <Text style={[styles.name, id === chosen && styles.chosenName]}>{name}</Text>
                {!!unseen && <Text style={styles.badge}>{unseen}</Text>}
              </Press>
            ))}
          </RadioGroup>
        </SensitiveView>
      </ScrollView>
      {mayAdd && (
        <Press
          accessibilityLabel={t('SwitchProfile.addMember')}
          disabled={adding.isPending}
          onPress={() => void adding.mutate()}
          heldOpacity={0.6}
          style={styles.add}
        >
          <Graphic source={CommonImages.ICON_PLUS} style={styles.plus} />
        </Press>
      )}
    </View>
  );
}

const Styles = ({ border, colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // Keeps its height, however long the list below is.
    row: { flexDirection: 'row', alignItems: 'center', flexShrink: 0, paddingTop: 16, paddingBottom: 4 },
    strip: { flexGrow: 0, flexShrink: 1 },
    members: { flexDirection: 'row', gap: 8, paddingStart: 16 },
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
    add: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      marginStart: 8,
      marginEnd: 16,
      borderWidth: 1,
      borderRadius: 22,
      borderColor: text.action,
      backgroundColor: surface.surface_primary_lighter,
    },
    plus: { width: 20, height: 20 },
    name: { ...typography.content_semibold, color: text.text_heading },
    chosenName: { color: text.button_action },
    badge: {
      ...typography.small_bold,
      minWidth: 20,
      paddingHorizontal: 4,
      paddingVertical: 2,
      borderRadius: 10,
      overflow: 'hidden',
      textAlign: 'center',
      color: text.button_action,
      backgroundColor: colors.status_error_500,
    },
  });
