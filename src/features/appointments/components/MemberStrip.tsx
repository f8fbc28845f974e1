import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { capitalizeName } from '@/base/helpers/capitals';
import { statusMessage } from '@/base/helpers/profileStatus';
import { CommonImages } from '@/base/pictures/commonImages';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { useInSight } from '@/components/choices/useInSight';
import { Graphic } from '@/components/images/Graphic';
import { holderOf } from '@/features/person/shared/holderOf';
import { useAddMember } from '@/features/person/shared/useAddMember';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { needsCompleting } from '@/server/session/profileEntry';
import { ALL_MEMBERS } from '../logic/useAppointments';

interface Props {
  chosen: string;
  onChoose: (patientId: string) => void;
}

const here = {
  fromZekoFlow: true,
  analyticsData: {
    screenName: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
    pageType: GA_APPOINTMENTS.APPOINTMENTS_PAGE,
    referrer_page: GA_TABBAR_EVENT.PAGE_APPOINTMENTS_LISTING.toLowerCase(),
  },
};

/** For whom the list is: the account holder, a member of the family, or all of them. Others can be added. */
export function MemberStrip({ chosen, onChoose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
  const profiles = user.userProfileList;
  const holder = holderOf(user);
  const adding = useAddMember(here);
  const mayAdd = !!holder && !needsCompleting({ resource: holder }) && !statusMessage(holder);
  const { scroller, placeOf } = useInSight(chosen);
  if (profiles.length < 2 && !mayAdd) return null;
  const everybody = { id: ALL_MEMBERS, name: t('MyAppointments.allFamilyMember'), patient: undefined };
  const members = [
    ...(profiles.length > 1 ? [everybody] : []),
    ...profiles.map(({ resource }) => ({
      id: resource.id ?? '',
      name: capitalizeName(resource.name?.[0]?.text).split(' ')[0] ?? '',
      patient: resource,
    })),
  ];
  return (
    <View style={styles.row}>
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
      {mayAdd && (
        <Press
          accessibilityLabel={t('SwitchProfile.addMember')}
          disabled={adding.isActing}
          onPress={() => void adding.run()}
          heldOpacity={0.6}
          style={styles.add}
        >
          <Graphic source={CommonImages.ICON_PLUS} style={styles.plus} />
        </Press>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // However long the list below it is.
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
  });
