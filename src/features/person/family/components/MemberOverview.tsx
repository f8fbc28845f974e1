import type { Patient } from 'fhir/r4';
import { StyleSheet, View } from 'react-native';
import { getExtension } from '@/base/helpers/fhir';
import { relationshipName } from '@/base/helpers/relationships';
import { ProfileFacts } from '@/features/person/profile/components/ProfileFacts';
import { HeadLine, ProfileHead } from '@/features/person/profile/components/ProfileHead';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  member: Patient;
  onRenew: (isEmiratesId: boolean) => void;
}

/** Who a member of the family is. */
export function MemberOverview({ member, onRenew }: Props) {
  return (
    <SensitiveView>
      <View style={styles.content}>
        <ProfileHead patient={member}>
          <HeadLine>{relationshipName(getExtension(member.extension, 'relationShip'))}</HeadLine>
        </ProfileHead>
        <ProfileFacts patient={member} onRenew={onRenew} />
      </View>
    </SensitiveView>
  );
}

const styles = StyleSheet.create({ content: { gap: 16 } });
