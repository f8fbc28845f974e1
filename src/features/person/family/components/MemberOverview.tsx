/*
 * Lays out a member's page: a `ProfileHeader` with the relationship below the name, then the
 * `ProfileFacts`. All of it sits in a `SensitiveView`, since it shows personal data. Nothing is
 * stored here, and `onRenew` is passed on to the facts.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { getRelationshipName } from '@/base/helpers/relationships';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { ProfileFacts } from '@/features/person/profile/components/ProfileFacts';
import { ProfileHeaderLine, ProfileHeader } from '@/features/person/profile/components/ProfileHeader';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  member: Patient;
  onRenew: () => void;
}

const { FAMILY_MEMBERS_DETAIL, FAMILY_MEMBER_AUTOMATION } = CommonAutomationIds;
/**
 * Combines ids from two groups, as the name and status text have their own on the detail page.
 * Automated tests depend on these exact pairings.
 */
const automationIds = {
  picture: FAMILY_MEMBER_AUTOMATION.PROFILE_IMAGE,
  name: FAMILY_MEMBERS_DETAIL.NAME,
  status: FAMILY_MEMBER_AUTOMATION.IC_CANCEL_ORANGE,
  statusText: FAMILY_MEMBERS_DETAIL.VERIFICATION_TEXT,
};

/** The profile of a family member. */
export function MemberOverview({ member, onRenew }: Props) {
  // The extension's name is spelt "relationShip", with a capital S, and has to match the patient's
  // data.
  return (
    <SensitiveView>
      <View style={styles.content}>
        <ProfileHeader patient={member} automationIds={automationIds}>
          <ProfileHeaderLine id={FAMILY_MEMBERS_DETAIL.RELATIONSHIP}>
            {getRelationshipName(getExtension(member.extension, 'relationShip'))}
          </ProfileHeaderLine>
        </ProfileHeader>
        <ProfileFacts patient={member} onRenew={onRenew} />
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
