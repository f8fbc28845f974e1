import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { relationshipName } from '@/base/helpers/relationships';
import { ProfileFacts } from '@/features/person/profile/components/ProfileFacts';
import { HeadLine, ProfileHead } from '@/features/person/profile/components/ProfileHead';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { CommonAutomationIds } from '@/components/automation/commonIds';

interface Props {
  member: Patient;
  onRenew: () => void;
}

const { FAMILY_MEMBERS_DETAIL, FAMILY_MEMBER_AUTOMATION } = CommonAutomationIds;
const ids = {
  picture: FAMILY_MEMBER_AUTOMATION.PROFILE_IMAGE,
  name: FAMILY_MEMBERS_DETAIL.NAME,
  status: FAMILY_MEMBER_AUTOMATION.IC_CANCEL_ORANGE,
  statusText: FAMILY_MEMBERS_DETAIL.VERIFICATION_TEXT,
};

/** The profile of a member of the family. */
export function MemberOverview({ member, onRenew }: Props) {
  return (
    <SensitiveView>
      <View style={styles.content}>
        <ProfileHead patient={member} ids={ids}>
          <HeadLine id={FAMILY_MEMBERS_DETAIL.RELATIONSHIP}>
            {relationshipName(getExtension(member.extension, 'relationShip'))}
          </HeadLine>
        </ProfileHead>
        <ProfileFacts patient={member} onRenew={onRenew} />
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
