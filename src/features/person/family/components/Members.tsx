/*
 * Combines a picker for the active patient with a card for each family member. The picker shows
 * the patient from the store and changes it through `switchPatient`. The cards open the pages for
 * details and editing, or start a removal, which `RemovalQuestion` then handles.
 */
import { useNavigation } from '@react-navigation/native';
import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { accountHolder, familyMemberById, nextBookingPatientId } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { MemberCard } from '@/components/cards/MemberCard';
import { switchPatient } from '@/features/person/data/family';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ProfileEntry } from '@/server/session/profileEntry';
import { useRemoval } from '../logic/useRemoval';
import { RemovalQuestion } from './RemovalQuestion';

/** Lets the user choose the active patient, and lists the members of the family. */
export function Members({ members }: { members: readonly ProfileEntry[] }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { navigate } = useNavigation();
  // Looks up the patient of the next booking among the family members. If that finds nobody, the
  // account holder is shown, so the picker doesn't depend on a member being chosen.
  const patient = useSelector(
    (state: RootState) => familyMemberById(nextBookingPatientId(state))(state) ?? accountHolder(state),
  );
  // Shared by all cards: `ask` receives the member in question, so a single `RemovalQuestion`
  // below the list is enough.
  const removal = useRemoval();
  // The pages get the whole profile entry, but a removal only needs the FHIR resource inside it.
  // That resource's id is also the key of the card.
  return (
    <>
      <PatientPicker
        label={t('FamilyMembers.bookingsFor')}
        patient={patient}
        onChoose={switchPatient}
        addMemberContext={{ analyticsData: { referrer_page: GA_TABBAR_EVENT.PAGE_MY_FAMILY_MEMBERS } }}
      />
      <Text accessibilityRole="header" style={{ ...typography.headline_bold, color: text.text_heading }}>
        {t('FamilyMembers.HeaderTitle')}
      </Text>
      {members.map(member => (
        <SensitiveView key={member.resource.id}>
          <MemberCard
            item={member}
            onDetailClick={() => navigate('FamilyMemberDetails', { userProfile: member })}
            onPressEdit={() => navigate('AddEditFamilyMember', { userProfile: member })}
            onPressRemove={() => removal.ask(member.resource)}
          />
        </SensitiveView>
      ))}
      <RemovalQuestion removal={removal} />
    </>
  );
}
