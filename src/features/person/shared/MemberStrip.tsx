import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { capitalizeName } from '@/base/helpers/capitals';
import { getGivenNames } from '@/base/helpers/fhirPatient';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { useScrollIntoView } from '@/components/choices/useScrollIntoView';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { isProfileIncomplete } from '@/server/session/profileEntry';
import { statusMessage } from './profileStatus';
import { useAddedMember } from './useAddedMember';
import { useAddMember } from './useAddMember';

interface Props {
  selectedId: string;
  onChoose: (patientId: string) => void;
  /** An additional first entry for the whole family. */
  wholeFamily?: { id: string; name: string };
  /** Returns the number of new entries for this patient. */
  getNewCount?: (patientId: string) => number;
  /** Reported to analytics if the user adds a member here. */
  analyticsData: Parameters<typeof useAddMember>[0]['analyticsData'];
}

/** A row of family members, to choose whose entries a list shows: one member's or the whole family's. */
export function MemberStrip({ selectedId, onChoose, wholeFamily, getNewCount, analyticsData }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { userProfileList: profiles } = useSelector(signedInAccount);
  const holder = useSelector(accountHolder);
  const getFamilyMemberName = useFamilyMemberName();
  const addMember = useAddMember({ fromZekoFlow: true, analyticsData });
  useAddedMember(({ id = '' }) => onChoose(id));
  const mayAdd = !!holder && !isProfileIncomplete({ resource: holder }) && !statusMessage(holder);
  const { scrollViewProps, onItemLayout } = useScrollIntoView(selectedId);
  const showsWholeFamily = !!wholeFamily && profiles.length > 1;
  // The chosen member may have been removed on another screen.
  const isSelectedListed =
    (showsWholeFamily && selectedId === wholeFamily.id) ||
    profiles.some(({ resource }) => resource.id === selectedId);
  useEffect(() => {
    if (!isSelectedListed && holder?.id) onChoose(holder.id);
  }, [isSelectedListed]);
  if (profiles.length < 2 && !mayAdd) return null;
  const isShared = (firstName: string) =>
    profiles.filter(({ resource }) => getGivenNames(resource) === firstName).length > 1;
  const members = [
    ...(showsWholeFamily ? [{ ...wholeFamily, fullName: wholeFamily.name, patient: undefined }] : []),
    ...profiles.map(({ resource }) => {
      const { id = '' } = resource;
      const fullName = getFamilyMemberName({ id, name: capitalizeName(resource.name?.[0]?.text) });
      const firstName = getGivenNames(resource);
      return {
        id,
        name: isShared(firstName) ? fullName : capitalizeName(firstName),
        fullName,
        patient: resource,
      };
    }),
  ].map(member => ({ ...member, newCount: getNewCount?.(member.id) ?? 0 }));
  return (
    <View style={styles.row}>
      <ScrollView {...scrollViewProps} horizontal showsHorizontalScrollIndicator={false} style={styles.strip}>
        <SensitiveView>
          <RadioGroup accessibilityLabel={t('SwitchProfile.SwitchProfile')} style={styles.members}>
            {members.map(({ id, name, fullName, patient, newCount }) => (
              <Press
                key={id}
                accessibilityRole="radio"
                accessibilityLabel={joinLabels(
                  fullName,
                  !!newCount && t('SwitchProfile.new', { count: newCount }),
                )}
                aria-checked={id === selectedId}
                onPress={() => onChoose(id)}
                onLayout={onItemLayout(id)}
                pressedOpacity={0.6}
                style={[styles.member, id === selectedId && styles.chosen]}
              >
                {patient && <ProfilePicture patient={patient} size={32} />}
                <Text style={[styles.name, id === selectedId && styles.chosenName]}>{name}</Text>
                {!!newCount && <Text style={styles.badge}>{newCount}</Text>}
              </Press>
            ))}
          </RadioGroup>
        </SensitiveView>
      </ScrollView>
      {mayAdd && (
        <Press
          accessibilityLabel={t('SwitchProfile.addMember')}
          disabled={addMember.isPending}
          onPress={() => void addMember.mutateAsync()}
          pressedOpacity={0.6}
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
