import { useNavigation } from '@react-navigation/native';
import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { profileInUse } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { MemberCard } from '@/components/cards/MemberCard';
import { actFor } from '@/features/person/data/family';
import { ForWhom } from '@/features/person/shared/ForWhom';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ProfileEntry } from '@/server/session/profileEntry';
import { useRemoval } from '../logic/useRemoval';
import { RemovalQuestion } from './RemovalQuestion';

/** The choice of the patient in use, and the members of the family. */
export function Members({ members }: { members: readonly ProfileEntry[] }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { navigate } = useNavigation();
  const inUse = useSelector(profileInUse);
  const removal = useRemoval();
  return (
    <>
      <ForWhom
        label={t('FamilyMembers.inUse')}
        patient={inUse}
        onChoose={actFor}
        addedFrom={{ analyticsData: { referrer_page: GA_TABBAR_EVENT.PAGE_MY_FAMILY_MEMBERS } }}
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
